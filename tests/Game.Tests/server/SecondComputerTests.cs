/*
 * Checks which saved state wins when an account is used on several computers, and what remains
 * after signing out or deleting. A test starts a ServedGame, uses Write to derive a state from the
 * current player, and puts it on the servers as if another computer had sent it. Linking the
 * account or uploading then returns a SaveStateEnum: Done, NeedRestart or Conflict. If the account
 * is linked beforehand, StopSaving must come before Put, or the game could overwrite the prepared
 * state.
 */
using account;
using analytics;
using model.config;
using model.user;
using server;

namespace tests.server;

/// <summary>Players who sign in on a second computer, sign out there, or delete their data.</summary>
public sealed class SecondComputerTests
{
    const string Account = "clover@example.org";

    static UserData User => RunningGame.System.User;
    static ServicesData Accounts => User.userProfile.ServicesData;

    /// <param name="levels">Levels won on this computer, on which the player signs in.</param>
    [Theory]
    [InlineData(1, 0, 25, SaveStateEnum.NeedRestart)]
    [InlineData(1, 0, 0, SaveStateEnum.Conflict)]
    [InlineData(1, 499, 25, SaveStateEnum.Conflict)]
    [InlineData(2, 0, 25, SaveStateEnum.Conflict)]
    public void Only_a_new_game_gives_way_without_a_question(int levels, long paid, int levelsElsewhere, SaveStateEnum expected)
    {
        using var served = new ServedGame(levels);
        User.statisticData.ltv = paid;
        // The state must be on the servers before the account is linked, since linking is what
        // compares the two.
        served.Put($"account {Account}", "another-computer", Write(levelsElsewhere));
        var result = served.Wait(AccountController.Link(new NetworkAccount(), Account));
        Assert.Equal(expected, result.SaveStateResult);
        // The player restarts with the other state, so it has to be the one returned.
        if (expected == SaveStateEnum.NeedRestart) Assert.Equal(25, RecordJson.Read<UserData>(Assert.Single(result.States)).MaxCompletedMatch3Level);
    }

    [Fact]
    public void A_game_is_not_replaced_by_one_with_fewer_levels_without_a_question()
    {
        using var served = new ServedGame(level: 25);
        served.LinkAccount(ServiceType.Facebook, Account);
        StopSaving(served);
        served.Put($"account {Account}", "another-computer", Write(levels: 1));
        // This computer has 25 levels. A state with 1 is a step back and needs a question, while
        // one with 26 may replace the game at once.
        Assert.Equal(SaveStateEnum.Conflict, served.Upload());
        served.Put($"account {Account}", "another-computer", Write(levels: 26));
        Assert.Equal(SaveStateEnum.NeedRestart, served.Upload());
    }

    [Fact]
    public void A_player_who_signs_in_on_a_shared_computer_is_asked_before_their_game_is_replaced()
    {
        using var served = new ServedGame(level: 25);
        // The device is the same but the player is not, so an equal device must not be taken as a
        // sign that both states belong together.
        served.Put($"account {Account}", "this-computer", Write(levels: 20, static other => other.statisticData.userId = "another player"));
        var result = served.Wait(AccountController.Link(new NetworkAccount(), Account));
        Assert.Equal(SaveStateEnum.Conflict, result.SaveStateResult);
        // That is still so after the game was closed during the question.
        Assert.Equal(SaveStateEnum.Conflict, served.Upload());
        // Until the question is answered, the state of the other player must not be lost.
        Assert.Contains(served.ReadServers(), static row => row.Contains("another player"));

        // Only the last state remains, however often they take turns.
        StopSaving(served);
        served.Put($"account {Account}", "this-computer", Write(levels: 21, static other => other.statisticData.userId = "another player"));
        Assert.Equal(SaveStateEnum.Conflict, served.Wait(AccountController.Link(new NetworkAccount(), Account)).SaveStateResult);
        // The state with 21 levels replaces the one with 20 instead of being stored beside it.
        Assert.Single(served.ReadServers(), static row => row.Contains("another player"));
    }

    /// <param name="stars">Stars won on this computer in the meantime.</param>
    [Theory]
    [InlineData(0, false, SaveStateEnum.NeedRestart)]
    [InlineData(1, false, SaveStateEnum.Done)]
    [InlineData(0, true, SaveStateEnum.Done)]
    public void Lives_from_friends_reach_the_other_computer_but_are_no_reason_for_a_question(int stars, bool isOldVersion, SaveStateEnum expected)
    {
        using var served = new ServedGame();
        served.LinkAccount(ServiceType.Facebook, Account);
        StopSaving(served);
        // Besides the computer, the given lives are what the test makes different in the other
        // state.
        served.Put($"account {Account}", "another-computer", Write(levels: 1, static other => other.additionalLives.AddGiven(2)));
        User.stars.Add(stars, RewardSource.NONE);
        string state = RecordJson.Write(User);
        // An old version does not know the field, so it is cut out of the JSON. The text must
        // match exactly, with its value 0 and the comma, or nothing is removed and the last case
        // fails.
        Assert.Equal(expected, served.Upload(isOldVersion ? state.Replace("\"GivenLives\":0,", "") : state));
    }

