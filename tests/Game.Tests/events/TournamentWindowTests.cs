/*
 * Opens the tournament window in a running game and checks what depends on time and on earlier
 * visits: the continue button, its effect and the bubble with the first prize. The constructor
 * passes the window to the base class so that its view is served, then joins the cup. OpenWindow
 * and ShowsPrize step the frames that opening and closing need.
 */
using engine.scene;
using events.server;
using events.tournament;
using model.config;
using model.content;
using model.events.server;
using rewards;

namespace tests.events;

/// <summary>The board of the Apple Cup, in which the player takes part.</summary>
public sealed class TournamentWindowTests : ServerEventTests
{
    public TournamentWindowTests() : base(Window.Tournament)
    {
        RunningGame.System.SystemModel.ServerEventsModel.Events =
        [
            new TournamentEventModel
            {
                Id = "tournament", Type = ServerEventType.ServerTournament, StartLevel = 13, EventPacks = new EventPacks(), needForceShowTooltip = true,
                tournamentEventRewards = [new LeaderboardEventReward { rewardModel = new RewardModel { rewards = [MoneyRewardItem.OfCoins(100)] } }],
            },
        ];
        Join<TournamentEventController>();
    }

    /// <summary>
    /// Finds the current controller at each use, so it also works after a second cup has been
    /// joined.
    /// </summary>
    static TournamentEventController Cup => Game.Find<TournamentEventController>()!;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_button_appears_with_an_effect_only_if_the_time_runs_out_while_the_window_is_open(bool isOpen)
    {
        Wait(((ICountPoints)Cup).AddPoints(90_000));
        // In this case the time is up before the window opens, so the button is there at once and
        // no effect may play.
        if (!isOpen) Cup.SkipToEnd();
        var window = OpenWindow();
        Assert.Equal(!isOpen, IsShown("continueButton"));
        Cup.SkipToEnd();
        Served.Game.StepUntil(() => IsShown("continueButton"));
        Served.Game.Step(30);
        Assert.Equal(isOpen, IsShown("finishEffect"));

        bool IsShown(string name) => window.FindActive(name) != null;
    }

    [Fact]
    public void The_first_look_at_each_cup_shows_the_first_prize()
    {
        // The tuple is evaluated from left to right: the first look shows the prize, the second
        // does not.
        Assert.Equal((true, false), (ShowsPrize(), ShowsPrize()));
        Cup.SkipToEnd();
        Served.Game.StepUntil(static () => Game.Find<TournamentEventController>() == null);
        Served.Now += TimeSpan.FromDays(1);
        Join<TournamentEventController>();
        Assert.True(ShowsPrize());
    }

    bool ShowsPrize()
    {
        var window = OpenWindow();
        Served.Game.Step(240);
        bool isShown = window.Find("rewardBubble")!.Require<RewardBubblePresenter>().IsOpen;
        RunningGame.System.ViewManager.Hide(Window.Tournament);
        // Lets the window close, so that the next look really opens it again.
        Served.Game.Step(60);
        return isShown;
    }

    Node OpenWindow()
    {
        RunningGame.System.ViewManager.Show(Window.Tournament, forceOpen: true);
        // Searches the whole scene, so a window from an earlier look must be gone by then.
        Served.Game.StepUntil(() => Served.Game.Engine.Root.FindActive("framePresenter") != null);
        return Served.Game.Find(nameof(Window.Tournament))!;
    }
}
