/*
 * Checks the rules by which windows wait, replace each other, lead back and recover from failures.
 * The constructor registers test views for the windows and panels and notes each window as "+"
 * when shown and "-" when fully hidden. Tests call the ViewManager, step long enough for the
 * half-second animations, and compare the current window with the number of open ones. Hide just
 * closes a window, while Leave also goes back to the window it leads to. The last two tests look
 * at the backdrop and the pool more directly.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.ui;
using model.config;
using views;

namespace tests.views;

public sealed class WindowTests : IDisposable
{
    readonly RunningGame _game = new();
    readonly ViewManager _views;
    readonly List<string> _happened = [];

    public WindowTests()
    {
        Add(Window.Settings, Window.LevelComplete, Window.Bank, Window.RateUs, Window.LevelGoal, Window.Success);
        foreach (var panel in new[] { UiPanel.BlockingBackground, UiPanel.HardCurrencyPanel, UiPanel.Match3GoalsPanel })
            _game.Content["gui", panel.ToString()] = TestView.Create(panel.ToString());
        _game.Step();
        BaseController.SystemController.ResourceManager.Initialize();
        _views = BaseController.SystemController.ViewManager;
        _views.WindowFullHidden += window => _happened.Add($"-{window}");
        _views.WindowShown += window => _happened.Add($"+{window}");
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Waiting_windows_open_one_by_one_with_the_lowest_value_first()
    {
        // Opens at once, since no other window is open. The ones after it have to wait.
        Show(Window.Settings);
        Show(Window.RateUs);
        Show(Window.LevelComplete, "first");
        Show(Window.Bank);
        // LevelComplete is already waiting, so this request is dropped, and the window appears
        // once, with "first".
        Show(Window.LevelComplete, "second");
        Assert.Equal((Window.Settings, 1), (_views.GetCurrentWindow(), CountOpen()));
        // RateUs was requested before LevelComplete and Bank but comes last, because waiting
        // windows are ordered by enum value and not by request.
        foreach (var (window, argument) in new[] { (Window.Settings, null), (Window.LevelComplete, "first"), (Window.Bank, null), (Window.RateUs, null) })
        {
            _game.Step(60);
            Assert.Equal((window, argument), (_views.GetCurrentWindow(), _views.Get<TestView>(window)!.Argument));
            _views.Hide(window);
            // Hiding a window twice must neither add a second "-" entry nor close the window that
            // comes next.
            _views.Hide(window);
        }
        _game.Step(60);
        Assert.False(_views.IsShowingAnyWindow);
        Assert.Equal("+Settings -Settings +LevelComplete -LevelComplete +Bank -Bank +RateUs -RateUs", Happened);
    }

    [Fact]
    public void A_window_can_replace_another_one_or_itself()
    {
        Show(Window.Settings);
        _game.Step(60);
        // Naming the open window as the one to hide lets this one replace it at once and not wait.
        Show(Window.RateUs, withHide: Window.Settings);
        _game.Step(60);
        Assert.Equal((Window.RateUs, 1), (_views.GetCurrentWindow(), CountOpen()));

        // The window is already open, so this request has no effect. Only the next one, which
        // names the window itself as the one to hide, opens it anew with another argument.
        Show(Window.RateUs, "refused");
        Show(Window.RateUs, "again", withHide: Window.RateUs);
        _game.Step(60);
        Assert.Equal("again", _views.Get<TestView>(Window.RateUs)!.Argument);

        Show(Window.Bank);
        // The bank is still waiting behind RateUs. Replacing it takes it out of the queue, so
        // after Success nothing is left to open.
        Show(Window.Success, withHide: Window.Bank);
        _views.HideActiveWindow();
        _game.Step(60);
        Assert.Equal(Window.Success, _views.GetCurrentWindow());
        _views.HideActiveWindow();
        _game.Step(60);
        Assert.False(_views.IsShowingAnyWindow);
    }

    /// <summary>The settings lead to the bank, and the purchase replaces it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_player_returns_to_the_hidden_window_unless_it_is_outdated(bool hasEnded)
    {
        Show(Window.Settings, "page 3");
        // The reference is kept because Settings is hidden when HasEnded changes, and the decision
        // to return to it depends on this view.
        var settings = _views.Get<TestView>(Window.Settings)!;
        _views.Show(Window.Bank, withHide: Window.Settings, leadsTo: Window.Settings);
        _game.Step(60);
        // The bank was to lead back to Settings. Success replaces the bank and takes over that way
        // back, although it names no window itself.
        Show(Window.Success, withHide: Window.Bank);
        _game.Step(60);
        // Settings counts as visited while it is hidden, because the player will return to it. The
        // bank does not, since nothing leads back there.
        Assert.Equal((Window.Success, true, false), (_views.GetCurrentWindow(), _views.IsVisited(Window.Settings), _views.IsVisited(Window.Bank)));
        settings.HasEnded = hasEnded;
        _views.Leave(Window.Success);
        _game.Step(60);
        // If the window has not ended, it comes back with its old argument. If it has, nothing
        // opens in its place.
        Assert.Equal(hasEnded ? null : "page 3", _views.Get<TestView>(Window.Settings)?.Argument);
        Assert.Equal(hasEnded ? 0 : 1, CountOpen());
        // In the outdated case Settings is not open at all, and leaving it must be harmless.
        _views.Leave(Window.Settings);
        _game.Step(60);
        Assert.False(_views.IsVisited(Window.Settings));
    }

    /// <param name="next">How the opener of the bank, which leads back to the settings, continues later.</param>
    [Theory]
    [InlineData("not at all", Window.Settings)]
    [InlineData("with a window", Window.Settings)]
    [InlineData("with a level", Window.Empty)]
    public void The_player_returns_after_the_opener_has_continued_but_not_from_elsewhere(string next, Window expected)
    {
        Show(Window.Settings);
        _views.Show(Window.Bank, withHide: Window.Settings, leadsTo: Window.Settings);
        _game.Step(60);
        // Closes the bank without going back yet, so that its opener can continue first. The way
        // back is remembered until Return is called.
        _views.LeaveToOpener(Window.Bank);
        _game.Step(60);
        // An event does not end while the player is still going to return to its window.
        Assert.Equal((0, true), (CountOpen(), _views.IsVisited(Window.Settings)));
        if (next == "with a window") Show(Window.RateUs);
        // Entering a level clears the queue and the remembered way back with it, so Return then
        // opens nothing.
        if (next == "with a level") _views.ClearWindowsQueue();
        _views.Return();
        _game.Step(60);
        if (next == "with a window")
        {
            // RateUs was opened in between, so Return neither replaces it nor puts Settings in the
            // queue. Settings follows when RateUs is left.
            Assert.Equal((Window.RateUs, false), (_views.GetCurrentWindow(), _views.IsWindowWaiting));
            _views.Leave(Window.RateUs);
            _game.Step(60);
        }
        Assert.Equal((expected, false), (_views.GetCurrentWindow(), _views.IsWindowWaiting));
        _views.Leave(Window.Settings);
        _game.Step(60);
        Assert.False(_views.IsVisited(Window.Settings));
    }

    [Fact]
    public void A_window_opened_by_code_that_waits_for_another_one_to_close_leads_back_in_its_place()
    {
        Show(Window.Settings);
        _views.Show(Window.Bank, withHide: Window.Settings, leadsTo: Window.Settings);
        _game.Step(60);
        var closed = new TaskCompletionSource();
        // The event comes again for later windows, and TrySetResult ignores those, where SetResult
        // would throw.
        _views.WindowHidden += _ => closed.TrySetResult();
        var opener = Continue();
        _views.Leave(Window.Bank);
        // The waiting code has to continue inside the event, before Leave returns. RateUs is thus
        // requested before the return to Settings is settled, and takes its place.
        Assert.True(opener.IsCompletedSuccessfully);
        _game.Step(60);
        Assert.Equal((Window.RateUs, false), (_views.GetCurrentWindow(), _views.IsWindowWaiting));
        _views.Leave(Window.RateUs);
        _game.Step(60);
        Assert.Equal(Window.Settings, _views.GetCurrentWindow());

        async Task Continue()
        {
            await closed.Task;
            Show(Window.RateUs);
        }
    }

    [Fact]
    public void An_outdated_window_closes_by_itself_and_the_next_one_opens()
    {
        Show(Window.Settings);
        Show(Window.RateUs);
        // Nobody hides Settings here. The change has to be noticed while the game steps.
        _views.Get<TestView>(Window.Settings)!.HasEnded = true;
        _game.Step(60);
        Assert.Equal((Window.RateUs, 1), (_views.GetCurrentWindow(), CountOpen()));
    }

    [Theory]
    [InlineData("argument")]
    [InlineData("hide")]
    [InlineData("animation")]
    [InlineData("nowhere to be found")]
    public void A_failing_window_blocks_nothing(string failure)
    {
        // In the last case the view is not registered, so the window cannot even be created.
        if (failure != "nowhere to be found") _game.Content["gui", "FBConflict"] = TestView.Create("FBConflict", failure);
        BaseController.SystemController.ResourceManager.Initialize();
        Show(Window.Settings);
        // Waits behind Settings, so the failure happens while the queue moves on and not inside
        // this call.
        Show(Window.FBConflict);
        Show(Window.RateUs);
        _views.Hide(Window.Settings);
        _game.Step(90);
        // Depending on the moment of failure, the window may be open now. With "hide" it opens
        // normally and fails only when this call closes it.
        if (_views.IsShowing(Window.FBConflict)) _views.Hide(Window.FBConflict);
        _game.Step(90);
        Assert.Equal((Window.RateUs, 1), (_views.GetCurrentWindow(), CountOpen()));
        // The failure is not passed on to the caller, but it has to leave a trace in the log.
        Assert.Contains("FBConflict", _game.LogText);
    }

    [Fact]
    public void A_window_whose_opening_is_cancelled_is_still_open()
    {
        _game.Content["gui", "FBConflict"] = TestView.Create("FBConflict", "cancellation");
        BaseController.SystemController.ResourceManager.Initialize();
        Show(Window.FBConflict);
        _game.Step(90);
        // Unlike a failure, a cancellation leaves the window open, and it is reported as shown.
        Assert.Equal(["+FBConflict"], _happened);
        Assert.True(_views.IsShowing(Window.FBConflict));
    }

    [Fact]
    public void A_window_destroyed_by_others_makes_room_when_it_is_hidden()
    {
        Show(Window.Settings);
        Show(Window.RateUs);
        _views.Get<TestView>(Window.Settings)!.Node.Destroy();
        // The destroyed window still holds its place after this step. RateUs opens only with the
        // call to Hide, and then without another frame.
        _game.Step();
        _views.Hide(Window.Settings);
        Assert.Equal(Window.RateUs, _views.GetCurrentWindow());
    }

    [Fact]
    public void A_window_takes_taps_half_a_second_after_it_began_to_open_unless_it_is_busy_or_closing()
    {
        Show(Window.Settings);
        var settings = _views.Get<TestView>(Window.Settings)!;
        // Twenty frames are a third of a second, before the limit. Forty are two thirds, after it.
        _game.Step(20);
        Assert.False(settings.IsInteractable);
        _game.Step(20);
        Assert.True(settings.IsInteractable);
        // Marks the view as busy, which takes the taps away although it is fully open.
        settings.LocalLock = true;
        _game.Step(40);
        Assert.False(settings.IsInteractable);

        Show(Window.Bank, withHide: Window.Settings);
        _game.Step(50);
        var bank = _views.Get<TestView>(Window.Bank)!;
        _views.Hide(Window.Bank);
        // Twenty frames into the half second of hiding, the view still exists but must no longer
        // react.
        _game.Step(20);
        Assert.False(bank.IsInteractable || bank.UiActive());
    }

    [Fact]
    public void The_backdrop_stays_while_an_open_window_needs_it()
    {
        Show(Window.Bank);
        Assert.True(_views.IsShowing(UiPanel.BlockingBackground) && _views.IsShowing(UiPanel.HardCurrencyPanel));
        // Opens beside the bank and does not wait for it to close.
        _views.Show(Window.Settings, forceOpen: true);
        Show(Window.LevelGoal);
        _views.Hide(Window.Bank);
        _game.Step(90);
        // Settings and LevelGoal are open now. The backdrop stays for Settings, but the currency
        // panel was needed only by the bank and goes.
        Assert.Equal((Window.Settings, 2), (_views.GetCurrentWindow(), CountOpen()));
        Assert.True(_views.IsShowing(UiPanel.BlockingBackground));
        Assert.False(_views.IsShowing(UiPanel.HardCurrencyPanel));
        _views.Hide(Window.Settings);
        _game.Step(90);
        Assert.False(_views.IsShowing(UiPanel.BlockingBackground));
        // LevelGoal is still open without the backdrop, so it is not a window that needs one.
        Assert.True(_views.IsShowing(Window.LevelGoal));
    }

    [Fact]
    public void The_backdrop_covers_all_but_a_highlighted_window_until_that_has_gone()
    {
        // The content holds only a TestView under this name, so the authored view is cloned to
        // test the real controller.
        var backdrop = AuthoredViews.Find(nameof(UiPanel.BlockingBackground)).Clone(_views.Canvas).Require<BlockingBackgroundController>();
        Show(Window.Bank);
        _views.Show(Window.Settings, forceOpen: true);
        var bank = _views.Get<TestView>(Window.Bank)!;
        backdrop.HighlightUIController(bank);
        // Later children are drawn on top: the backdrop covers Settings, and the bank lies above
        // the backdrop.
        Assert.Equal([_views.Get<TestView>(Window.Settings)!.Node, backdrop.Node, bank.Node], bank.Node.Parent!.Children.TakeLast(3));
        // While it highlights a window, the backdrop gives up its own canvas so that its place
        // among its siblings counts, and it fills the whole canvas.
        Assert.Equal((false, _views.Canvas.Size), (backdrop.Node.Require<Canvas>().Enabled, backdrop.Node.Size));
        _views.Hide(Window.Bank);
        _game.Step(60);
        Assert.True(backdrop.Node.Require<Canvas>().Enabled);
    }

    /// <param name="id">The second one has the same number as the first.</param>
    [Theory]
    [InlineData(Window.Settings, true)]
    [InlineData((UiPanel)Window.Settings, false)]
    public void Only_poolable_windows_are_kept_and_shown_again(Enum id, bool isKept)
    {
        // The pool keeps only Window.Settings. Boxed values of different enum types are not equal
        // even if their numbers are, so the UiPanel must not be mistaken for it.
        var (pool, place) = (new UIPool(_views.Canvas, Window.Settings), new Node("place", _game.Engine.Root));
        var template = TestView.Create("template").Require<TestView>();
        var views = new List<BaseUIController>();
        foreach (string argument in new[] { "first", "second" })
        {
            var view = (TestView)pool.GetFromPool(template, id, place);
            view.Show(argument).Forget();
            _game.Step(60);
            // In the second pass a kept view is used again, so it must have the new argument and
            // be active and interactable after having been hidden.
            Assert.Equal((argument, true, true, place), (view.Argument, view.UiActive(), view.IsInteractable, view.Node.Parent));
            view.Hide().Forget();
            _game.Step(60);
            pool.ReturnToPool(view, id);
            _game.Step();
            // Checked one step after the return, when a view that is not kept must be gone.
            Assert.Equal(isKept, view.Exists);
            views.Add(view);
        }
        Assert.Equal(isKept, views[0] == views[1]);
    }

    string Happened => string.Join(' ', _happened);

    int CountOpen() => Enum.GetValues<Window>().Count(_views.IsShowing);

    /// <summary>
    /// Covers the common case. Tests that need a way back or a forced opening call the ViewManager
    /// themselves.
    /// </summary>
    void Show(Window window, string? argument = null, Window withHide = Window.Empty) =>
        _views.Show<TestView, string>(window, argument, withHide: withHide);

    void Add(params Window[] windows)
    {
        foreach (var window in windows) _game.Content["gui", window.ToString()] = TestView.Create(window.ToString());
    }
}
