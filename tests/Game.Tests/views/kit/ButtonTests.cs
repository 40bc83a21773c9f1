/*
 * Checks when buttons click, hold, bounce and shine, by pressing and releasing at points of a
 * stage and letting time pass. Click handlers add to one counter, which starts at 0 in each test
 * case because the test runner makes a new instance for it.
 */
using engine.ui;
using engine.ui.controls;
using views.kit.buttons;

namespace tests.views.kit;

public sealed class ButtonTests : IDisposable
{
    readonly KitStage _stage = new();
    int _clicks;

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData("")]
    [InlineData("useOnPointDown='true'")]
    public void A_button_clicks_once_per_press(string setting)
    {
        var button = _stage.Show<Button>($"<GreenButton size='200' {setting} />");
        button.Clicked.Add(() => _clicks++);
        _stage.Press(0);
        // With useOnPointDown the press itself clicks, and the release must not add a second
        // click.
        Assert.Equal(setting == "" ? 0 : 1, _clicks);
        _stage.Release(0);
        Assert.Equal(1, _clicks);
        button.Interactable = false;
        _stage.Tap();
        Assert.Equal(1, _clicks);
    }

    [Fact]
    public void A_bouncing_button_clicks_unless_the_finger_slides_off_or_its_window_is_busy()
    {
        var view = _stage.Show("""
            <box alpha='1'>
              <box size='200' class='PointEventsReceiver AnimatedClickButton' windowOpenButton='inner'><button name='inner' margin='0' /></box>
            </box>
            """);
        var (group, bouncing) = (view.Get<CanvasGroup>()!, view.GetBelow<AnimatedClickButton>()!.Node);
        bouncing.GetBelow<Button>()!.Clicked.Add(() => _clicks++);
        // The expected clicks are the total so far, not those of one step. The second that passes
        // lets the bounce end, so the scale must be back at 1.
        void Play(Action act, int clicks)
        {
            act();
            _stage.Pass(1);
            Assert.Equal((clicks, 1f), (_clicks, bouncing.Scale.X));
        }
        Play(() => _stage.Tap(), 1);
        // The second tap falls into the bounce of the first and is dropped, so two taps raise the
        // total only from 1 to 2.
        Play(() =>
        {
            _stage.Tap();
            _stage.Pass(0.2);
            // It is still bouncing.
            _stage.Tap();
        }, 2);
        Play(() =>
        {
            _stage.Press(90);
            _stage.MoveTo(300);
            _stage.Release(300);
        }, 2);
        // Sliding by 10 units still clicks, while the slide by 210 above does not.
        Play(() =>
        {
            _stage.Press(95);
            _stage.MoveTo(105);
            _stage.Release(105);
        }, 3);
        group.Interactable = false;
        Play(() => _stage.Tap(), 3);
        group.Interactable = true;
        Play(() =>
        {
            _stage.Press(0);
            group.Interactable = false;
            _stage.Release(0);
        }, 3);
    }

    [Fact]
    public void Holding_counts_once_it_is_long_enough()
    {
        var button = _stage.Show<HoldButton>("<box size='200' class='HoldButton' />");
        string heard = "";
        button.OnHoldComplete += () => heard += "complete ";
        button.OnHoldStop += () => heard += "stop ";
        button.OnHoldBreak += () => heard += "break ";
        foreach (double seconds in new[] { 0.2, 0.4 })
        {
            _stage.Press(0);
            _stage.Pass(seconds);
            _stage.Release(0);
        }
        // The hold of 0.2 seconds is too short and gives "stop break"; the one of 0.4 gives
        // "complete stop".
        Assert.Equal("stop break complete stop ", heard);
        Assert.Equal(0, button.Progress);
    }

    [Fact]
    public void A_button_returns_to_its_size_after_several_taps()
    {
        var button = _stage.Show("<GreenButton size='200' class='ScaleUIEffect' scale='1.2' />");
        // A tap lasts two frames, so each press comes before the last effect has settled. The size
        // must not drift from 1.2.
        for (int i = 0; i < 5; i++) _stage.Tap();
        _stage.Pass(1);
        Assert.Equal(1.2f, button.Scale.X, 0.0001f);
    }

    [Fact]
    public void A_button_shines_now_and_again_until_it_is_switched_off()
    {
        var button = _stage.Show<MultiImageButton>("<GreenButton face.animateFromStart='true' face.moveDelay='1' face.moveTime='0.5' />");
        var flare = button.Flare!;
        // A second of rest, and half a second of shine.
        foreach (bool shines in new[] { false, true, false, true })
        {
            // A round lasts 1.5 seconds. The checks fall at 0.75 (rest), 1.25 (shine), 2.25 (rest)
            // and 2.75 (shine), each well away from a change.
            _stage.Pass(shines ? 0.5 : 0.75);
            Assert.Equal(shines, flare.Position is > 0 and < 1);
            _stage.Pass(shines ? 0.25 : 0);
        }
        // This leads from 3.0 to 4.25 seconds, the middle of a shine, so switching off has to stop
        // a moving flare.
        _stage.Pass(1.25);
        button.Interactable = false;
        Assert.Equal((false, 0f), (flare.IsMoving, flare.Position));
    }
}
