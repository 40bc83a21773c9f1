/*
 * Checks where columns, rows, grids, size fitters and canvases put their nodes. A test builds a
 * group with Group, gives it children with Fill, lets the engine lay them out with Step or at once
 * with LayoutStage.Rebuild, and compares the text that Places makes of the result. World
 * coordinates grow upwards while Places counts down from the upper left corner, so expected texts
 * read like a page. Wrapped stands in for a text whose height depends on its width.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.ui;
using engine.ui.layout;

namespace tests.ui;

public sealed class LayoutTests : IDisposable
{
    readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    Node Group(float width, float height) => _player.Box("group", 0, 0, width, height);

    /// <summary>
    /// Names the children by their index and returns them in that order, which is also their order
    /// in the group.
    /// </summary>
    static Node[] Fill(Node group, params (float Width, float Height)[] sizes) =>
        sizes.Select((size, i) => new Node($"{i}", group) { SizeDelta = new Vector2(size.Width, size.Height) }).ToArray();

    /// <summary>Returns the left, top, width and height within the group, from its upper left corner.</summary>
    static string Places(Node group) => string.Join(" | ", group.Children.Where(child => child.ActiveSelf).Select(child =>
    {
        // Taking the difference of two world points leaves out where the group itself lies.
        var corner = child.ToWorld(new Vector2(child.Rect.Left, child.Rect.Top)) - group.ToWorld(new Vector2(group.Rect.Left, group.Rect.Top));
        // 0 - y turns the upward axis round and yields a plain 0 where -y would yield a negative
        // zero, which can be printed as -0.
        return FormattableString.Invariant($"{corner.X:0.#} {0 - corner.Y:0.#} {child.Size.X:0.#} {child.Size.Y:0.#}");
    }));

    [Fact]
    public void A_column_places_its_active_children_below_each_other_as_aligned()
    {
        var group = Group(200, 300);
        var column = group.Add<Column>();
        // The order is left, bottom, right, top, as the expected places show: the first child
        // starts 10 from the left and 40 from the top.
        column.Padding = new Vector4(10, 20, 30, 40);
        column.Spacing = 5;
        Fill(group, (50, 60), (100, 20), (10, 10))[1].ActiveSelf = false;
        _player.Step();
        // The inactive child takes neither room nor spacing: 40 + 60 + 5 = 105.
        Assert.Equal("10 40 50 60 | 10 105 10 10", Places(group));
        column.Align = new Vector2(1, 0);
        column.Reversed = true;
        _player.Step();
        // Aligned to the lower right and reversed, the first child is lowest: x is 200 - 30 - 50 =
        // 120 and y is 300 - 20 - 60 = 220. The next one sits above it at 220 - 5 - 10 = 205.
        Assert.Equal("120 220 50 60 | 160 205 10 10", Places(group));
    }

    [Fact]
    public void A_row_distributes_free_space_and_shrinks_its_children_if_necessary()
    {
        var group = Group(400, 100);
        var row = group.Add<Row>();
        row.Stretch = true;
        var children = Fill(group, (100, 10), (1, 1), (1, 1));
        children[1].Add<LayoutItem>().Grow = new Vector2(1, 0);
        var last = children[2].Add<LayoutItem>();
        (last.Preferred, last.Min, last.Grow) = (new Vector2(60, -1), new Vector2(20, 0), new Vector2(2, 0));
        _player.Step();
        // Preferred widths are 100, 0 and 60, which leaves 240 of 400. Shared 1 to 2, that makes 0
        // + 80 and 60 + 160. Stretch gives all three the full height.
        Assert.Equal("0 0 100 100 | 100 0 80 100 | 180 0 220 100", Places(group));
        group.Size = new Vector2(130, 100);
        _player.Step();
        // 130 is 30 less than the preferred 160, and the last child gives up the whole difference,
        // as it alone can go below its preferred width.
        Assert.Equal("0 0 100 100 | 100 0 0 100 | 100 0 30 100", Places(group));
        group.Size = new Vector2(50, 100);
        _player.Step();
        // At 50 the last child stops at its minimum of 20, and the row runs over the edge of its
        // group.
        Assert.EndsWith("100 0 20 100", Places(group));
    }

    /// <summary>
    /// Cells are 100 by 100 whatever the children's own size. Three columns leave two cells for the
    /// last row, which centring shifts by (300 - 200) / 2 = 50. One row runs past the group's width
    /// of 400, while the flexible grid breaks after the four cells that fit and pays no heed to the
    /// count.
    /// </summary>
    [Theory]
    [InlineData(GridConstraint.Columns, 3, false, "0 0 | 100 0 | 200 0 | 0 100 | 100 100")]
    [InlineData(GridConstraint.Columns, 3, true, "0 0 | 100 0 | 200 0 | 50 100 | 150 100")]
    [InlineData(GridConstraint.Rows, 1, true, "0 0 | 100 0 | 200 0 | 300 0 | 400 0")]
    [InlineData(GridConstraint.Flexible, 1, false, "0 0 | 100 0 | 200 0 | 300 0 | 0 100")]
    public void A_grid_fills_its_rows(GridConstraint constraint, int count, bool centersLastRow, string places)
    {
        var group = Group(400, 400);
        var grid = group.Add<Grid>();
        (grid.Constraint, grid.Count, grid.CentersLastRow) = (constraint, count, centersLastRow);
        Fill(group, (1, 1), (1, 1), (1, 1), (1, 1), (1, 1));
        _player.Step();
        // Strips the cell size, the same for each child, to leave the positions. The bar in the
        // pattern keeps a position of 100 100 from being taken for a size.
        Assert.Equal(places, Places(group).Replace(" 100 100 |", " |")[..^" 100 100".Length]);
    }

    [Fact]
    public void A_fitted_group_in_a_group_takes_the_size_of_its_content_even_when_a_wrapped_text_in_it_grows()
    {
        var outer = Group(300, 10);
        outer.Add<Column>().Stretch = true;
        outer.Add<SizeFitter>().Fit = Fit.Height;
        var inner = new Node("inner", outer) { SizeDelta = new Vector2(7, 7) };
        inner.Add<Column>().Stretch = true;
        inner.Add<SizeFitter>().Fit = Fit.Height;
        var text = new Node("text", inner).Add<Wrapped>();
        text.Node.Add<SizeFitter>().Fit = Fit.Height;
        text.Length = 1000;
        Fill(outer, (20, 20));

        LayoutStage.Rebuild(outer);
        // Widths have to be settled before heights: at a width of 300 the text needs 4 lines (1000
        // / 300, rounded up), so the inner group becomes 40 high and the next child starts there.
        Assert.Equal("0 0 300 40 | 0 40 300 20", Places(outer));
        // Length is a plain field that notifies nobody, so the step has to find the new height of
        // 5 lines by measuring.
        text.Length = 1300;
        _player.Step();
        Assert.Equal("0 0 300 50 | 0 50 300 20", Places(outer));
        Assert.Equal(70, outer.Size.Y);
    }

    [Fact]
    public void Children_may_move_until_something_changes_and_stay_where_a_group_left_them()
    {
        var group = Group(200, 200);
        var column = group.Add<Column>();
        var children = Fill(group, (50, 50), (50, 50));
        _player.Step();
        var place = children[1].AnchoredPosition;
        children[1].AnchoredPosition += new Vector2(30, 0);
        _player.Step();
        // A step without a change to the group does not lay it out again, so the shift by 30
        // survives.
        Assert.Equal("0 0 50 50 | 30 50 50 50", Places(group));
        column.Enabled = false;
        children[0].ActiveSelf = false;
        _player.Step();
        // Disabling the column neither restores old positions nor closes the gap left by the
        // inactive child.
        Assert.Equal(place + new Vector2(30, 0), children[1].AnchoredPosition);
        column.Enabled = true;
        _player.Step();
        Assert.Equal("0 0 50 50", Places(group));
    }

    [Fact]
    public void A_canvas_in_the_space_of_a_camera_fills_its_view_at_any_zoom()
    {
        var canvas = _player.Box("canvas", 0, 0, 10, 10);
        canvas.Add<Canvas>().Camera = _player.Camera;
        var corner = new Node("corner", canvas) { AnchorMin = Vector2.One, AnchorMax = Vector2.One };
        Assert.Equal(new Vector2(960, 540), corner.Position);
        _player.Camera.Node.Position = new Vector2(100, 0);
        _player.Camera.HalfHeight = 270;
        _player.Step();
        // Half the height is 270, so half the width is 480 at 16 to 9, and the camera's x of 100
        // is added: 580. The canvas keeps its own size of 1920 by 1080 and is scaled by 270 / 540
        // instead.
        Assert.Equal(new Vector2(580, 270), corner.Position);
        Assert.Equal(0.5f, canvas.WorldScale.X, 0.0001f);
        Assert.Equal(new Vector2(1920, 1080), canvas.Size);
    }

    /// <summary>
    /// Up to 16 to 9 the width stays 1920 and the height grows; beyond it the height stays 1080 and
    /// the width grows. The last two rows show the limits: 3 is treated as 21 to 9 and 0.5 as 4 to
    /// 3.
    /// </summary>
    [Theory]
    [InlineData(4 / 3f, 1920, 1440)]
    [InlineData(16 / 10f, 1920, 1200)]
    [InlineData(21 / 9f, 2520, 1080)]
    [InlineData(3, 2520, 1080)]
    [InlineData(0.5f, 1920, 1440)]
    public void A_canvas_grows_with_the_window_and_panels_keep_to_its_edges(float aspect, float width, float height)
    {
        var canvas = _player.Box("canvas", 0, 0, 10, 10);
        canvas.Add<Canvas>().Camera = _player.Camera;
        var panel = new Node("panel", canvas) { AnchorMin = Vector2.One, AnchorMax = Vector2.One, AnchoredPosition = new Vector2(-100, -100) };
        _player.Engine.ScreenSize = Screen.SizeFor(aspect);
        _player.Step();
        Assert.Equal((width, height), (MathF.Round(canvas.Size.X), MathF.Round(canvas.Size.Y)));
        var place = _player.Camera.WorldToScreen(panel.Position);
        Assert.Equal((width - 100, height - 100), (MathF.Round(place.X), MathF.Round(place.Y)));
    }

    /// <summary>A text with letters of 10 by 10 units that wraps anywhere.</summary>
    sealed class Wrapped : Component, IMeasured
    {
        public float Length;
        public float PreferredWidth => Length;
        /// <summary>
        /// Reads the node's current width, so it is right only after the width has been laid out.
        /// </summary>
        public float PreferredHeight => MathF.Ceiling(Length / Node.Size.X) * 10;
    }
}
