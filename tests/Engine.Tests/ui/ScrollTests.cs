/*
 * Checks scroll views and the list view built on scrolling. Scroll makes a 400 by 400 view around
 * the middle of the screen, and the tests move it by pointer, wheel, velocity or position and let
 * frames pass with Step. The content hangs from the top of its view, so its anchored y is 0 at the
 * top and grows as one scrolls down, while VerticalPosition runs the other way, from 1 to 0. List
 * tests also record which rows are filled, to show that nodes are reused.
 */
using System.Numerics;
using engine.input;
using engine.scene;
using engine.tweens;
using engine.ui;
using engine.ui.controls;

namespace tests.ui;

public sealed class ScrollTests : IDisposable
{
    readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    /// <summary>Creates a view of 400 by 400 with a content of 1000.</summary>
    ScrollView Scroll(float contentHeight = 1000)
    {
        var view = _player.Box("scroll", 0, 0, 400, 400);
        // The content exists before the ScrollView is added, and the tests read scroll.Content
        // without ever assigning it.
        new Node("content", view)
        {
            AnchorMin = new Vector2(0.5f, 1), AnchorMax = new Vector2(0.5f, 1), Pivot = new Vector2(0.5f, 1), SizeDelta = new Vector2(400, contentHeight),
        };
        return view.Add<ScrollView>();
    }

    [Fact]
    public void The_position_is_1_at_the_top_and_can_be_set_and_tweened_with_the_event_raised()
    {
        var scroll = Scroll();
        var positions = new List<float>();
        scroll.Changed.Add(position => positions.Add(position.Y));
        _player.Step();
        // The first step reports the starting position once; the next, with nothing moved, adds no
        // entry.
        Assert.Equal([1], positions);
        _player.Step();
        scroll.VerticalPosition = 0;
        // The content moves at once by the 1000 - 400 = 600 that do not fit, but the event waits
        // for the next step.
        Assert.Equal(600, scroll.Content.AnchoredPosition.Y, 0.01f);
        _player.Step();
        Assert.Equal([1, 0], positions);
        scroll.TweenPosition(new Vector2(0, 1), 0.1f).WithEase(Ease.Linear);
        _player.Step(10);
        Assert.Equal(positions[1..].Order(), positions[1..]);
        // Two entries are older than the tween, so it raised five to seven events and fell silent
        // before the ten steps were over.
        Assert.InRange(positions.Count, 7, 9);
        Assert.Equal(1, positions[^1], 0.001f);
    }

    [Fact]
    public void Content_follows_the_pointer_and_then_slows_down()
    {
        var scroll = Scroll();
        _player.Press(0, -100);
        _player.MoveTo(0, -50);
        _player.MoveTo(0, 0);
        // The content has moved by exactly the pointer's way from -100 to 0; no part of it is lost
        // as a threshold.
        Assert.Equal(100, scroll.Content.AnchoredPosition.Y, 0.01f);
        _player.MoveTo(0, 50);
        _player.Release(0, 50);
        float atRelease = scroll.Content.AnchoredPosition.Y;
        Assert.True(scroll.Velocity.Y > 100);
        _player.Step(300);
        Assert.True(scroll.Content.AnchoredPosition.Y > atRelease + 20);
        // The velocity ends at exactly zero instead of fading for ever, hence no tolerance.
        Assert.Equal(Vector2.Zero, scroll.Velocity);

        scroll.Velocity = new Vector2(0, -300);
        _player.Step();
        // A press alone, without a drag, stops content that is still gliding.
        _player.Press(0, 0);
        Assert.Equal(Vector2.Zero, scroll.Velocity);
    }

