using engine.tasks;
using model.config;
using model.user;
using server;

namespace tests.server;

/// <summary>The state on the game server, and what happens when the player goes on on another computer.</summary>
[Collection(RunningGame.Name)]
public sealed class StateSyncTests : IDisposable
{
    readonly ServedGame _served = new();

    static UserData User => RunningGame.System.User;

    public void Dispose() => _served.Dispose();

    [Fact]
    public void The_game_goes_on_where_the_player_has_got_to_elsewhere()
    {
        LinkAccount();
        PlayElsewhere();
        _served.Game.Step(60 * 6);
        Save();
        _served.Game.StepUntil(static () => User.stars.GetValue() == 9);
        _served.Game.StepUntil(() => _served.Game.LogText.Contains("system restart") && !RunningGame.System.LoaderController.IsShowed);
        Assert.Equal("this-computer", User.userProfile.deviceId);
        _served.Game.StepUntil(() => File.ReadAllText(_served.StateFile).Contains("\"value\":9"));

        // Now the server holds this computer's state again.
        Assert.Equal(SaveStateEnum.Done, Upload());
    }

    [Fact]
    public void Who_has_played_on_both_computers_loses_nothing_and_is_asked()
    {
        LinkAccount();
        PlayElsewhere();
        User.stars.Add(4, RewardSource.NONE);
        _served.Game.StepUntil(() => _served.Game.LogText.Contains("There is no window FBConflict"));
        Assert.Equal(SaveStateEnum.Conflict, Upload());
        Assert.Equal(4, User.stars.GetValue());
        Assert.False(_served.Wait(RunningGame.System.StateConflictController.CanContinue(RecordJson.Write(User))));

        ServedGame.Disconnect();
        Assert.False(_served.Wait(RunningGame.System.ServerController.CheckInternetAsync()));
        Assert.True(_served.Wait(RunningGame.System.StateConflictController.CanContinue(RecordJson.Write(User))));
    }

    [Fact]
    public void A_killed_game_has_kept_what_was_reached()
    {
        User.stars.Add(7, RewardSource.NONE);
        _served.Game.StepUntil(() => File.ReadAllText(_served.StateFile).Contains("\"value\":7"));
        string copy = Directory.CreateTempSubdirectory("quillmere").FullName;
        File.Copy(_served.StateFile, Path.Combine(copy, "qm_state.json"));
        Assert.Equal(7, new StateFile(copy).Read("{}")!.stars.GetValue());
        Directory.Delete(copy, recursive: true);
    }

    [Fact]
    public void Testers_keep_states_by_name()
    {
        var store = new QARequestController(ServedGame.Requests);
        Assert.True(_served.Wait(store.SendState("rich & happy")));
        var kept = Assert.Single(_served.Wait(store.GetStates())!.states);
        Assert.Equal("rich & happy", kept.name);
        Assert.Equal("player", RecordJson.Read<UserData>(_served.Wait(store.GetState(kept.id))!).statisticData.userId);
        Assert.False(_served.Wait(store.RemoveState("")));
        Assert.True(_served.Wait(store.RemoveState(kept.id)));
        Assert.Empty(_served.Wait(store.GetStates())!.states);
    }

    void LinkAccount()
    {
        User.userProfile.ServicesData.AddServiceData(ServiceType.Google, "clover@example.org");
        Assert.Equal(SaveStateEnum.Done, Upload());
    }

    /// <summary>Another computer with the same account wins nine stars.</summary>
    void PlayElsewhere()
    {
        var other = RecordJson.Read<UserData>(RecordJson.Write(User));
        other.stars.Add(9, RewardSource.NONE);
        User.userProfile.deviceId = "another-computer";
        Assert.Equal(SaveStateEnum.Done, _served.Wait(ServedGame.Requests.SyncRequestController.SendState(RecordJson.Write(other), force: true, waiting: false)).SaveStateResult);
        User.userProfile.deviceId = "this-computer";
    }

    static void Save() => RunningGame.System.GameController.UserController.SaveUserData(sendServer: true, addDelay: true).Forget();

    SaveStateEnum Upload() =>
        _served.Wait(RunningGame.System.StateConflictController.SendState(RecordJson.Write(User), force: false, start: false, waiting: false)).SaveStateResult;
}
