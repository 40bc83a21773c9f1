/*
 * Hosts the clan tabs and keeps them in step with the player's membership. UpdateTabs is the
 * centre: it destroys the old tabs, derives _inClan and _shownClan from the user data, clones the
 * matching templates and opens one. OpenTab switches between them and locks the buttons until the
 * tab's content is shown. After the window appears, a loop compares the membership with
 * _shownClan, then rebuilds the tabs or leaves. The coin panel follows _inClan and is shown only
 * outside a clan. Work that continues after an await checks UiActive first, because the window may
 * have closed meanwhile.
 */
using clans.tabs;
using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using shop;
using tutorial;
using views;
using views.kit.bubbles;

namespace clans;

/// <summary>The window of the clans, with everything about them on its tabs. The tabs depend on whether the player is in a clan.</summary>
public sealed class ClansWindowController : BaseUIController<ClansWindowControllerParam>, ITutorialWindowTarget, ITutorialActionWindow
{
    const string Statistic = "clans_main";

    /// <summary>Seconds between checks whether others have changed the player's membership.</summary>
    const float CheckTime = 10;

    /// <summary>
    /// Filled in the order in which the tabs are created. That order matters, because OpenTab falls
    /// back to the entry at index 0.
    /// </summary>
    readonly OrderedDictionary<ClanWindowTabs, (ClansTabController View, ClanTabButtonController Button)> _tabs = [];
    [Bound] Button _closeButton, _infoButton, _emblemButton;
    [Bound] ClanEmblemComponent _clanEmblem;
    [Bound] Label _title;
    [Bound] Node _tabButtonsTransform, _tabsTransform, _innerBackground;
    [Bound] Dictionary<ClanWindowTabs, ClansTabController> _clanTabDictionary;
    [Bound] Dictionary<ClanWindowTabs, ClanTabButtonController> _clanTabButtonDictionary;
    [Bound] TextBubblePresenter _newsBubble;
    ClanWindowTabs _currentTab;
    /// <summary>
    /// The argument without its news, kept so that the coin panel's callbacks can reopen the window
    /// with the same settings.
    /// </summary>
    ClansWindowControllerParam? _param;
    /// <summary>
    /// True only if the player has clan data and also meets the conditions for clans. Set in
    /// UpdateTabs, so it describes the tabs on display.
    /// </summary>
    bool _inClan;

    /// <summary>Id of the clan whose tabs are shown; null for none.</summary>
    string? _shownClan;

    /// <summary>Raised when the window starts to close.</summary>
    public event Action? StartHide;

    static ClansController Clans => Features.Get<ClansController>();
    static HardCurrencyPanelController? Coins => SystemController.ViewManager.Get<HardCurrencyPanelController>(UiPanel.HardCurrencyPanel);

    /// <summary>Opens the window. For windows that lead back here.</summary>
    /// <param name="news">A message about the result of an action; empty for none.</param>
    public static void Open(bool fromMeta, Window withHide, string news = "") =>
        ShowAgain(withHide, new ClansWindowControllerParam(fromMeta, ClanWindowTabs.Empty, news));

