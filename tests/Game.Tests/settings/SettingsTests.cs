/*
 * Taps through the settings windows of a running game and checks what ends up in the user data.
 * Start builds a game on a temporary folder with its own state file, views, languages and
 * pictures; Open, Tap and Type feed it input and step frames until the windows have settled. The
 * folder outlives a single game, so disposing _game and calling Start again shows what was saved.
 */
using System.Text;
using engine.draw;
using engine.input;
using engine.text;
using engine.ui.controls;
using match3.model;
using model.config;
using model.user;
using profile;
using settings;
using views;

namespace tests.settings;

/// <summary>The settings, used through the interface.</summary>
public sealed class SettingsTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;
    RunningGame _game;

    /// <summary>
    /// xUnit creates an instance for each test, so each has a folder and a game of its own.
    /// </summary>
    public SettingsTests() => _game = Start();

    static UserData User => RunningGame.System.User;
    static ViewManager Views => RunningGame.System.ViewManager;

    public void Dispose()
    {
        // The game goes first, so that it no longer uses the folder when that is deleted.
        _game.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void Sounds_and_language_are_kept()
    {
        Open(Window.Settings);
        // Opening the window must not count as a change of the music setting.
        Assert.DoesNotContain("settings music", _game.LogText);
        // No computer can vibrate.
        Assert.Null(_game.Find("vibration"));
        foreach (string toggle in new[] { "music", "notifications" }) _game.Tap(_game.Find(toggle)!.Find("toggle")!.Position);
        Tap("languageButton");
        var german = _game.Engine.Root.AllBelow<LanguageButtonPresenter>().Single(static button => button.Language.Code == "de");
        _game.Tap(german.Node.Position);
        Tap("closeButton");
        Assert.Equal("DE", _game.Find("languageName")!.Require<Label>().Text);

        // The old game has to end before another one opens the same folder. Start finds the state
        // file there and leaves it alone, so the new game loads the saved choices.
        _game.Dispose();
        _game = Start();
        // New players get no notifications until they agree.
        Assert.Equal((false, true, true), (User.isActiveMusic, User.isActiveSFX, User.notificationIsActive));
        Assert.Equal("German", RunningGame.System.LocaleController.CurrentLanguage);
    }

    [Fact]
    public void A_name_has_at_most_eight_characters_and_no_symbols()
    {
        Open(Window.Settings);
        Tap("profileNameButton");
        var field = _game.Engine.Root.GetBelow<TextField>()!;
        Assert.Equal("Clover", field.Text);
        _game.Tap(field.Node.Position);
        field.Editor.SelectAll();
        // Replaces the selected "Clover". The characters <, >, @, { and the emoji are dropped, and
        // b, J, ö, -, 1, space, 2 and 3 make eight, so 456 no longer fits.
        Type("<b>J@ö{-1 😀23456");
        Assert.Equal("bJö-1 23", field.Text);
        Tap("okButton");
        Assert.Equal(("bJö-1 23", true), (User.userProfile.userName, Views.IsShowing(Window.Settings)));
        Assert.Equal("bJö-1 23", _game.Find("nameField")!.GetBelow<Label>()!.Text);

        Tap("profileNameButton");
        field = _game.Engine.Root.GetBelow<TextField>()!;
        // Spaces alone are no name: okButton empties the field and keeps the window open. Further
        // down, closeButton discards "lost".
        field.Text = "  ";
        Tap("okButton");
        Assert.Equal(("", true), (field.Text, Views.IsShowing(Window.InputWindow)));
        field.Text = "lost";
        Tap("closeButton");
        Assert.Equal("bJö-1 23", User.userProfile.userName);
    }

    [Fact]
    public void Only_open_pictures_can_be_chosen()
    {
        Open(Window.Settings);
        Tap("profileButton");
        var pictures = _game.Engine.Root.AllBelow<UserProfileIconPresenter>();
        Assert.Equal([true, true, false], pictures.Select(static picture => picture.IsOpen));
        _game.Tap(pictures[1].Node.Position);
        // The lion is locked, so this tap leaves the owl chosen. The profile keeps the fox until
        // selectButton is tapped.
        _game.Tap(pictures[2].Node.Position);
        Assert.Equal("fox", User.userProfile.userImage);
        Tap("selectButton");
        Assert.Equal(("owl", true), (User.userProfile.userImage, Views.IsShowing(Window.Settings)));
    }

    [Fact]
    public void Deleted_data_stays_deleted()
    {
        User.stars.Add(3, RewardSource.NONE);
        _game.StepUntil(() => File.Exists(StateFile));
        Open(Window.DeletePlayerData);
        Tap("yesButton");
        // Another change after the deletion must not bring the file back by the time the game
        // quits.
        User.stars.Add(3, RewardSource.NONE);
        _game.StepUntil(() => _game.Engine.Application.HasQuit);
        Assert.False(File.Exists(StateFile));
    }

    string StateFile => Path.Combine(_folder, "qm_state.json");

    RunningGame Start()
    {
        // Written only if missing; otherwise a second start would overwrite what the first game
        // saved.
        if (!File.Exists(StateFile))
            File.WriteAllText(StateFile, RecordJson.Write(new UserData
            {
                MaxCompletedMatch3Level = 1, version = 1_000_000, isActiveMusic = true, isActiveSFX = true,
                completedTutorials = ["change_name", "change_avatar_new"],
                userProfile = { userName = "Clover", userImage = "fox" }, statisticData = { userId = "player" },
            }));
        var game = new RunningGame(_folder);
        // The font has <, >, @ and {, so their absence from a name comes from the rule for names
        // and not from a missing glyph.
        game.Engine.Texts.Add(new Font("<b>J@ö{-123456 ".Select(static letter => KeyValuePair.Create(new Rune(letter), default(Glyph))))
        {
            Name = "Body", Texture = Texture.White, Ascent = 0.9f, Descent = 0.2f, LineHeight = 1.2f, CapHeight = 0.7f, FieldRange = 0.1f,
        });
        foreach (var (name, view) in AuthoredViews.FindAll("settings")) game.Content["gui", name] = view;
        foreach (string code in new[] { "en", "de" })
            game.Content["configs", code] = RecordCodec.Write(
                new LanguageSource { Dictionary = { ["term"] = new TermData { Term = "term", Languages = [code] } } });
        game.Content["configs", "languages"] = """[{ "Code": "en", "Name": "English" }, { "Code": "de", "Name": "German" }]""";
        game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new Match3Levels { Quantity = 1 },
            NotificationModel = new NotificationModel { settings = new NotificationSettings { isActive = true } },
            ProfileModel = new ProfileModel
            {
                Icons = [new() { IconId = "fox", Open = true }, new() { IconId = "owl", Open = true }, new() { IconId = "lion" }],
            },
        });
        return game.Start();
    }

    void Open(Window window)
    {
        Views.Show(window);
        _game.Step(90);
    }

    /// <summary>Taps, and gives the windows time to change.</summary>
    void Tap(string name)
    {
        _game.Tap(name);
        _game.Step(120);
    }

    void Type(string text)
    {
        // Text goes to the field that has the focus, which is why the field is tapped first.
        _game.Engine.Input.Report(new InputEvent(InputKind.Text, Text: text));
        _game.Step(2);
    }
}
