/*
 * Checks lists and carousels: which cells have elements, where they lie, and what happens when
 * rows or pages come, go or are dragged. The list tests share a data source whose cells are the
 * letters of strings, so the content of a list can be read back as text. It also counts the
 * elements it makes, which shows whether the list reuses them. A test changes the strings first
 * and then tells the list.
 */
using System.Numerics;
using engine.scene;
using engine.ui.controls;
using views.kit.lists;

namespace tests.views.kit;

public sealed class ListTests : IDisposable
{
    readonly KitStage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_long_list_only_has_elements_near_the_visible_area_and_reuses_them()
    {
        var (list, letters) = Show("", [new string('a', 1000)]);
        // Five cells of height 100 fill the visible 500, and one more element is made beyond them.
        Assert.Equal((5, 6), (list.GetVisibleRows().Count, letters.Made));
        for (int row = 0; row < 1000; row += 25)
        {
            list.ScrollToRow(new IndexPath(0, row));
            _stage.Step();
        }
        Assert.InRange(letters.Made, 6, 14);
        Assert.Contains(new IndexPath(0, 975), list.GetVisibleRows());
        list.ScrollToBottom();
        Assert.Equal(new IndexPath(0, 999), list.GetVisibleRows()[^1]);
    }

    [Fact]
    public void Cells_come_and_go_and_the_others_keep_their_elements()
    {
        var (list, letters) = Show("", ["abc", "de"]);
        Assert.Equal("abcde", letters.Read(list));
        int made = letters.Made;
        letters.Sections[0] = "axbc";
        list.Insert(new IndexPath(0, 1), letters.Make('x'));
        _stage.Pass(0.6);
        Assert.Equal("axbcde", letters.Read(list));
        letters.Sections[0] = "xbc";
        int told = 0;
        list.Remove(new IndexPath(0, 0), onComplete: () => told++);
        Assert.True(list.HasActiveAnimation);
        _stage.Pass(0.6);
        Assert.Equal(("xbcde", 1, false), (letters.Read(list), told, list.HasActiveAnimation));
        // The only new element is the x that the test made itself; inserting and removing must not
        // make others.
        Assert.Equal(made + 1, letters.Made);
    }

    [Fact]
    public void A_cell_that_comes_while_others_close_a_gap_has_its_own_place()
    {
        var (list, letters) = Show("", ["abc"]);
        letters.Sections[0] = "bc";
        list.Remove(new IndexPath(0, 0));
        _stage.Pass(0.2);
        letters.Sections[0] = "bcd";
        list.Add(new IndexPath(0, 2), 1);
        _stage.Pass(0.6);
        // Had the new cell landed on the place of another, fewer than three distinct heights would
        // be left.
        Assert.Equal(3, list.Node.Children[0].Children.Select(static cell => MathF.Round(cell.Position.Y)).Distinct().Count());
    }

    [Fact]
    public void Older_rows_appear_above_without_moving_the_visible_ones()
    {
        var (list, letters) = Show("", [new string('m', 10_000)]);
        // Adding 300 rows, a multiple of 3, keeps this pattern: row 5000 becomes 5300 and stays
        // 100 high. The list was loaded with equal heights, so it has to reload.
        letters.GetHeight = static index => index % 3 == 0 ? 60 : 100;
        list.ReloadData();
        list.ScrollToRow(new IndexPath(0, 5000));
        _stage.Step();
        var (read, made) = (list.GetVisibleRows()[0], letters.Made);
        var place = Read();
        letters.Sections[0] += new string('m', 300);
        list.Add(new IndexPath(0, 0), 300);
        _stage.Step();
        // The new rows add 26,000 of height above, 100 of 60 and 200 of 100. The same cells must
        // stay in view with their indexes raised by 300.
        Assert.Equal(read.CellIndex + 300, list.GetVisibleRows()[0].CellIndex);
        Assert.Equal(place, Read());
        Assert.Equal(made, letters.Made);

        float[] Read() => [.. list.Node.Children[0].Children.Select(static cell => MathF.Round(cell.Position.Y)).Order()];
    }

    [Theory]
    [InlineData("Grid", "0,0 110,0 220,0 0,110 110,110", 210)]
    [InlineData("ListVertical", "0,0 0,110 0,220 0,330 0,440", 540)]
    [InlineData("ListHorizontal", "0,0 110,0 220,0 330,0 440,0", 500)]
    public void Cells_are_arranged_in_lines_or_rows_and_only_move_if_some_are_hidden(string type, string places, float height)
    {
        var (list, letters) = Show($"listType='{type}' spacing='10'", ["abcde"]);
        var content = list.Node.Children[0];
        // Three cells and two gaps fill the width of 320, so the grid needs two rows: 2 * 100 + 10
        // = 210. The vertical list needs 5 * 100 + 4 * 10 = 540, and the horizontal one keeps the
        // 500 of the view.
        Assert.Equal(height, content.Size.Y);
        // Only the grid fits into 320x500, so it alone is clamped.
        Assert.Equal(type == "Grid" ? ScrollMovement.Clamped : ScrollMovement.Elastic, list.Node.Require<ScrollView>().Movement);
        string[] expected = places.Split(' ');
        // Cells out of view may have no element, so only as many places are compared as there are
        // elements. Subtracting from 0 avoids the text "-0", which a minus sign would give for
        // zero.
        Assert.Equal(expected[..content.Children.Count], content.Children.Select(static cell => $"{cell.AnchoredPosition.X},{0 - cell.AnchoredPosition.Y}"));
    }

