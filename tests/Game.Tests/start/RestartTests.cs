/*
 * Replaces the state of a running game by another one and checks that nothing of the old session
 * lingers. The single test first brings the game into an awkward condition, with a window open,
 * input blocked and panels hidden, then restarts with the other state and steps until the task
 * completes. Finally it changes the old state and quits, to see which one reaches the disk.
 */
using core;
using model.config;
using model.user;
using tests.views;

namespace tests.start;

public sealed class RestartTests : IDisposable
{
    readonly RunningGame _game = new RunningGame().Start();

    static ISystemController System => RunningGame.System;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Another_state_replaces_the_players()
    {
        var old = System.User;
        var other = new UserData { MaxCompletedMatch3Level = 9, version = old.version };
        // The other state comes with a foreign device id, which the restart must not adopt.
        other.userProfile.deviceId = "another computer";
        other.stars.Add(4, RewardSource.NONE);
        _game.Content["core", "Settings"] = TestView.Create("Settings");
        _game.Content["", "Loader"] = AuthoredViews.Find("Loader");
        _game.Content["core", nameof(UiPanel.PlayButtonContainer)] = TestView.Create("PlayButtonContainer");
        System.ResourceManager.Initialize();
        _game.Step();
        System.ViewManager.Show(Window.Settings);
        // A tutorial blocks this.
        System.ViewManager.SetInputEnabled(InputSource.Tutorial, false);
        System.ViewManager.ShowPanels = false;
        _game.Step(10);

        var restart = System.Restart(other);
        _game.StepUntil(() => restart.IsCompleted);
        Assert.True(restart.IsCompletedSuccessfully, _game.LogText);
        Assert.Equal((Scene.World, false), (System.ViewManager.CurrentScene, System.ViewManager.IsShowingAnyWindow));
        Assert.Equal((true, true), (System.ViewManager.IsShowing(UiPanel.PlayButtonContainer), System.ViewManager.GetInputEnabled()));
        // The old scene must be gone, not merely covered by the new one.
        Assert.Single(_game.Engine.Root.AllBelow<TestScene>());
        // The progress comes from the other state, but the device id stays that of this computer.
        Assert.Equal((old.userProfile.deviceId, 4), (System.User.userProfile.deviceId, System.User.stars.GetValue()));

        // A feature that still uses the old state must not change what is saved.
        old.stars.Add(100, RewardSource.NONE);
        _game.Quit();
        var saved = RecordJson.Read<UserData>(File.ReadAllText(Path.Combine(_game.Engine.Application.DataFolder, "qm_state.json")));
        // The 100 stars given to the old state are absent, so saving uses the new state alone.
        Assert.Equal((4, 9), (saved.stars.GetValue(), saved.MaxCompletedMatch3Level));
    }
}
