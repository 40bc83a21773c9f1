/*
 * Tries out parts of the HUD on their own: nodes or copies of authored views are placed on the
 * canvas, triggered directly, and observed after fixed amounts of time. Wait on the taught game
 * moves the animations forward, so the asserted values depend on the durations of those
 * animations. The taught game also brings a tutorial that stays dormant until a test opens the
 * settings. Tests that need an event's icon join WithIcon before they create the panel.
 */
using System.Numerics;
using core;
using engine;
using engine.draw;
using engine.input;
using engine.scene;
using engine.text;
using hud;
using model.config;
using model.content;
using rewards;
using spares.buttons;
using spares.hud;
using tests.events;
using tests.tutorial;
using tests.views;
using views;

namespace tests.hud;

/// <summary>Parts of the HUD that the game does not show yet.</summary>
public sealed class SpareHudPartsTests : IDisposable
{
    /// <summary>
    /// Opening the settings starts this tutorial. Its only step waits for an event that no test
    /// here sends, so it remains active for the rest of the test.
    /// </summary>
    readonly TaughtGame _taught = new("""
        { "id": "wait", "startConditions": [{ "type": "ui", "id": "settings" }],
          "steps": [{ "completeCondition": { "type": "customEvent", "target": "never" } }] }
        """);

    RunningGame Game => _taught.Game;
    static ViewManager Views => RunningGame.System.ViewManager;

    public void Dispose() => _taught.Dispose();

    [Fact]
    public void A_pressed_element_darkens_and_jumps_once_but_not_during_a_tutorial()
    {
        var node = new Node("gift", Views.Canvas).With(new Image()).With(new OnClickFlare());
        var (flare, image) = (node.Require<OnClickFlare>(), node.Require<Image>());
        // A transparent child shows that darkening changes the colour but does not make invisible
        // images appear.
        var clear = new Node("clear", node).Add(new Image { Alpha = 0 });
        Game.Step();
        flare.OnPointerDown(new PointerEvent());
        _taught.Wait(0.42f);
        Assert.Equal((0.85f, 0), (image.Color.R, clear.Alpha));
        Assert.Equal(30, node.LocalPosition.Y, 1f);
        // A second jump would start in the air, and end there.
        flare.OnPointerUp(new PointerEvent());
        flare.OnPointerDown(new PointerEvent());
        // The tutorial starts while the element is pressed. The release must still bring colour,
        // position and scale back to rest.
        _taught.Open(Window.Settings);
        flare.OnPointerUp(new PointerEvent());
        _taught.Wait(1);
        Assert.Equal((Color.White, Vector2.Zero, Vector2.One), (image.Color, node.LocalPosition, node.Scale));

        flare.OnPointerDown(new PointerEvent());
        _taught.Wait(0.4f);
        // The tutorial is still running, so this press neither darkens the element nor lifts it.
        Assert.Equal((Color.White, Vector2.Zero), (image.Color, node.LocalPosition));
    }

    /// <summary>
    /// Both numbers start at a height of 100. The first reads "+ 5" and rises by 60 to 160; the
    /// second reads "- 5" and sinks by 160 to -60.
    /// </summary>
    [Theory]
    [InlineData("+", false, "+ 5", 160)]
    [InlineData("", true, "- 5", -60)]
    public void A_number_floats_and_destroys_itself(string sign, bool isAwaited, string text, float end)
    {
        var number = AuthoredViews.Find("FastAnimation").Clone(Views.Canvas).Require<FastAnimationController>();
        number.Node.LocalPosition = new Vector2(0, 100);
        number.Init(5, sign);
        // Play returns no task, so a completed one stands in and the same assertions fit both
        // cases.
        var playing = Task.CompletedTask;
        if (isAwaited) playing = number.PlayAsync();
        else number.Play();
        _taught.Wait(1.15f);
        Assert.Equal((text, true, !isAwaited), (number.Node.GetBelow<Label>()!.Text, number.Exists, playing.IsCompleted));
        Assert.Equal(end, number.Node.LocalPosition.Y, 1f);
        _taught.Wait(0.1f);
        // The number still existed after 1.15 seconds and is gone after 1.25; the awaited task
        // ends with it.
        Assert.Equal((false, true), (number.Exists, playing.IsCompleted));
    }