    [Fact]
    public void An_account_from_another_computer_is_remembered_until_the_player_deletes_their_data()
    {
        using var served = new ServedGame();
        string? own = AccountKey.GetLastId();
        Assert.NotNull(own);
        Assert.Equal(SaveStateEnum.Done, served.Wait(AccountController.Link(new NetworkAccount(), Account)).SaveStateResult);
        // Signing out removes the account from the profile, but its id is still remembered.
        Accounts.RemoveServiceData(ServiceType.Facebook);
        Assert.Equal(Account, AccountKey.GetLastId());
        AccountKey.Forget();
        // Forgetting drops the id used last, so the computer's own id comes back. Forgetting that
        // one as well leads to a new id.
        Assert.Equal(own, AccountKey.GetLastId());
        AccountKey.Forget();
        // The pattern always matches. It just gives the value a name, so that it is read once and
        // compared twice.
        Assert.False(AccountKey.GetLastId() is var next && (next == null || next == own));
    }

    /// <param name="isSignedOut">Whether the player has signed out here before, and continues on the other computer.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Deleting_the_data_leaves_a_player_alone_who_has_signed_out_here(bool isSignedOut)
    {
        using var served = new ServedGame();
        served.LinkAccount(ServiceType.Facebook, Account);
        served.Put($"account {Account}", "another-computer", Write(levels: 1));
        // The clan is founded while the player is still signed in, so it belongs to the account
        // and not just to this computer.
        Assert.True(served.Wait(ServedGame.Requests.ClansRequestController.CreateClan("Three Leaves", "", 1, ClanType.Public, "clan_emblem_swan")).IsFounded);
        if (isSignedOut) Accounts.RemoveServiceData(ServiceType.Facebook);

        Assert.True(served.Wait(RunningGame.System.UserController.DeleteState(StatisticController.SendDeleteUserEventAsync)));
        var rows = served.ReadServers();
        // The state of this computer is deleted in both cases.
        Assert.DoesNotContain(rows, static row => row.StartsWith("states:") && row.Contains("this-computer"));
        // After signing out, the account's state and clan belong to a game that continues
        // elsewhere, so they stay. Otherwise they are deleted, too.
        Assert.Equal(isSignedOut, rows.Exists(static row => row.Contains("another-computer")));
        Assert.Equal(isSignedOut, rows.Exists(static row => row.StartsWith("clans:") && row.Contains("Three Leaves")));
    }

    [Fact]
    public void Without_a_connection_gifts_wait_until_the_player_returns_from_a_level()
    {
        using var served = new ServedGame();
        Accounts.AddServiceData(ServiceType.Facebook, Account);
        ServedGame.Disconnect();
        Assert.False(served.Wait(RunningGame.System.ServerController.CheckInternetAsync()));
        // Whether gifts can be given depends on the state on the servers, which cannot be asked
        // now, so the task stays open.
        var giving = RunningGame.System.StateConflictController.CanGive();
        served.Game.Step(60 * 200);
        Assert.False(giving.IsCompleted);
        // Entering a level is not enough to end the wait; only coming back to the world is.
        RunningGame.System.ViewManager.SwitchScene(Scene.Match3);
        served.Game.StepUntil(static () => RunningGame.System.ViewManager.CurrentScene == Scene.Match3);
        served.Game.Step(60);
        Assert.False(giving.IsCompleted);
        RunningGame.System.ViewManager.SwitchScene(Scene.World);
        // The connection is still missing, so it is the return that allows the gifts.
        Assert.True(served.Wait(giving));
    }

    /// <summary>From now on, only the test sends states. Otherwise, the game could restart or replace a state on the servers in the meantime.</summary>
    static void StopSaving(ServedGame served)
    {
        // What is still waiting must be sent before saving is switched off, or the servers would
        // lack it.
        served.SendEverything();
        UserController.DEPRECATE_SAVE_USER = true;
    }

    static string Write(int levels, Action<UserData>? change = null)
    {
        // Writing and reading the player makes an independent copy, so the changes below do not
        // touch the running game.
        var other = RecordJson.Read<UserData>(RecordJson.Write(User));
        other.MaxCompletedMatch3Level = levels;
        other.userProfile.deviceId = "another-computer";
        // Applied last, so a test can also override the level and the computer set above.
        change?.Invoke(other);
        return RecordJson.Write(other);
    }
}
