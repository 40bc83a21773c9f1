/*
 * Checks when players are asked for a name and a picture, and that the name is settled once. Tests
 * that need a certain past write a saved state into a temporary folder before they create the game
 * on it. The results are read from the log, the user data and the task that AskForName returns.
 */
using core;
using model.config;
using model.user;
using profile;

namespace tests.profile;

public sealed class ProfileQuestionsTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [InlineData(4, true)]
    [InlineData(5, false)]
    public void Players_are_asked_for_a_name_at_one_level_and_for_a_picture_at_another(int level, bool isAsked)
    {
        // The saved player has completed level 4, so a threshold of 4 is reached and one of 5 is
        // not.
        File.WriteAllText(Path.Combine(_folder, "qm_state.json"), RecordJson.Write(new UserData { version = 1_000_000, MaxCompletedMatch3Level = 4 }));
        using var game = new RunningGame(_folder);
        game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new() { Quantity = 1 }, PlayerFormModel = new PlayerFormModel { AutoshowProfileTutorials = level },
        });
        game.Start();
        game.Step(60);
        Assert.Equal((isAsked, false), (Asks(Window.InputWindow), Asks(Window.FBProfile)));

        // The picture is requested after the name tutorial is done, and again at the start of a
        // scene, hence the reload.
        RunningGame.System.User.completedTutorials.Add("change_name");
        var returning = RunningGame.System.ViewManager.ReloadScene();
        game.StepUntil(() => returning.IsCompleted);
        game.Step(60);
        Assert.Equal(isAsked, Asks(Window.FBProfile));

        // Searches the log for the request, so these windows need no views here.
        bool Asks(Window window) => game.HasLogged($"Request to show win: {window}");
    }

    [Fact]
    public void Players_choose_a_name_once_before_a_clan_sees_it()
    {
        using var game = new RunningGame();
        game.Content["gui", nameof(Window.InputWindow)] = AuthoredViews.Find(nameof(Window.InputWindow));
        game.Start();
        RunningGame.System.User.userProfile.userName = "Clover";
        var profile = Features.Get<ProfileController>();
        var asking = profile.AskForName();
        game.Step(120);
        Assert.False(asking.IsCompleted);
        game.Tap("okButton");
        game.StepUntil(() => asking.IsCompleted);
        Assert.True(RunningGame.System.User.userProfile.profileSetup);
        // With the profile set up, a second request completes at once and waits for no tap.
        Assert.True(profile.AskForName().IsCompleted);
    }

    [Fact]
    public void Players_who_left_the_form_without_a_name_get_one_at_the_next_start()
    {
        // The form was shown but no name was stored, so the start itself must fill in the default
        // name.
        var left = new UserData { version = 1_000_000, playerFormData = new PlayerFormData { FormShown = true } };
        File.WriteAllText(Path.Combine(_folder, "qm_state.json"), RecordJson.Write(left));
        using var game = new RunningGame(_folder).Start();
        Assert.Equal(UserProfile.DEFAULT_USER_NAME, RunningGame.System.User.userProfile.userName);
        Assert.True(Features.Get<ProfileController>().AskForName().IsCompleted);
    }
}
