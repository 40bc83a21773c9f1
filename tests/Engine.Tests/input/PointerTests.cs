/*
 * Plays scripted presses, moves and releases through a Player and checks which components are
 * called, in which order and with what values. The small components at the end write a line to the
 * shared Diary from their callbacks, and a test compares the joined text from Take with the exact
 * sequence it expects. Take also empties the diary, so a call whose result is ignored just
 * discards the entries up to that point. Boxes are centred on their position: one of size 100 at
 * 200 covers 150 to 250, which decides what a tap there hits.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.input;
using engine.scene;
using engine.ui;

namespace tests.input;

public sealed class PointerTests : IDisposable
{
    readonly Player _player = new();
    readonly Diary _log = new();

    public void Dispose() => _player.Dispose();

    Node Box(string name, float x = 0, float y = 0, float size = 100, Node? parent = null) =>
        _player.Box(name, x, y, size, size, parent);

    [Fact]
    public void A_release_is_reported_first_then_the_click_then_the_end_of_the_drag()
    {
        var card = Box("card");
        card.Add(new Taps(_log));
        card.Add(new Drags(_log));
        _player.Press(0, 0);
        Assert.Equal("card down", _log.Take());
        _player.MoveTo(5, 0);
        // A move of 5 is too short to begin a drag, so nothing is logged yet.
        Assert.Equal("", _log.Take());
        // The first delta is 25, from the previous place 5 to 30, and not the 30 covered since the
        // press.
        _player.MoveTo(30, 0);
        Assert.Equal("card begin drag, card drag 25", _log.Take());
        _player.Release(40, 0);
        // The release itself moves from 30 to 40, hence a last drag of 10 ahead of the up. The
        // word free shows that the button no longer counts as held while the click is handled.
        Assert.Equal("card drag 10, card up, card click 1 free, card end drag", _log.Take());
    }

    [Fact]
    public void Events_go_to_the_nearest_handler_upwards_and_a_drag_takes_the_press_from_a_button_on_it()
    {
        var list = Box("list", size: 400);
        list.Add(new Drags(_log));
        var button = Box("button", parent: list);
        button.Add(new Taps(_log));
        var icon = Box("icon", parent: button);
        // The icon can be hit but handles nothing, so the events climb to the button, and a drag
        // climbs on to the list.
        icon.Add<TapArea>();

        _player.Tap(0, 0);
        Assert.Equal("button down, button up, button click 1 free", _log.Take());
        _player.Press(0, 0);
        _player.MoveTo(0, 50);
        _player.Release(0, 0);
        // Once the list begins to drag, the button gets its up early and no click, even though the
        // pointer returns to where it was pressed.
        Assert.Equal("button down, button up, list begin drag, list drag 50, list drag -50, list end drag", _log.Take());
    }

    [Fact]
    public void A_click_needs_press_and_release_on_the_same_element_and_counts_quick_repetitions()
    {
        Box("a").Add(new Clicks(_log));
        Box("b", 200).Add(new Clicks(_log));
        // Neither press may click: the first is released on b, the second at 500, where there is
        // no box.
        _player.Press(0, 0);
        _player.Release(200, 0);
        _player.Press(200, 0);
        _player.Release(500, 0);
        Assert.Equal("", _log.Take());
        _player.Tap(0, 0);
        _player.Tap(0, 0);
        // The pause breaks the run of quick taps, so the third click counts as 1 again instead of
        // 3.
        _player.Step(30);
        _player.Tap(0, 0);
        Assert.Equal("a click 1, a click 2, a click 1", _log.Take());
    }

    [Fact]
    public void A_press_and_its_release_within_one_frame_are_a_click()
    {
        Box("a").Add(new Taps(_log));
        // Reports bypass the Player's own press and release, and take screen positions, so the
        // world's origin is converted first. Both arrive before the single Step, which must not
        // lose the short press.
        var place = _player.Camera.WorldToScreen(Vector2.Zero);
        _player.Engine.Input.Report(new InputEvent(InputKind.Down, place));
        _player.Engine.Input.Report(new InputEvent(InputKind.Up, place));
        _player.Step();
        Assert.Equal("a down, a up, a click 1 free", _log.Take());
    }

    [Fact]
    public void Hovering_spreads_to_all_elements_on_the_way_up()
    {
        var panel = Box("panel", size: 300);
        panel.Add(new Hovers(_log));
        Box("button", parent: panel).Add(new Hovers(_log));
        _player.MoveTo(0, 0);
        // At 100 the pointer has left the button, which ends at 50, but not the panel, which ends
        // at 150. Hence the button exits alone here, and the panel on the move to 900.
        _player.MoveTo(100, 0);
        _player.MoveTo(900, 0);
        Assert.Equal("panel enter, button enter, button exit, panel exit", _log.Take());
    }

    [Fact]
    public void The_topmost_element_is_the_one_drawn_last()
    {
        var ground = Box("ground");
        ground.Add<TapArea>();
        // The sorting layer puts ground before near and far, although it was created first. Among
        // those two, near wins through its Z of -1, although far was added later.
        ground.Add<Patch>().SortingLayer = "Gamefield";
        var near = Box("near");
        near.Add<TapArea>();
        near.Z = -1;
        Box("far").Add<TapArea>();
        var canvas = Box("canvas", size: 500);
        canvas.Add<Canvas>();
        Box("first", parent: canvas).Add<TapArea>();
        var lifted = Box("lifted", parent: canvas);
        // Its own canvas on another layer lifts this node above last, a sibling added after it.
        lifted.Add<Canvas>().Layer = "Tutorial";
        lifted.Add<TapArea>();
        Box("last", parent: canvas).Add<TapArea>();
        Box("off", parent: canvas).Add<TapArea>().TakesTaps = false;

        Assert.Equal(["lifted", "last", "first", "ground", "near", "far"], Names());
        // Switching off the outer canvas also removes lifted, although that has a canvas of its
        // own.
        canvas.Get<Canvas>()!.TakesTaps = false;
        Assert.Equal(["ground", "near", "far"], Names());

        List<string> Names() => _player.Engine.Pointer.FindAll(Screen.Size / 2).ConvertAll(node => node.Name);
    }

    [Fact]
    public void While_the_pointer_is_blocked_only_marked_elements_receive_events()
    {
        Box("plain", -200).Add(new Taps(_log));
        var marked = Box("marked", 200);
        // The mark sits on the parent, and inner below it benefits as well.
        var mark = marked.Add<Mark>();
        var inner = Box("inner", parent: marked);
        inner.Add(new Taps(_log));
        inner.Add(new Drags(_log));
        var pointer = _player.Engine.Pointer;
        pointer.IsBlocked = true;

        _player.Tap(-200, 0);
        Assert.Equal("", _log.Take());
        Assert.False(_player.Engine.Input.IsHeld());
        _player.Tap(200, 0);
        Assert.Equal("inner down, inner up, inner click 1 free", _log.Take());
        _player.Press(200, 0);
        // The move of 40 is long enough for a drag, but AllowDrag is still false, so just the
        // press gets through. The same move begins a drag once it is true.
        _player.MoveTo(240, 0);
        Assert.Equal("inner down", _log.Take());
        _player.Release(240, 0);
        _log.Take();
        mark.AllowDrag = true;
        _player.Press(200, 0);
        _player.MoveTo(240, 0);
        Assert.Equal("inner down, inner begin drag, inner drag 40", _log.Take());
    }

    [Fact]
    public void A_pressed_element_is_released_without_a_click_when_the_pointer_becomes_blocked()
    {
        var plain = Box("plain");
        plain.Add(new Taps(_log));
        plain.Add(new Drags(_log));
        _player.Press(0, 0);
        _player.MoveTo(20, 0);
        _log.Take();
        _player.Engine.Pointer.IsBlocked = true;
        // The blocking takes effect during this step, without any release by the player: the press
        // and the drag are both ended, and no click follows.
        _player.Step();
        Assert.Equal("plain up, plain end drag", _log.Take());
        _player.Engine.Pointer.IsBlocked = false;
        // The press was already ended, so the real release must not produce a second up or a late
        // click.
        _player.Release(20, 0);
        Assert.Equal("", _log.Take());
    }

    [Fact]
    public void A_press_selects_before_components_are_updated()
    {
        var field = Box("field");
        field.Add(new Field(_log));
        Node? seen = null;
        // Reads the selection from within an update, which proves that it is already set in the
        // frame of the press. The box at 800 keeps clear of the presses at 0 and 600.
        Box("watcher", 800).Add(new Watcher { Update = () => seen = _player.Engine.Pointer.Selected });
        _player.Press(0, 0);
        Assert.Same(field, seen);
        _player.Release(0, 0);
        Assert.Same(field, seen);
        _player.Type("x");
        // Nothing lies at 600, so the press there clears the selection.
        _player.Press(600, 0);
        Assert.Null(seen);
        Assert.Equal("select, x, deselect", _log.Take());
    }

    [Fact]
    public void A_handler_that_fails_or_destroys_its_element_does_not_affect_others()
    {
        var first = Box("first");
        // Three handlers share one node: one throws, one destroys the node, and Taps still gets
        // the down. The up and the click are missing because the node is gone by then.
        first.Add(new Watcher { Down = () => throw new InvalidOperationException("broken") });
        first.Add(new Watcher { Down = first.Destroy });
        first.Add(new Taps(_log));
        _player.Tap(0, 0);
        Assert.Equal("first down", _log.Take());
        _player.Tap(0, 0);
        Assert.Equal("", _log.Take());
    }

    [Fact]
    public void Groups_and_masks_decide_what_the_pointer_finds()
    {
        var group = Box("group");
        var switches = group.Add<CanvasGroup>();
        var inner = Box("inner", parent: group);
        inner.Add(new Clicks(_log));
        // Neither invisibility nor a group that is not interactable keeps clicks away; TakesTaps
        // does.
        switches.Alpha = 0;
        switches.Interactable = false;
        _player.Tap(0, 0);
        Assert.Equal("inner click 1", _log.Take());
        switches.TakesTaps = false;
        _player.Tap(0, 0);
        Assert.Equal("", _log.Take());
        // The inner group shuts out the parent's setting, so inner can be hit again while the
        // outer TakesTaps stays false.
        inner.Add<CanvasGroup>().IgnoreParents = true;
        _player.Tap(0, 0);
        Assert.Equal("inner click 1", _log.Take());

        // Both 20 and 5 lie on inner, which reaches to 50, but 20 is outside the window's
        // rectangle and so is not found.
        group.Add(new Window(new Rect(-10, -10, 20, 20)));
        _player.Tap(20, 0);
        Assert.Equal("", _log.Take());
        _player.Tap(5, 0);
        Assert.Equal("inner click 1", _log.Take());
    }

    sealed class Taps(Diary log) : Component, IPointerDown, IPointerUp, IPointerClick
    {
        public void OnPointerDown(PointerEvent pointer) => log.Add($"{Node.Name} down");
        public void OnPointerUp(PointerEvent pointer) => log.Add($"{Node.Name} up");

        public void OnPointerClick(PointerEvent pointer) =>
            log.Add($"{Node.Name} click {pointer.ClickCount} {(Engine.Current.Input.IsHeld() ? "held" : "free")}");
    }

    sealed class Clicks(Diary log) : Component, IPointerClick
    {
        public void OnPointerClick(PointerEvent pointer) => log.Add($"{Node.Name} click {pointer.ClickCount}");
    }

    sealed class Hovers(Diary log) : Component, IPointerHover
    {
        public void OnPointerEnter(PointerEvent pointer) => log.Add($"{Node.Name} enter");
        public void OnPointerExit(PointerEvent pointer) => log.Add($"{Node.Name} exit");
    }

    sealed class Drags(Diary log) : Component, IDragHandler
    {
        public void OnBeginDrag(PointerEvent pointer) => log.Add($"{Node.Name} begin drag");
        /// <summary>
        /// Adding X and Y lets one number serve for moves along either axis; a diagonal move would
        /// mix the two.
        /// </summary>
        public void OnDrag(PointerEvent pointer) => log.Add($"{Node.Name} drag {pointer.WorldDelta.X + pointer.WorldDelta.Y:0}");
        public void OnEndDrag(PointerEvent pointer) => log.Add($"{Node.Name} end drag");
    }

    /// <summary>
    /// Draws nothing; it gives a node a sorting layer to be ordered by.
    /// </summary>
    sealed class Patch : Drawable
    {
        protected override void Draw(DrawList list) { }
    }

    sealed class Mark : Component, IUnblocked
    {
        public bool AllowDrag { get; set; }
    }

    sealed class Field(Diary log) : Component, ISelectHandler, IPointerDown
    {
        /// <summary>
        /// The press is not logged, so the diary holds just selection changes and typed text.
        /// </summary>
        public void OnPointerDown(PointerEvent pointer) { }
        public void OnSelect() => log.Add("select");
        public void OnDeselect() => log.Add("deselect");
        public void OnKey(InputEvent typed) => log.Add(typed.Text);
    }

    /// <summary>
    /// Runs whatever a test assigns; an action left null is skipped.
    /// </summary>
    sealed class Watcher : Component, IPointerDown
    {
        public Action? Update, Down;
        public void OnPointerDown(PointerEvent pointer) => Down?.Invoke();
        protected override void OnUpdate() => Update?.Invoke();
    }

    sealed class Window(Rect rect) : Component, IDrawScope
    {
        readonly Clip _clip = new();

        void IDrawScope.Enter(ref DrawScope scope)
        {
            // Starts from the clip of the surrounding scope before cutting, so that the result
            // lies within both. The rectangle is local to the node and is placed by Node.World.
            _clip.Begin(scope.Clip);
            _clip.Cut(rect, Node.World);
            scope.Clip = _clip;
        }
    }
}
