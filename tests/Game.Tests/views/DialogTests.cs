/*
 * Uses the game's dialogs as a player would, in a running game without real assets. The
 * constructor puts the authored views, a plain test view for Settings and a one-term language into
 * the content, starts the game and then takes its ViewManager. A test opens a dialog with its
 * argument, advances frames with Step so that animations can run, taps nodes by name, and checks
 * the current window, the texts and the callbacks. The last test calls TextTagsSetter directly and
 * opens no window.
 */
using content;
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using model.user;
using views;
using views.dialogs;
using views.texts;

namespace tests.views;

/// <summary>The game's own dialogs, used through the interface.</summary>
public sealed class DialogTests : IDisposable
{
    readonly RunningGame _game = new();
    readonly ViewManager _views;
    /// <summary>
    /// Counts the callbacks that ran. xUnit creates a new instance for each test case, so it starts
    /// at zero there, but it adds up over the passes of a loop inside one test.
    /// </summary>
    int _done;

    public DialogTests()
    {
        string[] views =
        [
            "Success", "NoInternet", "BasicAcceptWindow", "PrintConfirmWindow", "TapToContinue", "PackLoaderWin", "AssetsLoader", "BlockingBackground",
        ];
        foreach (string view in views) _game.Content["gui", view] = AuthoredViews.Find(view);
        // A TestView takes a string and keeps it as Argument, so a test can tell whether the
        // window came back with its "page 3".
        _game.Content["gui", "Settings"] = TestView.Create("Settings");
        _game.Content["configs", "en"] = RecordCodec.Write(
            new LanguageSource { Dictionary = new() { ["General_DecimalSign"] = new TermData { Languages = ["."] } } });
        _game.Start();
        _views = RunningGame.System.ViewManager;
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Declining_returns_to_the_previous_window_and_accepting_does_not()
    {
        // Both passes share this argument, but only the yes button has a callback, so the final
        // count must be 1 and not 2.
        var question = new BasicSaleAcceptWindowArgs { OnYesTap = () => _done++, MainText = "Really?" };
        foreach (var (button, next) in new[] { ("noButton", Window.Settings), ("yesButton", Window.Empty) })
        {
            _views.Show<TestView, string>(Window.Settings, "page 3");
            // Settings makes way for the question and is also named as the window to return to.
            // The second pass starts with Settings still open, because declining in the first has
            // just brought it back.
            _views.Show<BasicAcceptWindowController, BasicSaleAcceptWindowArgs>(
                Window.BasicAcceptWindow, question, withHide: Window.Settings, leadsTo: Window.Settings);
            _game.Step(90);
            Assert.Equal("Really?", _game.Find("BasicAcceptWindow")!.Find("text")!.Get<Label>()!.Text);
            _game.Tap(button);
            _game.Step(90);
            Assert.Equal(next, _views.GetCurrentWindow());
        }
        Assert.Equal(1, _done);
    }

    [Fact]
    public void Irreversible_actions_require_a_confirmation_word()
    {
        _views.Show<PrintConfirmWindowController, PrintConfirmWindowModel>(
            UiPanel.PrintConfirmWindow, new PrintConfirmWindowModel { AcceptWord = "Delete", OnOK = () => _done++ });
        _game.Step(60);
        var field = _game.Engine.Root.GetBelow<TextField>()!;
        // These entries are an empty word, the right word with a space after it, and the word
        // without its last letter. None may run OnOK, so spaces count in the comparison. The
        // dialog has to stay open, as the same field is used again below.
        foreach (string text in new[] { "", "delete ", "delet" })
        {
            field.Text = text;
            _game.Tap("okButton");
        }
        Assert.Equal(0, _done);
        // Differs from "Delete" only in case, which is ignored.
        field.Text = "DELETE";
        _game.Tap("okButton");
        _game.Step(60);
        Assert.Equal((1, false), (_done, _views.IsShowing(UiPanel.PrintConfirmWindow)));
    }

    [Fact]
    public void A_window_comes_back_after_the_connection_has()
    {
        _views.Show<TestView, string>(Window.Settings, "page 3");
        _views.Get<TestView>(Window.Settings)!.ShowNoInternet();
        _game.Step(90);
        Assert.Equal(Window.NoInternet, _views.GetCurrentWindow());
        _game.Tap("retryButton");
        _game.Step(90);
        // The argument must survive the interruption, so the window returns as it was opened and
        // not empty.
        Assert.Equal("page 3", _views.Get<TestView>(Window.Settings)?.Argument);
        Assert.False(_views.IsShowing(Window.NoInternet));
    }

    [Fact]
    public void A_retry_runs_its_action_once_and_giving_up_never_does()
    {
        // Retrying comes first and raises the count to 1. Closing must then leave it there, while
        // both buttons have to close the window.
        foreach (string button in new[] { "retryButton", "closeButton" })
        {
            _views.Show<NoInternetWindowController, NoInternetWindowParameter>(Window.NoInternet, new NoInternetWindowParameter { Action = () => _done++ });
            _game.Step(60);
            _game.Tap(button);
            _game.Step(60);
            Assert.False(_views.IsShowingAnyWindow);
        }
        Assert.Equal(1, _done);
    }

    [Fact]
    public void New_texts_do_not_replace_what_a_window_has_filled_in()
    {
        // The Label has to be on the node for Localize to fill. The term is there as soon as the
        // node is below the canvas, without a step.
        var text = new Node("text").With(new Label()).With(new Localize { Term = "General_DecimalSign" });
        text.SetParent(_views.Canvas);
        var label = text.Require<Label>();
        Assert.Equal(".", label.Text);
        // The label now differs from what Localize wrote, so a change of language must leave it
        // alone.
        label.Text = "3.5 times";
        RunningGame.System.LocaleController.CurrentLanguage = "another";
        Assert.Equal("3.5 times", label.Text);
    }

    [Fact]
    public void The_game_continues_at_the_first_tap_after_the_text_has_appeared()
    {
        // The window hands its own hiding to this function and waits for the task it gets back.
        // Returning the same task adds no further wait.
        _views.Show<TapToContinueWindowController, Func<Task, Task>>(Window.TapToContinue, hiding =>
        {
            _done++;
            return hiding;
        });
        // Ten frames are too few for the text to have appeared, so this tap is ignored. After
        // sixty more the first tap counts, and the one right behind it must not count again.
        _game.Step(10);
        _game.Tap("text");
        Assert.Equal(0, _done);
        _game.Step(60);
        _game.Tap("text");
        _game.Tap("text");
        Assert.Equal(1, _done);
    }

    /// <param name="window">The second one is missing.</param>
    [Theory]
    [InlineData(Window.Settings, Window.Settings)]
    [InlineData(Window.CollectiblesWindow, Window.Empty)]
    public void A_window_opens_when_its_content_is_loaded_and_a_missing_one_blocks_nothing(Window window, Window expected)
    {
        _game.Content["vfx", "spark"] = "a spark";
        RunningGame.System.ResourceManager.Initialize();
        // Keeps the load unfinished until Finish is called, so that the loader window can be seen
        // while it waits.
        _game.Content.IsSlow = true;
        PackLoaderWinController.ShowWin(RunningGame.System, window, ResourceGroup.vfx);
        _game.Step(60);
        Assert.Equal(Window.PackLoaderWin, _views.GetCurrentWindow());
        _game.Content.Loads.Find(static load => load.Name == "vfx")!.Finish();
        // Loads that start from here on, such as those for the window to open, are not held back.
        _game.Content.IsSlow = false;
        _game.Step(90);
        // CollectiblesWindow was never put into the content, so no window follows, yet the loader
        // window has to go in both cases.
        Assert.Equal((expected, false), (_views.GetCurrentWindow(), _views.IsShowing(Window.PackLoaderWin)));
    }

    [Fact]
    public void A_download_reports_its_progress_and_its_end()
    {
        var download = new TestDownload { Megabytes = 12.345f };
        ((SystemController)RunningGame.System).ExpansionController = download;
        // Stays null until the callback runs, which keeps "not reported yet" apart from "reported
        // as incomplete".
        bool? isComplete = null;
        _views.Show<AssetsLoaderPanelController, AssetsLoaderPanelControllerParams>(
            Window.AssetsLoader, new AssetsLoaderPanelControllerParams([ResourceGroup.vfx], (_, all) => isComplete = all, false));
        _game.Step(60);
        Assert.Equal("12.35 / 40.00 MB", ReadProgress());
        // Another program fills the disk for a while. The game checks that every five seconds.
        download.Missing = 1e12f;
        // At 60 frames a second, 310 frames are a little more than five seconds, so one check of
        // the space falls within them.
        _game.Step(310);
        Assert.Equal(ScriptLocalization.NotEnoughSpaceWindow_DownloadPaused, ReadProgress());
        (download.Megabytes, download.Missing) = (40, 0);
        _game.Step(310);
        Assert.Equal(1, _game.Engine.Root.GetBelow<Slider>()!.Value);
        _game.Tap("okButton");
        _game.Step(60);
        Assert.Equal((true, false), (isComplete, _views.IsShowingAnyWindow));

        string? ReadProgress() => _game.Find("progressText")?.Get<Label>()!.Text;
    }

    [Fact]
    public void Marked_words_and_the_players_name_stand_out_and_nothing_in_a_name_is_a_tag()
    {
        const string open = "<font=\"Title\" material=\"DarkGreen\">", close = "</font>";
        // The name holds both a tag and a placeholder, the two things that could be taken for
        // markup.
        var user = new UserData { userProfile = { userName = "<b>{0}" } };
        // The pair {0} and {1} becomes the opening and closing tag around the 3. [0] becomes the
        // name between the same tags, with its "<b>" made literal and its own "{0}" left as typed.
        Assert.Equal($"Take {open}3{close}, {open}{RichText.Literal("<b>")}{{0}}{close}!", TextTagsSetter.FindTags("Take {0}3{1}, [0]!", user));
        // Only {0} and {1} are replaced. {2} has to survive for a later formatting step.
        Assert.Equal("a {2} <nobr><font=\"Title\" material=\"Red\">b</font></nobr>",
            TextTagsSetter.GetFormattedMaterialText("a {2} {0}b{1}", MaterialNames.MaterialRed));
    }

    sealed class TestDownload : IExpansionController
    {
        public float Megabytes { get; set; }
        public float Missing { get; set; }

        /// <summary>
        /// Each call creates a new status, but its function reads Megabytes when asked, so a status
        /// handed out earlier also follows the test's changes.
        /// </summary>
        RemotePacksStatus Status => new([ResourceGroup.vfx], 40, () => Megabytes);

        public bool IsPackDownloaded(ResourceGroup group) => true;
        public RemotePacksStatus DownloadsPacks(IReadOnlyList<ResourceGroup> packs) => Status;
        public RemotePacksStatus GetAllDownloadInProgress() => Status;
        /// <summary>
        /// Whatever the packs are, the answer is Missing. The test raises it to 1e12 to exceed the
        /// free space and sets it to 0 to let the download go on.
        /// </summary>
        public float GetPacksSizeToLoad(IReadOnlyList<ResourceGroup> packs) => Missing;

        public void DeletePacksCache(IEnumerable<ResourceGroup> packs)
        {
        }
    }
}
