/*
 * Opens the main window of a race and checks how its button and shining parts behave. The
 * constructor configures the event, joins it, starts a race and wins one level, so every test
 * begins with progress to show. OpenWindow returns only when the opening animation has had time to
 * finish; measuring scales or effects earlier would catch the window in motion.
 */
using engine.scene;
using engine.text;
using events.race;
using model.config;
using model.content;
using model.events.server;
using views.kit.flares;

namespace tests.events;

/// <summary>The window of a race in which the player has won a level.</summary>
public sealed class RaceWindowTests : ServerEventTests
{
    readonly RaceEventController _race;

    public RaceWindowTests() : base(Window.RaceEventMainWindow)
    {
        RunningGame.System.SystemModel.ServerEventsModel.Events =
        [
            new RaceEventModel
            {
                Id = "race", Type = ServerEventType.Race, StartLevel = 17, maxScore = 8, maxWinCount = 2, EventPacks = new EventPacks(),
                rewards = [new LeaderboardEventReward { rewardModel = new RewardModel { rewards = [MoneyRewardItem.OfCoins(100)] } }],
            },
        ];
        _race = Join<RaceEventController>();
        Assert.True(Served.Wait(_race.StartRace()));
        Win();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_button_changes_with_an_effect_only_if_the_time_runs_out_while_the_window_is_open(bool isOpen)
    {
        // One case ends the event before the window opens, so the button says "Continue" from the
        // beginning.
        if (!isOpen) _race.SkipToEnd();
        var window = OpenWindow();
        var button = window.Find("playButton")!;
        var caption = button.Find("caption")!.Require<Label>();
        Assert.Equal(isOpen ? "Play" : "Continue", caption.Text);
        _race.SkipToEnd();
        Served.Game.StepUntil(() => caption.Text == "Continue");
        // With the window open, the button is shrunk at the moment its caption changes. Thirty
        // steps later it is back at full size and the effect is active.
        Assert.Equal(isOpen, button.Scale.X < 0.5f);
        Served.Game.Step(30);
        Assert.Equal((1, isOpen), (button.Scale.X, window.FindActive("finishEffect") != null));
    }

    [Fact]
    public void The_cup_of_the_first_place_and_the_button_keep_shining()
    {
        var window = OpenWindow();
        // Both flares must move in the same step, so one that stops while the other starts would
        // not pass.
        Served.Game.StepUntil(() => Shines("playButton") && Shines("firstPlaces"));

        bool Shines(string name) => window.FindActive(name)!.GetBelow<UIFlare>()!.IsMoving;
    }

    Node OpenWindow()
    {
        RunningGame.System.ViewManager.Show(Window.RaceEventMainWindow, forceOpen: true);
        // The boat appears only once the window has built its content, and the 60 steps after it
        // cover the opening.
        Served.Game.StepUntil(() => Served.Game.Engine.Root.FindActive("boat") != null);
        Served.Game.Step(60);
        return Served.Game.Find(nameof(Window.RaceEventMainWindow))!;
    }
}
