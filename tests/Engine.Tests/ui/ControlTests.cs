/*
 * Checks how buttons, toggles, sliders and listener lists react to a simulated pointer. Tests act
 * through `_player` and read the outcome from `_log`, which collects state names from the handlers
 * that Control attaches and words from listeners of the tests' own. Take returns the entries
 * joined by commas and empties the log, so it is also called just to drop what a setup caused.
 * Boxes are placed by their centre: a control at x 0 with width 100 reaches from -50 to 50.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.ui;
using engine.ui.controls;

namespace tests.ui;

public sealed class ControlTests : IDisposable
{
    readonly Player _player = new();
    readonly Diary _log = new();

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// Attaches the handlers after Add, so a state entered while the control is being added is not
    /// logged.
    /// </summary>
    T Control<T>(string name = "control", float x = 0, float width = 100, Node? parent = null) where T : Selectable, new()
    {
        var control = _player.Box(name, x, 0, width, 100, parent).Add<T>();
        control.OnNormal += () => _log.Add("normal");
        control.OnHighlighted += () => _log.Add("highlighted");
        control.OnPressed += () => _log.Add("pressed");
        control.OnSelected += () => _log.Add("selected");
        control.OnDisabled += () => _log.Add("disabled");
        return control;
    }

    static Sprite Picture(string name) =>
        new() { Name = name, Texture = Texture.White, Pixels = default, Size = Vector2.One, Covered = new Rect(0, 0, 1, 1) };

    [Fact]
    public void A_button_goes_through_its_states_and_shows_a_sprite_for_each()
    {
        var button = Control<Button>();
        var image = button.Node.Add<Image>();
        (button.PressedSprite, button.DisabledSprite) = (Picture("pressed"), Picture("disabled"));
        button.Clicked.Add(() => _log.Add("click"));
        _player.MoveTo(0, 0);
        _player.Press(0, 0);
        Assert.Equal("pressed", image.ShownSprite?.Name);
        _player.MoveTo(80, 0);
        _player.MoveTo(0, 0);
        _player.Release(0, 0);
        // Only the pressed and disabled states were given sprites, so the image shows none once
        // the button is merely selected.
        Assert.Null(image.ShownSprite);
        _player.Press(300, 0);
        // Moving in highlights; the press selects, then presses; 80 lies beyond the edge at 50 and
        // falls back to selected until the pointer returns; the release gives selected before
        // click, and the press at 300 takes the selection away.
        Assert.Equal("highlighted, selected, pressed, selected, pressed, selected, click, normal", _log.Take());
        button.Interactable = false;
        _player.Release(300, 0);
        _player.Tap(0, 0);
        Assert.Equal("disabled", image.ShownSprite?.Name);
        Assert.Equal("disabled", _log.Take());
    }

    [Fact]
    public void A_disabled_group_prevents_a_button_from_reacting_but_not_from_taking_the_tap()
    {
        var behind = Control<Button>("behind");
        behind.Clicked.Add(() => _log.Add("behind"));
        var window = _player.Box("window", 0, 0, 10, 10);
        var group = window.Add<CanvasGroup>();
        var button = Control<Button>(parent: window);
        button.Clicked.Add(() => _log.Add("click"));
        group.Interactable = false;
        _log.Take();
        _player.Tap(0, 0);
        // Both buttons log their states, so this also proves that the tap did not fall through to
        // the one behind.
        Assert.DoesNotContain("pressed", _log.Take());
        Assert.Null(_player.Engine.Pointer.Selected);
        // A group on the button itself that ignores its parents cuts it off from the disabled
        // window, which stays disabled.
        button.Node.Add<CanvasGroup>().IgnoreParents = true;
        _player.Tap(0, 0);
        Assert.Contains("click", _log.Take());
    }

    [Fact]
    public void Listeners_run_in_order_can_be_replaced_and_run_even_if_others_fail()
    {
        var clicked = new Button().Clicked;
        Action first = () => _log.Add("first");
        clicked.Add(first);
        clicked.Add(() => throw new InvalidOperationException("broken"));
        clicked.Add(() =>
        {
            _log.Add("second");
            clicked.Clear();
        });
        clicked.Add(first);
        clicked.Invoke();
        clicked.Invoke();
        // All three entries come from the first Invoke: the exception does not stop the run, and
        // Clear within it spares the listeners still to come but leaves nothing for the second
        // Invoke.
        Assert.Equal("first, second, first", _log.Take());
        clicked.Add(first);
        clicked.Set(() => _log.Add("only"));
        clicked.Invoke();
        Assert.Equal("only", _log.Take());
    }

    [Fact]
    public void In_a_group_one_toggle_is_on_and_stays_on()
    {
        var group = _player.Box("group", 0, 0, 1, 1).Add<ToggleGroup>();
        var toggles = new[] { Control<Toggle>("a", -200), Control<Toggle>("b"), Control<Toggle>("c", 200) };
        foreach (var toggle in toggles)
        {
            toggle.Group = group;
            toggle.Changed.Add(isOn => _log.Add($"{toggle.Node.Name} {isOn}"));
        }
        _log.Take();
        toggles[0].Set(true, notify: false);
        Assert.Equal("", _log.Take());
        _player.Tap(toggles[1].Node);
        // The old toggle reports False before the new one reports True. Contains is used because
        // the state names are in the log too.
        Assert.Contains("a False, b True", _log.Take());
        _player.Tap(toggles[1].Node);
        Assert.DoesNotContain("False", _log.Take());
        group.AllowsNone = true;
        _player.Tap(toggles[1].Node);
        Assert.Contains("b False", _log.Take());
        Assert.Null(group.Current);
    }

    [Fact]
    public void A_slider_follows_the_pointer_at_once_and_raises_its_event_only_on_change()
    {
        var slider = Control<Slider>(width: 200);
        slider.Changed.Add(value => _log.Add($"{value}"));
        (slider.Max, slider.WholeNumbers) = (10, true);
        _log.Take();
        slider.Value = 4.4f;
        // 4.4 was already rounded to 4, so this is no change, and the silent 7 adds nothing
        // either.
        slider.Value = 4;
        slider.Set(7, notify: false);
        Assert.Equal("4", _log.Take());
        _player.Press(0, 0);
        // 2 is 102 of 200 units from the left, which gives 5.1 and rounds to the 5 of the press,
        // so no event follows.
        _player.MoveTo(2, 0);
        _player.MoveTo(500, 0);
        _player.Release(500, 0);
        // Keeps the values and drops the state names, which do not start with a digit.
        Assert.Equal(["5", "10"], _log.Take().Split(", ").Where(line => char.IsDigit(line[0])));
        slider.Interactable = false;
        _player.Tap(0, 0);
        Assert.Equal(10, slider.Value);
        slider.Max = 5;
        Assert.Equal(5, slider.Value);
    }

    [Fact]
    public void A_button_is_deselected_when_its_node_is_deactivated()
    {
        var button = Control<Button>();
        _player.Tap(0, 0);
        Assert.Same(button.Node, _player.Engine.Pointer.Selected);
        button.Node.ActiveSelf = false;
        Assert.Null(_player.Engine.Pointer.Selected);
        button.Node.ActiveSelf = true;
        Assert.Equal(SelectableState.Normal, button.State);
    }
}
