/*
 * Checks that progress survives quitting, failed writes, damaged files and saves from other
 * versions of the game. Tests run one or more games over the same temporary folder and look either
 * at the state file or at what the next game loads from it. A game must be disposed before the
 * next one starts, because that is when its last changes are written and RunningGame.System
 * changes to the new game.
 */
using System.Text;
using engine.tasks;
using model.config;
using model.user;
using server;

namespace tests.core;

public sealed class SavingTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;

    string StateFile => Path.Combine(_folder, "qm_state.json");

    /// <summary>
    /// Looked up anew on each use, so after a restart it is the data of the new game.
    /// </summary>
    static UserData User => RunningGame.System.User;
    static UserController Controller => RunningGame.System.GameController.UserController;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Quitting_writes_the_newest_state_whatever_the_game_is_doing()
    {
        string id;
        using (var game = new RunningGame(_folder).Start())
        {
            id = User.statisticData.userId;
            // The open transaction and the delayed save both hold back writing; quitting must
            // overrule them.
            Controller.StartTransaction();
            User.stars.Add(5, RewardSource.NONE);
            Controller.SaveUserData(sendServer: false, addDelay: true).Forget();
            // The window is minimised, so no more frames run.
            var quitting = game.Engine.Application.Quit();
            while (!quitting.IsCompleted) game.Engine.StepPaused();
        }
        using (new RunningGame(_folder).Start())
        {
            // The same id shows that the state was loaded and not created afresh.
            Assert.Equal((5, id), (User.stars.GetValue(), User.statisticData.userId));
        }
    }

    [Fact]
    public void Changes_are_saved_automatically_and_those_of_a_transaction_together()
    {
        using var game = new RunningGame(_folder);
        // No frames run while a file is being written.
        game.Engine.Stage();
        game.Start();
        User.MaxCompletedMatch3Level = 3;
        // Saving happens during later frames, and ReadState fails without a file, so existence is
        // checked first.
        game.StepUntil(() => File.Exists(StateFile) && ReadState().MaxCompletedMatch3Level == 3);

        Controller.StartTransaction();
        User.MaxCompletedMatch3Level = 4;
        game.Step(30);
        // Thirty frames pass without a write as long as the transaction is open.
        Assert.Equal(3, ReadState().MaxCompletedMatch3Level);
        var closing = Controller.CloseTransaction();
        game.StepUntil(() => closing.IsCompleted);
        Assert.Equal(4, ReadState().MaxCompletedMatch3Level);
        // Files ending in ".new" exist only while a save is being written.
        Assert.Empty(Directory.GetFiles(_folder, "*.new"));
    }

    [Fact]
    public void An_unreadable_state_is_kept_next_to_the_new_one()
    {
        File.WriteAllText(StateFile, "{ \"stars\": ");
        using var game = new RunningGame(_folder).Start();
        // The unreadable text is kept unchanged for later inspection, while the game begins with
        // an empty state.
        Assert.Equal("{ \"stars\": ", File.ReadAllText(StateFile + ".damaged"));
        Assert.Equal(0, User.stars.GetValue());
    }

    /// <param name="damage">Replacement for a letter of the text, or the way in which the file is cut.</param>
    /// <param name="missingSums">Beginning of the lines that older games did not store with the checksums, or null if the save is from this one.</param>
    [Theory]
    [InlineData("\"value\":6", "\"value\":4")]
    [InlineData("\"value\":6", "\"value\":60")]
    [InlineData("\"value\":6", "\"value\":")]
    [InlineData("\"money\"", "\"mdney\"")]
    [InlineData("\"stars\":{", "\"stars\":\u00fb")]
    [InlineData("\"userProfile\"", null)]
    [InlineData("\"value\":6", "\"vale\":6")]
    [InlineData("\"stars\":{\"received\":6,\"value\":6},", "")]
    [InlineData("\"value\":6", "\"value\":2", "saved")]
    [InlineData("\"MaxCompletedMatch3Level\"", "\"MaxComplepedMatch3Level\"", "")]
    public void A_damaged_state_only_loses_progress_since_the_previous_save(string text, string? damage, string? missingSums = null)
    {
        using (var game = new RunningGame(_folder).Start())
        {
            // Waits for each save, so that the one with 5 stars is complete before the one with 6
            // replaces it. Without the wait both changes could end up in a single save.
            foreach (int stars in new[] { 5, 6 })
            {
                User.stars.Add(stars - User.stars.GetValue(), RewardSource.NONE);
                game.StepUntil(() => File.Exists(StateFile) && ReadState().stars.GetValue() == stars);
            }
        }
        string whole = File.ReadAllText(StateFile);
        int place = whole.IndexOf(text, StringComparison.Ordinal);
        // Null cuts the file off at the place found; an empty replacement removes the text.
        string damaged = damage == null ? whole[..place] : whole.Remove(place, text.Length).Insert(place, damage);
        File.WriteAllText(StateFile, damaged, Encoding.Latin1);
        string sums = StateFile + ".sums";
        // An empty beginning matches each line and so removes all checksums; null leaves the file
        // alone.
        if (missingSums != null) File.WriteAllLines(sums, File.ReadAllLines(sums).Where(line => !line.StartsWith(missingSums, StringComparison.Ordinal)));
        // Either 6 is recovered or 5 comes from the previous save. The damaged values 4, 60 and 2
        // lie outside the range, so accepting one of them fails the test.
        using (var game = new RunningGame(_folder).Start()) Assert.InRange(User.stars.GetValue(), 5, 6);
        Assert.Equal(damaged, File.ReadAllText(StateFile + ".damaged", Encoding.Latin1));
    }

    [Fact]
    public void Progress_saved_by_an_older_game_in_between_is_kept()
    {
        using (var game = new RunningGame(_folder).Start()) User.stars.Add(5, RewardSource.NONE);
        // It has no checksums and lacks some current names, and its text may have the same length.
        var older = ReadState();
        older.stars.Add(1, RewardSource.NONE);
        // Makes this save later than the one the checksums on disk belong to, so that their
        // mismatch is not taken for damage.
        older.saveTime++;
        File.WriteAllText(StateFile, RecordJson.Write(older).Replace("\"collectiblesData\"", "\"collectiblesDate\""));
        using (new RunningGame(_folder).Start()) Assert.Equal(6, User.stars.GetValue());
        Assert.False(File.Exists(StateFile + ".damaged"));
    }

    [Fact]
    public void Data_of_a_newer_game_does_not_count_as_damage()
    {
        var user = new UserData { MaxCompletedMatch3Level = 7, version = 2_000_000 };
        // Adds an entry under a name that this game does not know.
        File.WriteAllText(StateFile, RecordJson.Write(user).Replace("\"LivesDictionary\":{", "\"LivesDictionary\":{\"Submarine\":{\"Value\":5},"));
        using var game = new RunningGame(_folder).Start();
        Assert.Equal(7, User.MaxCompletedMatch3Level);
        Assert.False(File.Exists(StateFile + ".damaged"));
    }

    [Fact]
    public void If_saving_fails_the_player_is_warned_and_it_is_repeated()
    {
        using var game = new RunningGame(_folder);
        game.Content["", "SaveWarning"] = AuthoredViews.Find("SaveWarning");
        game.Start();
        // The first save must be finished before the obstacle is put in place, so that only the
        // next one fails.
        game.StepUntil(() => File.Exists(StateFile));
        // A folder with the same name prevents the file from being written.
        string obstacle = Directory.CreateDirectory(StateFile + ".new").FullName;
        User.stars.Add(16, RewardSource.NONE);
        game.StepUntil(() => game.Find("SaveWarning") != null);
        Directory.Delete(obstacle);
        // Nothing changes in between, so the save has to be repeated by the game itself; the
        // warning then closes.
        game.StepUntil(() => ReadState().stars.GetValue() == 16);
        game.StepUntil(() => game.Find("SaveWarning") == null);
    }

    [Fact]
    public void Test_levels_do_not_change_the_players_progress()
    {
        using var game = new RunningGame(_folder, "-TestLevel", "1").Start();
        Assert.True(RunningGame.System.IsMetaOff);
        User.MaxCompletedMatch3Level = 99;
        // Quitting normally writes the state, so the missing file shows that saving is off in a
        // test level.
        game.Quit();
        Assert.False(File.Exists(StateFile));
    }

    [Fact]
    public void Deleted_data_is_gone_for_good()
    {
        // Makes the game leave a ".damaged" file as well, which the deletion must also remove.
        File.WriteAllText(StateFile, "{ \"stars\": ");
        using (var game = new RunningGame(_folder).Start())
        {
            // The broken text has only 11 characters, so a longer file is one that the game has
            // written.
            game.StepUntil(() => File.Exists(StateFile) && new FileInfo(StateFile).Length > 100);
            UserController.DEPRECATE_SAVE_USER = true;
            UserController.ClearState();
            // A change after the deletion must not bring the state back when the game is disposed.
            User.stars.Add(5, RewardSource.NONE);
        }
        Assert.Equal(["preferences.json"], Directory.GetFiles(_folder).Select(Path.GetFileName));
        Assert.Equal("{}", File.ReadAllText(Path.Combine(_folder, "preferences.json")));
    }

    /// <summary>
    /// Reads what is on disk into a separate object, so changing it does not touch the running
    /// game. It throws if the file is missing.
    /// </summary>
    UserData ReadState() => RecordJson.Read<UserData>(File.ReadAllText(StateFile));
}