    [Fact]
    public void A_prize_shows_its_rewards_on_a_tap_until_it_is_received()
    {
        var track = new Node("track", Views.Canvas) { Size = new Vector2(800, 30) };
        var prize = AuthoredViews.Find("Prize").Require<PrizePresenter>().Clone(track, [MoneyRewardItem.OfCoins(250), MoneyRewardItem.OfCoins(5)]);
        // The position is a fraction of the track's width, measured from its left end: (0.25 -
        // 0.5) * 800 gives -200 from the centre.
        prize.SetPosition(0.25f);
        var (box, bubble, mark) = (prize.Node, prize.Node.Find("rewardBubble")!, prize.Node.Find("recievedImage")!);
        Assert.Equal((new Vector2(-200, 0), 2, false), (box.AnchoredPosition, bubble.AllBelow<RewardItemPresenter>().Count, mark.ActiveSelf));

        Assert.True(IsOpenAfterTap(box.Position));
        // A tap inside the bubble leaves it open, whereas the next tap on the prize itself closes
        // it.
        Assert.True(IsOpenAfterTap(bubble.ToWorld(bubble.Rect.Center)));
        Assert.False(IsOpenAfterTap(box.Position));
        Assert.True(IsOpenAfterTap(box.Position));
        // The second tap catches the bubble while it is closing.
        Game.Tap(box.Position);
        Assert.True(IsOpenAfterTap(box.Position));
        Assert.False(IsOpenAfterTap(track.Position));

        prize.DisablePrize();
        // The tuple is evaluated from left to right, so the tap and its 0.4 seconds come before
        // the image and the mark are read.
        Assert.Equal((false, 0, true), (IsOpenAfterTap(box.Position), box.Require<Image>().Alpha, mark.ActiveSelf));
        prize.EnablePrize();
        Assert.Equal((true, 1, false), (IsOpenAfterTap(box.Position), box.Require<Image>().Alpha, mark.ActiveSelf));

        var (place, other) = (box.Position, new Node("other", Views.Canvas) { LocalPosition = new Vector2(50) });
        // The delay is in milliseconds: after 0.4 seconds the prize is still on the track, after
        // 0.6 it has moved. Its position on the screen must not change with the parent.
        prize.Reparent(other, 500);
        _taught.Wait(0.4f);
        Assert.Same(track, box.Parent);
        _taught.Wait(0.2f);
        Assert.Equal((other, place), (box.Parent, box.Position));

        bool IsOpenAfterTap(Vector2 point)
        {
            Game.Tap(point);
            _taught.Wait(0.4f);
            // Half the full scale separates open from closed, so the bubble need not have reached
            // its exact final size.
            return bubble.Scale.X > 0.5f;
        }
    }

    [Fact]
    public void Copies_of_a_statue_and_its_rewards_show_their_amounts()
    {
        var row = new Node("row", Views.Canvas);
        AuthoredViews.Find("Statue").Require<StatueStatuePresenter>().Clone(row);
        AuthoredViews.Find("StatueCoins").Require<StatueRewardPresenter>().Clone(row, 3);
        AuthoredViews.Find("StatueLives").Require<StatueLiveRewardPresenter>().Clone(row, 120);
        // The statue has no amount and therefore no text, the coins show a count, and the lives
        // show 120 minutes as a formatted time.
        Assert.Equal([null, "x3", TimeUtility.FormatMinutesToHoursOrMinutes(120)], row.Children.Select(static copy => copy.GetBelow<Label>()?.Text));
    }

    [Fact]
    public void The_logo_of_magic_time_appears_with_confetti_and_leaves_again()
    {
        var logo = AuthoredViews.Find(nameof(UiPanel.Match3LevelLogoMagicTime)).Clone(Views.Canvas).Require<Match3LevelLogoMagicTimeController>();
        var (title, confetti) = (logo.Node.GetBelow<Label>()!.Node, logo.Node.Find("confettiVFX")!);
        _taught.Wait(0.5f);
        // Creating the logo does not start it: it stays at zero scale, without confetti, until
        // PlayAnimation is called.
        Assert.Equal((0, false), (title.WorldScale.X, confetti.ActiveSelf));
        var playing = logo.PlayAnimation();
        _taught.Wait(0.7f);
        // The task is complete while the logo is still at full size, so whoever awaits it does not
        // wait for the logo to leave. Rounding allows for a scale that is not exactly 1.
        Assert.Equal((1, true, true), (MathF.Round(title.WorldScale.X), confetti.ActiveSelf, playing.IsCompleted));
        _taught.Wait(1);
        Assert.Equal(0, title.WorldScale.X);
    }

    [Fact]
    public void The_icons_of_magic_time_come_from_the_right_at_full_size_and_leave_there()
    {
        Game.Content["gui", "TreasureEraEventIcon"] = AuthoredViews.Find("TreasureEraEventIcon");
        new WithIcon().Join();
        var panel = AuthoredViews.Find(nameof(UiPanel.MTEventsIconPanel)).Clone(Views.Canvas).Require<MTIconsPanelController>();
        // Must be read before Show, which immediately puts the panel 290 units further right and
        // then slides it back to this place.
        float place = panel.Node.LocalPosition.X;
        var showing = panel.Show();
        Assert.Equal((place + 290, Vector2.One), (panel.Node.LocalPosition.X, panel.GetIcon("TreasureEraEventIcon")!.Node.Scale));
        Game.StepUntil(() => showing.IsCompleted);
        Assert.Equal(place, panel.Node.LocalPosition.X);
        var hiding = panel.Hide();
        _taught.Wait(0.35f);
        Assert.Equal((1200, true), (panel.Node.LocalPosition.X, hiding.IsCompleted));
    }

    sealed class WithIcon : SampleEvent, IHaveHudIcons
    {
        /// <summary>
        /// The group and the view's name have to match the content entry that the test adds under
        /// "gui".
        /// </summary>
        public IEnumerable<HudIcon> GetHudIcons() => [new HudIcon("TreasureEra", "TreasureEraEventIcon", ResourceGroup.gui, this)];
    }
}