    [Fact]
    public void Content_dragged_beyond_its_end_moves_less_and_less_and_springs_back()
    {
        var scroll = Scroll();
        _player.Press(0, 100);
        _player.MoveTo(0, 0);
        // Pulling down at the top makes y negative, so the sign is turned to measure how far the
        // content went beyond its end.
        float first = -scroll.Content.AnchoredPosition.Y;
        _player.MoveTo(0, -100);
        float second = -scroll.Content.AnchoredPosition.Y - first;
        Assert.InRange(first, 30, 60);
        // Another 100 units of pointer movement must bring less than the first 100 did.
        Assert.InRange(second, 10, first);
        _player.Release(0, -100);
        _player.Step(120);
        Assert.Equal(0, scroll.Content.AnchoredPosition.Y, 0.01f);
        scroll.Movement = ScrollMovement.Clamped;
        _player.Press(0, 100);
        _player.MoveTo(0, -100);
        Assert.Equal(0, scroll.Content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void Each_step_of_the_wheel_moves_the_content_by_the_same_distance_up_to_its_end()
    {
        var scroll = Scroll();
        // Puts the pointer over the view before the wheel is turned.
        _player.MoveTo(0, 0);
        _player.Engine.Input.Report(new InputEvent(InputKind.Wheel, Wheel: new Vector2(0, -1)));
        _player.Step(240);
        Assert.InRange(scroll.Content.AnchoredPosition.Y, 110, 125);
        // Five steps back would be over 500 units, but only the 110 to 125 of the first step are
        // there to return, so the content must stop at 0.
        _player.Engine.Input.Report(new InputEvent(InputKind.Wheel, Wheel: new Vector2(0, 5)));
        _player.Step(240);
        Assert.Equal(0, scroll.Content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void Short_content_is_aligned_by_its_pivot_and_a_disabled_view_does_not_move_it()
    {
        var scroll = Scroll(contentHeight: 100);
        Assert.Equal(1, scroll.VerticalPosition);
        scroll.Content.AnchoredPosition = new Vector2(0, 50);
        _player.Step(120);
        // Content of 100 in a view of 400 cannot scroll; once displaced it returns to the top,
        // where its pivot is.
        Assert.Equal(0, scroll.Content.AnchoredPosition.Y, 0.01f);
        scroll.Enabled = false;
        scroll.Content.AnchoredPosition = new Vector2(0, 50);
        _player.Press(0, 0);
        _player.MoveTo(0, 100);
        _player.Step(60);
        Assert.Equal(50, scroll.Content.AnchoredPosition.Y);
    }

    [Fact]
    public void A_long_list_has_only_the_rows_in_view()
    {
        var node = new Node("list") { SizeDelta = new Vector2(400) };
        var list = node.Add<ListView>();
        list.Item = new Node("row") { SizeDelta = new Vector2(300, 50) };
        node.SetParent(_player.Engine.Root);
        var filled = new List<int>();
        list.Show(10_000, (row, index) =>
        {
            filled.Add(index);
            row.Name = $"{index}";
        });
        // Eight rows of 50 fill the height of 400; a ninth is there for when the view cuts through
        // two rows. Show fills them at once, without a step.
        Assert.Equal(Enumerable.Range(0, 9), filled);
        Assert.Equal(500_000, list.Content.Size.Y);

        filled.Clear();
        list.ScrollTo(5000);
        var row = list.GetRow(5000)!;
        Assert.Equal("5000", row.Name);
        // ScrollTo centres the row, and the middle of the view is at y 0.
        Assert.Equal(0, row.Position.Y, 0.1f);
        Assert.Null(list.GetRow(0));
        list.Content.AnchoredPosition += new Vector2(0, 50);
        filled.Clear();
        _player.Step();
        // Moving by one row's height brings one new row into view, and only that one is filled;
        // the others keep their nodes.
        Assert.Single(filled);
        Assert.InRange(list.Content.Children.Count, 9, 12);

        list.VerticalPosition = 0;
        _player.Step();
        // At the end the last row touches the lower edge at -200, so its centre is half a row
        // higher.
        Assert.Equal(-175, list.GetRow(9999)!.Position.Y, 0.1f);
        list.Show(0, (_, _) => { });
        // Nodes may stay behind for reuse, so the check is for active ones only.
        Assert.DoesNotContain(list.Content.Children, child => child.ActiveSelf);
    }

    [Fact]
    public void A_hidden_list_can_be_filled_and_the_copy_of_a_list_starts_empty()
    {
        var node = new Node("list", _player.Engine.Root) { SizeDelta = new Vector2(100), ActiveSelf = false };
        // The item is a child of the list itself here; it serves as the pattern for rows and must
        // not show up as one.
        var item = new Node("item", node) { SizeDelta = new Vector2(50) };
        var list = node.Add(new ListView { Item = item });
        list.Show(2, static (row, index) => row.Name = $"{index}");
        node.ActiveSelf = true;
        _player.Step();
        Assert.Equal(["0", "1"], list.Content.Children.Select(static row => row.Name));
        Assert.False(item.ActiveSelf);
        var copy = node.Clone(_player.Engine.Root).Require<ListView>();
        copy.Show(1, static (row, _) => row.Name = "copy");
        _player.Step();
        // Exactly one child proves that the original's two rows did not come along with the clone.
        Assert.Equal("copy", Assert.Single(copy.Content.Children).Name);
    }

    [Fact]
    public void A_list_may_have_columns()
    {
        var list = _player.Box("list", 0, 0, 400, 400).Add(new ListView { Item = new Node("cell") { SizeDelta = new Vector2(100, 50) } });
        (list.Columns, list.Spacing, list.Padding) = (2, new Vector2(20, 10), new Vector4(0, 5, 0, 15));
        list.Show(5, (_, _) => { });
        // Five cells in two columns make three rows, with 15 above, 5 below and a spacing of 10
        // between them.
        Assert.Equal(15 + 50 + 10 + 50 + 10 + 50 + 5, list.Content.Size.Y);
        // The columns share the width: (400 - 20) / 2 = 190 each, so their centres are at -200 +
        // 95 = -105 and at 105. Cell 3 is the second in the second row.
        Assert.Equal(new Vector2(-105, 200 - 15 - 25), list.GetRow(0)!.Position);
        Assert.Equal(new Vector2(105, 200 - 15 - 50 - 10 - 25), list.GetRow(3)!.Position);
    }
}