    /// <summary>
    /// The tabs are created before the base class shows the window, so it does not appear empty.
    /// The first membership check is awaited, and only then does the repeated one start, so the two
    /// do not overlap.
    /// </summary>
    public override async Task Show()
    {
        Report("show");
        UpdateTabs();
        await base.Show();
        await CheckMembership();
        FollowMembership().Forget();
    }

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    /// <summary>Creates the player's current tabs, and opens the first one.</summary>
    public void UpdateTabs()
    {
        // Callers may arrive here after waiting for the server, when the window is already closed.
        if (!UiActive()) return;
        foreach (var (view, button) in _tabs.Values)
        {
            view.Node.Destroy();
            button.Node.Destroy();
        }
        _tabs.Clear();
        var clan = SystemController.User.clansData;
        // The old value is kept because the coin panel changes only when the player enters or
        // leaves a clan, not on each rebuild. The new value must be set before ShowCoins, which
        // returns early while _inClan is true.
        bool wasInClan = _inClan;
        _shownClan = clan?.ServerName;
        _inClan = clan != null && Clans.IsClansConditionsComplete();
        if (wasInClan && !_inClan) ShowCoins();
        else if (_inClan && !wasInClan) SystemController.ViewManager.Hide(UiPanel.HardCurrencyPanel);
        // Unmet conditions win over membership: such a player gets only the announcement and the
        // rating, even with clan data. Otherwise a member starts on the chat, and a player without
        // a clan on the search.
        var (tabs, first) = !Clans.IsClansConditionsComplete()
            ? (new[] { ClanWindowTabs.ClansAnnounce, ClanWindowTabs.RatingTab }, ClanWindowTabs.ClansAnnounce)
            : _inClan ? ([ClanWindowTabs.MyClanTab, ClanWindowTabs.ChatTab, ClanWindowTabs.RatingTab], ClanWindowTabs.ChatTab)
            : ([ClanWindowTabs.CreateClanTab, ClanWindowTabs.FindClanTab, ClanWindowTabs.RatingTab], ClanWindowTabs.FindClanTab);
        foreach (var tab in tabs) CreateTab(tab);
        UpdateClanInfo();
        // A requested start tab counts only outside a clan. Members return to the tab they last
        // had open, or to the chat if there is none.
        OpenTab(!_inClan && _param is { StartTab: not ClanWindowTabs.Empty and var wanted } ? wanted : TakeLastTab(first));
        // Not awaited, so the window is usable while the other tabs load in the background.
        LoadAnotherTabs(_currentTab).Forget();
        EventAggregator.Invoke(new TutorialCustomEvent { EventName = "tabsCreated" });
    }

    /// <summary>Opens the tab, or the first one if it does not exist.</summary>
    public void OpenTab(ClanWindowTabs tab)
    {
        if (_tabs.Count == 0) return;
        // A requested tab may belong to the other set, such as ChatTab for a player without a
        // clan. The first created tab is opened then.
        if (!_tabs.ContainsKey(tab)) tab = _tabs.GetAt(0).Key;
        foreach (var (other, (view, button)) in _tabs)
        {
            if (other == tab) continue;
            view.Disable();
            button.Disable();
        }
        // Compares with LastOpenTab, so it has to run before the assignment below overwrites that.
        // The lookup yields an empty pair if there is no rating tab, and nothing is cleared.
        if (Clans.LastOpenTab == ClanWindowTabs.RatingTab && tab != ClanWindowTabs.RatingTab)
            _tabs.GetValueOrDefault(ClanWindowTabs.RatingTab).View?.ClearData();
        Clans.LastOpenTab = _currentTab = tab;
        // Locks all buttons until the tab calls back with true. This precedes Active, so a tab
        // that is ready at once can unlock them without being overruled.
        InteractableButtons(false);
        _tabs[tab].View.Active();
        _tabs[tab].Button.Active();
        TriggerCustomEvent($"activateTab_{tab}");
        _innerBackground.ActiveSelf = tab != ClanWindowTabs.ClansAnnounce;
        Report(tab switch
        {
            ClanWindowTabs.CreateClanTab => "create_tab",
            ClanWindowTabs.FindClanTab => "join_tab",
            ClanWindowTabs.MyClanTab => "my_tab",
            ClanWindowTabs.ChatTab => "chat_tab",
            ClanWindowTabs.ClansAnnounce => "announce_tab",
            _ => "leaderboard_tab",
        });
    }

    /// <summary>Sets whether other tabs can be opened, which a tab allows once its content is shown.</summary>
    public void InteractableButtons(bool value)
    {
        foreach (var (_, button) in _tabs.Values) button.SetInteractableButton(value);
    }

    /// <summary>
    /// A missing tab yields a pair of nulls, so the call then has no effect.
    /// </summary>
    public void UpdateTabButton(ClanWindowTabs tab) => _tabs.GetValueOrDefault(tab).Button?.UpdateButton();

    /// <summary>Shows the clan's emblem and name, or placeholders without a clan.</summary>
    public void UpdateClanInfo()
    {
        var clan = _inClan ? SystemController.User.clansData : null;
        _clanEmblem.Init(clan?.ClanEmblem ?? ClanEmblemComponent.None);
        _title.Text = clan?.Name is { } name ? RichText.Literal(name) : LocalizationManager.GetTranslation("clan_win_title");
    }