    [Fact]
    public void A_list_fills_its_cells_one_by_one_and_reports_when_it_is_full()
    {
        var (list, letters) = Show("delayToCreateCell='0.1'", ["abc"]);
        _stage.Pass(0.15);
        // One cell comes about every 0.1 seconds, so there is one after 0.15 and all three after
        // 0.35.
        Assert.Equal(("a", false), (letters.Read(list), list.IsListInitialized));
        _stage.Pass(0.2);
        Assert.Equal(("abc", true), (letters.Read(list), list.IsListInitialized));
    }

    [Fact]
    public void A_carousel_starts_with_the_next_page_and_wraps_around_in_both_directions()
    {
        // Each new carousel starts one page after the one before, so the fourth, used below,
        // starts at page 1 again.
        foreach (int first in new[] { 1, 2, 0 })
        {
            var next = ShowCarousel();
            Assert.Equal((first, first), (next.CurrentPage, GetShown(next)));
            next.Node.Parent!.Destroy();
        }
        var carousel = ShowCarousel();
        // Dragging up shows the next page, and a short drag returns to the same one.
        foreach (var (way, page) in new[] { (100, 2), (100, 0), (-100, 2), (30, 2), (-30, 2), (-100, 1), (-100, 0) })
        {
            Drag(way);
            _stage.Pass(0.2);
            Assert.Equal((page, page), (carousel.CurrentPage, GetShown(carousel)));
        }
        // A moving page arrives before the player can drag it.
        Drag(100);
        // The first drag leads from page 0 to 1. This one comes while the page is still moving and
        // must not lead on to 2.
        Drag(100);
        _stage.Pass(0.2);
        Assert.Equal((1, 1), (carousel.CurrentPage, GetShown(carousel)));
        // Index 0 is removed twice. First page "0" goes and the shown "1" stays; then "1" itself
        // goes and "2" takes its place.
        foreach (var (gone, shown) in new[] { (0, "1"), (0, "2") })
        {
            carousel.RemoveItem(carousel.Items[gone]);
            Assert.Equal(shown, carousel.Items[GetShown(carousel)].Name);
        }

        void Drag(int way)
        {
            _stage.Press(0);
            _stage.MoveTo(0, way / 2);
            _stage.MoveTo(0, way);
            _stage.Release(0, way);
        }
    }

    CarouselComponent ShowCarousel()
    {
        // The box starts inactive so that all three pages are in place when the carousel becomes
        // active.
        var view = _stage.Show("<box active='false'><Carousel size='200x288' autoScrollDelay='0' dragEasing='0.1' /></box>");
        var carousel = view.GetBelow<CarouselComponent>()!;
        for (int i = 0; i < 3; i++) carousel.AddItem(new Node($"{i}"));
        view.ActiveSelf = true;
        _stage.Step();
        return carousel;
    }

    /// <summary>
    /// Finds the page that rests at the origin, independently of CurrentPage. The result is -1
    /// while no page is there.
    /// </summary>
    static int GetShown(CarouselComponent carousel) => carousel.Items.ToList().FindIndex(static page => page.AnchoredPosition.Length() < 0.01f);

    (ListViewBase List, Letters Letters) Show(string settings, string[] sections)
    {
        var list = _stage.Show<ListViewBase>($"<scroll size='320x500' class='ListViewBase' {settings} />");
        var letters = new Letters(sections);
        list.SetDataSource(letters);
        list.ReloadData();
        _stage.Step();
        return (list, letters);
    }

    /// <summary>Texts whose letters are the cells of a list.</summary>
    sealed class Letters(string[] sections) : IListViewDataSource
    {
        readonly Stack<Node> _spare = new();

        public string[] Sections { get; } = sections;
        public int Made { get; private set; }
        public Func<int, float> GetHeight { get; set; } = static _ => 100;

        public int GetSectionsCount() => Sections.Length;
        public int GetCellsCount(int sectionIndex) => Sections[sectionIndex].Length;
        public Vector2 GetCellDimension(IndexPath indexPath) => new(100, GetHeight(indexPath.CellIndex));
        public void ReleaseCellView(IndexPath indexPath, Node cellView) => _spare.Push(cellView);

        public void GetCellView(IndexPath indexPath, Action<Node> take)
        {
            char letter = Sections[indexPath.SectionIndex][indexPath.CellIndex];
            // A released element gets the new letter as its name. Without a spare one the variable
            // is null and a new element is made, which raises Made.
            if (_spare.TryPop(out var spare)) spare.Name = $"{letter}";
            take(spare ?? Make(letter));
        }

        public Node Make(char letter)
        {
            Made++;
            return new Node($"{letter}");
        }

        /// <summary>
        /// Orders the cells by place, top to bottom and then left to right, because their order as
        /// children need not match. The letter is the name of the view inside a cell.
        /// </summary>
        public string Read(ListViewBase list) => string.Concat(list.Node.Children[0].Children
            .OrderBy(static cell => (-cell.AnchoredPosition.Y, cell.AnchoredPosition.X)).SelectMany(static cell => cell.Children)
            .Select(static view => view.Name));
    }
}
