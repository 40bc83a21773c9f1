/*
 * Drives text bubbles, notifications, badges and the state of new things through simulated taps
 * and time. The text bubble tests tap at x 0 or 300, where their controls are, and let 0.3 seconds
 * pass so that an animation can settle before the check. The test runner makes a new instance for
 * each test, so the stage and its views are not shared.
 */
using engine.text;
using engine.ui;
using engine.ui.controls;
using model.config;
using spares.hud;
using views.kit.badges;
using views.kit.bubbles;

namespace tests.views.kit;

public sealed class BubbleTests : IDisposable
{
    readonly KitStage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_tap_closes_a_bubble_and_does_not_open_it_again_on_its_own_button()
    {
        var view = _stage.Show("<box><TextBubble pos='0,300' /><button size='100' /><button size='100' pos='300,0' /></box>");
        var bubble = view.GetBelow<TextBubblePresenter>()!;
        // This runs on each click, even while the bubble is open. The second tap at 0 must still
        // leave it closed, so Show may have no effect in the tap that closes the bubble.
        view.GetBelow<Button>()!.Clicked.Add(() =>
        {
            bubble.Init("Hello", autoHide: true);
            bubble.Show();
        });
        // The button opens it, closes it and opens it again; a tap elsewhere closes it, and the button opens it again.
        foreach (var (x, isOpen) in new[] { (0, true), (0, false), (0, true), (300, false), (0, true) })
        {
            _stage.Tap(x);
            _stage.Pass(0.3);
            Assert.Equal((isOpen, isOpen ? 1 : 0), (bubble.IsOpen, bubble.Node.Scale.X));
        }
    }

    [Fact]
    public void A_tap_leads_a_shared_bubble_from_one_button_to_the_other()
    {
        var view = _stage.Show("<box><TextBubble /><button size='100' /><button size='100' pos='300,0' /></box>");
        var bubble = view.GetBelow<TextBubblePresenter>()!;
        bubble.Init("Hello", autoHide: true);
        foreach (var button in view.AllBelow<Button>()) button.Clicked.Add(() => bubble.ShowAt(button.Node));
        // The second tap moves the open bubble from 0 to 300. The third closes it because it is
        // already there, and it keeps its position of 300 while closed.
        foreach (var (x, isOpen) in new[] { (0, true), (300, true), (300, false), (300, true), (0, true), (0, false) })
        {
            _stage.Tap(x);
            _stage.Pass(0.3);
            Assert.Equal((isOpen, (float)x), (bubble.IsOpen, bubble.Node.LocalPosition.X));
        }
    }

    [Fact]
    public void A_bubble_that_is_open_can_say_something_else_at_once()
    {
        var view = _stage.Show("<box><TextBubble pos='0,300' /><button size='100' /></box>");
        var bubble = view.GetBelow<TextBubblePresenter>()!;
        view.GetBelow<Button>()!.Clicked.Add(() => Say("This name is taken"));
        _stage.Tap(0);
        _stage.Pass(0.3);
        // No frame passes between Hide and Show in this call, so the bubble must take the new text
        // and stay open.
        Say("This one, too");
        _stage.Pass(0.3);
        Assert.Equal((true, "This one, too"), (bubble.IsOpen, view.GetBelow<Label>()!.Text));

        void Say(string text)
        {
            bubble.Hide();
            bubble.Init(text, autoHide: true);
            bubble.Show();
        }
    }

    [Fact]
    public void The_tap_that_ends_text_input_does_not_close_the_bubble_about_the_text()
    {
        var view = _stage.Show("<box><TextBubble pos='0,300' /><field size='100'><text name='text' style='text' /></field><button size='100' pos='300,0' /></box>");
        var bubble = view.GetBelow<TextBubblePresenter>()!;
        view.GetBelow<TextField>()!.EditEnded.Add(_ =>
        {
            bubble.Init("Try another name", autoHide: true);
            bubble.Show();
        });
        // The first tap at 300 ends the input, which opens the bubble during that same tap, and it
        // must stay. The second ends no input, so it closes the bubble.
        foreach (var (x, isOpen) in new[] { (0, false), (300, true), (300, false) })
        {
            _stage.Tap(x);
            _stage.Pass(0.3);
            Assert.Equal(isOpen, bubble.IsOpen);
        }
    }

    [Fact]
    public void A_notification_that_was_hidden_immediately_can_be_shown_again()
    {
        var bubble = _stage.Show<NotifyBubblePresenter>("<NotifyBubble />");
        bubble.Init("You lead!", autoHide: true, RaceNotify.Leader);
        bubble.Show();
        _stage.Pass(0.1);
        bubble.Hide(force: true);
        // No frame has passed since the forced Hide, so both values must drop to 0 without an
        // animation.
        Assert.Equal((0f, 0f), (bubble.Node.Scale.X, bubble.Node.Get<CanvasGroup>()!.Alpha));
        bubble.Show();
        _stage.Pass(1);
        Assert.Equal((1f, 1f, 1f), (bubble.Node.Scale.X, bubble.Node.Scale.Y, bubble.Node.Get<CanvasGroup>()!.Alpha));
        // This makes 2.2 seconds since the second Show, enough for the notification to close
        // without a tap.
        _stage.Pass(1.2);
        Assert.Equal((0f, false), (bubble.Node.Scale.X, bubble.IsOpen));
    }

    [Fact]
    public void A_badge_shows_one_state_at_a_time_and_never_more_than_99()
    {
        var badge = _stage.Show<Notificator>("<Badge />");
        foreach (var (state, count, text) in new[]
        {
            (NotificatorState.ActivityBig, 5, "5"), (NotificatorState.ActivityBig, 7, "7"), (NotificatorState.Reward, 250, "99"),
            (NotificatorState.Disabled, 0, ""), (NotificatorState.Open, 0, "!"), (NotificatorState.Reward, 1, "1"),
        })
        {
            badge.SetNotificatorState(state, count);
            _stage.Pass(0.8);
            // The texts of all visible states are joined, so an old state left on screen would
            // give "7 99" instead of "99".
            var shown = badge.Node.Find("states")!.Children.Where(static view => view is { ActiveSelf: true, Scale.X: > 0 });
            Assert.Equal(text, string.Join(' ', shown.Select(static view => view.GetBelow<Label>()!.Text)));
        }
    }

    [Fact]
    public void A_badge_keeps_its_size_on_an_icon_that_is_still_popping_up()
    {
        var icon = _stage.Show("<box name='icon' scale='0'><Badge rescaledParent='icon' /></box>");
        var badge = icon.GetBelow<Notificator>()!;
        badge.SetNotificatorState(NotificatorState.Open, 0);
        engine.tweens.NodeTweens.TweenScale(icon, 0.5f, 0.3f);
        _stage.Pass(0.5);
        // The icon starts at scale 0 and stops well short of 1, so the badge has to make up for
        // the scale of its parent.
        Assert.Equal(1, badge.Node.WorldScale.X, 0.001f);
    }

    [Fact]
    public void Something_new_is_new_until_its_icon_was_seen_and_the_scene_left()
    {
        var state = new OpenState();
        state.SetOpen(true);
        state.OnOpenScene();
        Assert.True(state.Value);
        // Value turns false only when a scene opens after this call; the earlier OnOpenScene left
        // it true.
        state.SetIconShown();
        state.OnOpenScene();
        Assert.False(state.Value);
    }
}