    /// <summary>Forgets unfinished input on tabs for players without a clan.</summary>
    public void ClearState()
    {
        foreach (var (view, _) in _tabs.Values) view.ClearData();
    }

    public Node? GetTutorialElement(string elementName)
    {
        // Names consist of a kind, a tab and an optional element. "tab_ChatTab_input" asks the
        // view of ChatTab for "input", and "tabButton_ChatTab" gives its button. Further parts are
        // ignored, so an element's own name cannot contain an underscore.
        string[] parts = elementName.Split('_');
        if (parts[0] == "info") return _infoButton.Node;
        var (view, button) = FindTab(parts);
        return parts[0] switch
        {
            "tab" => view?.GetTutorialElement(parts.ElementAtOrDefault(2) ?? ""),
            "tabButton" => button?.GetTutorialObject(),
            _ => null,
        };
    }

    public Task CustomTutorialAction(string parameter)
    {
        // Uses the same format: "openTab_RatingTab" opens the rating, while "tabAction_ChatTab_x"
        // passes "x" to the chat's view. Anything else completes without doing anything.
        string[] parts = parameter.Split('_');
        if (parts[0] == "tabAction" && FindTab(parts).View is { } view) return view.CustomTutorialAction(parts.ElementAtOrDefault(2) ?? "");
        if (parts[0] == "openTab" && Enum.TryParse(parts.ElementAtOrDefault(1), out ClanWindowTabs tab)) OpenTab(tab);
        return Task.CompletedTask;
    }

    /// <summary>Closes the window and forgets all unfinished input.</summary>
    public void Leave()
    {
        if (Coins is { } coins) coins.CustomParameters = null;
        Report("close");
        // Set before closing, so that the membership loop and the emblem button do nothing from
        // here on.
        LocalLock = true;
        ClearState();
        // With no last tab, the next opening starts on the default one. Closing by other ways does
        // not pass here and keeps the tab.
        Clans.ClearLastTab();
        Close();
    }

    /// <summary>The news are only shown once, even if the shop leads back here.</summary>
    protected override void BeforeShow(ClansWindowControllerParam? argument) => _param = argument == null ? null : argument with { News = "" };

