/*
 * Takes the game through its start under different conditions: a new player, broken or missing
 * configuration, a second running copy and a first visit with policy and film. Each test puts
 * records and views into the content, begins the start, and steps until an expected view, scene or
 * log line appears. What is absent from the content matters as much as what is there, since it
 * decides which way the start goes. Start runs the game until it is under way, while Begin leaves
 * the stepping to the test.
 */
using match3.model;
using model.config;
using views.loader;

namespace tests.start;

public sealed class StartUpTests : IDisposable
{
    readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_new_player_starts_a_level_with_money_and_an_identity()
    {
        _game.Start();
        var user = RunningGame.System.User;
        Assert.Equal(Scene.Match3, RunningGame.System.ViewManager.CurrentScene);
        Assert.False(RunningGame.System.LoaderController.IsShowed);
        Assert.Equal(300, user.money.GetValue(MoneyData.Types.Hard));
        Assert.True(Guid.TryParse(user.statisticData.userId, out _) && Guid.TryParse(user.userProfile.deviceId, out _));
        Assert.False(RunningGame.System.Silent);
    }

    [Fact]
    public void A_failed_start_is_explained_and_can_be_repeated()
    {
        _game.Content["", nameof(StartFailure)] = AuthoredViews.Find(nameof(StartFailure));
        // These bytes cannot be read as a record, which makes the start fail.
        _game.Content["configs", "main_config_bin"] = "no record"u8.ToArray();
        _game.Begin();
        _game.StepUntil(() => _game.Find(nameof(StartFailure)) != null);
        Assert.Contains("main_config_bin", _game.LogText);
        Assert.Equal(Scene.NONE, RunningGame.System.ViewManager.CurrentScene);

        // The content is repaired while the message is open, so the retry has to read the
        // configuration again.
        _game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel { Match3Levels = new Match3Levels { Quantity = 1 } });
        _game.Tap("retryButton");
        _game.StepUntil(() => RunningGame.System.ViewManager.CurrentScene == Scene.Match3);
        Assert.Null(_game.Find(nameof(StartFailure)));
        // A failure that the player recovered from must not mark the application as failed.
        Assert.False(_game.Engine.Application.HasFailed);
    }

    [Fact]
    public void Without_any_content_the_game_ends_instead_of_showing_nothing()
    {
        // Here the view of the failure message is missing too, so the game can explain nothing and
        // quits with exit code 1.
        _game.Content["configs", "main_config_bin"] = "no record"u8.ToArray();
        _game.Begin();
        _game.StepUntil(() => _game.Engine.Application.HasQuit);
        Assert.Equal(1, _game.Engine.Application.ExitCode);
    }

    [Fact]
    public void A_second_game_shows_a_message_and_ends()
    {
        _game.Content["", "OpenTwice"] = AuthoredViews.Find("OpenTwice");
        _game.Engine.Application.IsOpenTwice = true;
        _game.Begin();
        _game.StepUntil(() => _game.Find("OpenTwice") != null);
        _game.Tap("retryButton");
        _game.StepUntil(() => _game.Engine.Application.HasQuit);
        // The second copy ends before it has loaded a user, so it cannot disturb the state of the
        // first.
        Assert.Null(RunningGame.System.User);
    }

    [Fact]
    public void A_missing_record_is_logged_and_counts_as_empty()
    {
        _game.Content["configs", "balance_bin"] = RecordCodec.Write(new BalanceModel { SimpleLevelReward = 7 });
        _game.Start();
        Assert.Equal(7, RunningGame.System.SystemModel.Balance.SimpleLevelReward);
        // The missing bank record becomes an empty one, so readers need no null check.
        Assert.Empty(RunningGame.System.SystemModel.BankModel.Goods);
        Assert.Matches("The configuration has no .*bank", _game.LogText);
        // A record that is present must not be reported, which shows that the warning is made for
        // each record separately.
        Assert.DoesNotMatch("The configuration has no .*balance", _game.LogText);
    }

    [Fact]
    public void The_policy_is_accepted_once_and_the_first_game_begins_with_a_film()
    {
        _game.Content["", "AcceptPolicys"] = AuthoredViews.Find("AcceptPolicys");
        _game.Content["gui", "SeamLessCartoon"] = AuthoredViews.Find("SeamLessCartoon");
        _game.Begin();
        _game.StepUntil(() => _game.Find("AcceptPolicys") != null);
        _game.Step(10);
        // No user may exist before the policy is accepted, even after several more steps.
        Assert.Null(RunningGame.System.User);
        _game.Tap("acceptButton");
        _game.StepUntil(() => RunningGame.System.User != null);
        // The acceptance is stored in the preferences, where the next start can find it.
        Assert.True(_game.Engine.Preferences.Has(AcceptPolicysWindowController.AcceptPolicy));
        _game.StepUntil(() => _game.Find("SeamLessCartoon") != null);
        _game.Step(60);
        // The start is not reported as finished while the film runs; that follows after the two
        // taps.
        Assert.DoesNotContain("started in", _game.LogText);
        for (int tap = 0; tap < 2; tap++) _game.Tap("SeamLessCartoon");
        _game.StepUntil(() => _game.HasLogged("started in"));
        Assert.Null(_game.Find("SeamLessCartoon"));
    }
}