    protected override void HandleArguments(ClansWindowControllerParam? argument)
    {
        // Reads the argument itself, because the copy in _param has no news. The message waits for
        // OnShow, when the bubble can be seen.
        if (argument is { News: not "" }) OnShow += () => Say(argument.News);
        // The panel is hidden at once if the window was not opened from the meta, or if there is
        // no argument and the tabs are those of a member.
        if (argument is { FromMeta: false } || argument == null && _inClan) SystemController.ViewManager.Hide(UiPanel.HardCurrencyPanel, instant: true);
    }

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(Leave);
        _infoButton.Clicked.Add(ShowHelp);
        _emblemButton.Clicked.Add(() => ShowClan().Forget());
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // Outside a clan the coins appear only when the animation is complete. ShowCoins checks
        // the state again, as it may have changed by then.
        if (_inClan) SystemController.ViewManager.Hide(UiPanel.HardCurrencyPanel);
        else sequence.OnComplete(ShowCoins);
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        // Listeners are told before the base class builds the animation, so they can react while
        // the window is still visible.
        StartHide.Tell();
        base.MakeHideAnimation(sequence);
    }

    async Task FollowMembership()
    {
        while (UiActive())
        {
            await Wait.Seconds(CheckTime);
            // Checked again because the window can close during the wait. LocalLock skips a round
            // without ending the loop.
            if (UiActive() && !LocalLock) await CheckMembership();
        }
    }

    /// <summary>Closes the window when the player is no longer in their clan, and shows the new one if they have joined another.</summary>
    async Task CheckMembership()
    {
        // Handles three outcomes: kicked closes the window, a different clan id rebuilds the tabs,
        // and an equal id changes nothing. Going from null to an id counts as different, so a
        // player who was just accepted gets the member tabs.
        if (await Clans.CheckClan(withNotification: true) == ClanCheckResult.Kicked)
        {
            if (UiActive()) Leave();
        }
        else if (SystemController.User.clansData?.ServerName != _shownClan) UpdateTabs();
    }

    static void ShowAgain(Window withHide, ClansWindowControllerParam? parameter) =>
        SystemController.ViewManager.Show<ClansWindowController, ClansWindowControllerParam>(Window.ClanWindow, parameter, withHide: withHide);

    /// <summary>Shows the player's coins, which are needed to create a clan. The shop leads back here.</summary>
    void ShowCoins()
    {
        if (!UiActive() || _inClan) return;
        // Both callbacks reopen this window with the stored settings and differ only in which
        // window they hide.
        HardCurrencyPanelInitializer.InitHardCurrencyPanel(
            Window.ClanWindow, () => ShowAgain(Window.Empty, _param), isFirstSibling: true, () => ShowAgain(Window.Bank, _param));
    }

    void CreateTab(ClanWindowTabs tab)
    {
        // A tab without a template for either its view or its button is skipped, so _tabs can hold
        // fewer than were asked for.
        if (!_clanTabDictionary.TryGetValue(tab, out var tabView) || !_clanTabButtonDictionary.TryGetValue(tab, out var tabButton)) return;
        var view = tabView.Node.Clone(_tabsTransform).Require<ClansTabController>();
        var button = tabButton.Node.Clone(_tabButtonsTransform).Require<ClanTabButtonController>();
        _tabs.Add(tab, (view, button));
        view.Init(this);
        button.Init(tab);
        button.Click += TabClick;
    }

    void TabClick(ClanTabButtonController button)
    {
        OpenTab(button.Tab);
        button.ClickAnimation();
    }

    ClanWindowTabs TakeLastTab(ClanWindowTabs first)
    {
        // The last tab may be missing after a change of membership, for example ChatTab once the
        // player has left the clan. It is forgotten then, and the default is used.
        if (!_tabs.ContainsKey(Clans.LastOpenTab)) Clans.ClearLastTab();
        return Clans.LastOpenTab != ClanWindowTabs.Empty ? Clans.LastOpenTab : first;
    }

    /// <summary>Loads the content of the other tabs one by one, after that of the open tab.</summary>
    async Task LoadAnotherTabs(ClanWindowTabs current)
    {
        // A snapshot, since UpdateTabs may replace the tabs during an await. Once the current view
        // is no longer in it, the loop loads nothing more. The open tab is also part of the
        // snapshot, so its Load can be called a second time.
        var tabs = _tabs.Values.Select(static tab => tab.View).ToArray();
        if (_tabs.GetValueOrDefault(current).View is ILoadableClanTab open) await open.Load();
        foreach (var tab in tabs.OfType<ILoadableClanTab>())
            if (UiActive() && tabs.Contains(_tabs.GetValueOrDefault(_currentTab).View)) await tab.Load();
    }

    async Task ShowClan()
    {
        // Also ignores taps while the window is closing or giving way to the help, as both set
        // LocalLock.
        if (!_inClan || LocalLock || !SystemController.ServerController.CheckInetAndShowWindow(ThisWindow, ThisWindow)) return;
        if (await Clans.GetUserClan() is not { } clan)
        {
            // The connection may have been lost since the last check.
            await SystemController.ServerController.CheckInetAndShowWindowAsync(ThisWindow, ThisWindow);
            return;
        }
        if (!UiActive()) return;
        ClanAboutWindowParams.Open(new ClanAboutWindowParams(clan, ClanWindowTabs.MyClanTab), withHide: ThisWindow);
    }

    void ShowHelp()
    {
        Report("info");
        LocalLock = true;
        HelpWindowController.Open(Window.ClansHelpWindow, ThisWindow);
    }

    (ClansTabController? View, ClanTabButtonController? Button) FindTab(string[] name) =>
        Enum.TryParse(name.ElementAtOrDefault(1), out ClanWindowTabs tab) ? _tabs.GetValueOrDefault(tab) : default;

    void Say(string text)
    {
        _newsBubble.Init(text, autoHide: true);
        _newsBubble.Show();
    }

    /// <summary>
    /// Sends the current tab with each action. The "show" report precedes UpdateTabs, so it carries
    /// the value from before the tabs were created.
    /// </summary>
    void Report(string action) => Clans.SendStatistic(Statistic, action, str1: _currentTab.ToString());
}
