/*
 * Fetches the player's clan, lists its members with their online state, and offers leaving, the
 * about window, applications and actions on a member. Refresh does the loading and fills the whole
 * tab; it first runs through Load, and again on reopening or from the offline note. Its result is
 * kept in _clanModel, which stays null until a load succeeds, so the tutorial lookups and button
 * handlers check it before use. Refresh and OpenWhenLoaded test UiActive after awaiting, because
 * the window may have closed in the meantime.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using model.config;
using tutorial;
using views;

namespace clans.tabs;

/// <summary>The members of the player's clan, and the actions that the player's role allows.</summary>
public sealed class MyClanTabController : ClansTabController, ILoadableClanTab
{
    const string Statistic = "clans_main";

    [Bound] ClanButton _applicationsButton;
    [Bound] Button _leaveButton, _aboutButton;
    [Bound] ClanManagementTooltip _managementTooltip;
    [Bound] Node _spinner, _crownsHeading;
    [Bound] OfflineNote _offlineNote;
    [Bound] ListView _list;
    [Bound] Label _descriptionText;
    ClanModel? _clanModel;
    Task? _loading;
    /// <summary>
    /// Remembers a tutorial's request to scroll to the leader if it arrives before the clan has
    /// loaded. Once set it stays set, so later refreshes scroll there too.
    /// </summary>
    bool _needOpenTabOnLeader;

    /// <summary>
    /// Callers share one task, even after it has finished, so this starts only the first Refresh;
    /// later updates have to call Refresh directly.
    /// </summary>
    public Task Load() => _loading ??= Refresh();

    public override void Init(ClansWindowController window)
    {
        base.Init(window);
        window.StartHide += HideTooltip;
    }

    public override Node? GetTutorialElement(string name) => name switch
    {
        "leader" => FindRow(static member => member.PlayerRole == ClanPlayerRole.Leader),
        "firstNonPlayer" => FindFirstOther(),
        "bubble" => _managementTooltip.Bubble,
        _ => base.GetTutorialElement(name),
    };

    public override Task CustomTutorialAction(string action)
    {
        if (action == "SetScrollToLeader")
        {
            _needOpenTabOnLeader = true;
            ScrollToLeader();
        }
        else if (action is "DisableBubbleAutoHide" or "EnableBubbleAutoHide") _managementTooltip.ExternalBubbleControl = action == "DisableBubbleAutoHide";
        return Task.CompletedTask;
    }

    protected override void OnActive() => OpenWhenLoaded().Forget();
    protected override void OnTabDisabled() => HideTooltip();

    protected override void PrepareLinks()
    {
        _leaveButton.Clicked.Add(() => LeaveButtonClick().Forget());
        _aboutButton.Clicked.Add(ShowAbout);
        _applicationsButton.Button.Clicked.Add(ShowApplications);
        _applicationsButton.Node.ActiveSelf = false;
        _managementTooltip.Shown += () => EventAggregator.Invoke(new TutorialCustomEvent { EventName = "showHint" });
        _managementTooltip.Chosen += static (action, member) => ClanMemberManagement.Ask(
            action, member, Window.ClanWindow, Window.ClanWindow, static () => OpenAgain(Window.ClanAcceptWindow),
            ClanMemberManagement.ReportIn(Statistic, member));
    }

    /// <summary>Closes the bubble of a cancelled tutorial.</summary>
    protected override void OnUpdate()
    {
        // A tutorial that stops between DisableBubbleAutoHide and EnableBubbleAutoHide would
        // otherwise leave the tooltip under external control.
        if (!TutorialController.IsTutorialActive) _managementTooltip.ExternalBubbleControl = false;
    }

    /// <summary>
    /// Undoes the subscription from Init; without it the window would keep calling into a destroyed
    /// tab.
    /// </summary>
    protected override void OnDestroy() => ClansWindowController?.StartHide -= HideTooltip;

    async Task OpenWhenLoaded()
    {
        // Read before Load sets _loading. A first opening needs only that load; if the tab was
        // loaded earlier, Load returns the old task and a second Refresh fetches current data.
        bool isNew = _loading == null;
        await Load();
        if (!UiActive() || !IsOpen) return;
        ClansWindowController.InteractableButtons(true);
        if (!isNew) await Refresh();
    }

    async Task Refresh()
    {
        // The player may have changed their name or picture without a connection.
        await Clans.UpdateUser();
        await Clans.OnlineController.GetOnline();
        var clan = await Clans.GetUserClan();
        if (!UiActive()) return;
        _spinner.ActiveSelf = false;
        if (clan == null)
        {
            // A null result on a reload keeps the members already on screen; the note, which gets
            // Refresh as its callback, is only for a tab with nothing to show.
            if (_clanModel == null) _offlineNote.Show(Refresh);
            return;
        }
        _offlineNote.Hide();
        Clans.CurrentClan = _clanModel = clan;
        ClansWindowController.UpdateClanInfo();
        _descriptionText.Text = clan.Description;
        // If clansData is null the pattern fails, so the button is hidden then too, as it is for
        // the Default role and for clans that are not Private.
        _applicationsButton.Node.ActiveSelf = clan.Type == ClanType.Private && SystemController.User.clansData is { Role: not ClanPlayerRole.Default };
        if (clan.Requests.Length > 0) _applicationsButton.ShowNotificator();
        else _applicationsButton.HideNotificator();
        ClansController.CalcPositions(clan.Players);
        _crownsHeading.ActiveSelf = clan.Players.Exists(static member => member.Crowns > 0);
        foreach (var member in clan.Players) member.Online = Clans.OnlineController.PlayerOnline(member.Id);
        // The callback captures the local clan, not _clanModel, so the count and the indexed
        // players come from the same load.
        _list.Show<ClanPlayerPresenter>(
            clan.Players.Count, (row, index) => row.Init(clan.Players[index], row => _managementTooltip.Open(row.Member, row.Node)));
        ScrollToLeader();
        ClansWindowController.UpdateTabButton(ClanWindowTabs.MyClanTab);
        // A load that ends while another tab is open raises no event.
        if (IsOpen) TriggerCustomEvent($"tabOpened_{ClanWindowTabs.MyClanTab}");
    }

    void ScrollToLeader()
    {
        if (_needOpenTabOnLeader && _clanModel is { } clan)
            _list.ScrollTo(clan.Players.FindIndex(static member => member.PlayerRole == ClanPlayerRole.Leader), place: 0);
    }

    void HideTooltip() => _managementTooltip.HideHint();

    Node? FindRow(Predicate<ClanPlayerModel> fits) => _clanModel is { } clan ? _list.GetRow(clan.Players.FindIndex(fits)) : null;

    /// <summary>Scrolls to the top, where the first member other than the player is.</summary>
    Node? FindFirstOther()
    {
        _list.ScrollTo(0);
        return FindRow(static member => member.Id != SystemController.User.statisticData.userId);
    }

    async Task LeaveButtonClick()
    {
        if (!await SystemController.ServerController.CheckInetAndShowWindowAsync(Window.ClanWindow, Window.ClanWindow)) return;
        Clans.SendStatistic(Statistic, "leave_clan", str1: nameof(ClanWindowTabs.MyClanTab));
        // ServerName serves as the id of the player's clan. The click has already been counted,
        // even when this returns because no clan is loaded or there is no id.
        if (_clanModel == null || SystemController.User.clansData is not { ServerName: { } id, Role: var role }) return;
        // A leader in a clan of three must first select another leader; one who is alone, or a
        // member with another role, goes straight to the confirmation. The count is fetched anew
        // because _clanModel may be out of date.
        if (role == ClanPlayerRole.Leader && await Clans.GetClan(id) is { PlayersCount: > 1 })
            ClanSelectLeadWindowParameters.Open(null, withHide: Window.ClanWindow);
        else ClanAcceptWindowParameters.Open(
            new ClanAcceptWindowParameters(LeaveOk, () => OpenAgain(Window.ClanAcceptWindow), ClansHelper.GetLeaveLocale(_clanModel, role),
                AcceptWindowAction.leave, SystemController.User.statisticData.userId ?? "", SwapButtonColors: true), Window.ClanWindow);

        static async Task LeaveOk()
        {
            await Clans.LeaveClan();
            OpenAgain(Window.ClanAcceptWindow);
        }
    }

    void ShowAbout()
    {
        if (_clanModel != null && SystemController.ServerController.CheckInetAndShowWindow(Window.ClanWindow, Window.ClanWindow))
            ClanAboutWindowParams.Open(new ClanAboutWindowParams(_clanModel, ClanWindowTabs.MyClanTab), withHide: Window.ClanWindow);
    }

    void ShowApplications()
    {
        if (!SystemController.ServerController.CheckInetAndShowWindow(Window.ClanWindow, Window.ClanWindow)) return;
        Clans.SendStatistic(Statistic, "requests", str1: nameof(ClanWindowTabs.MyClanTab));
        ClansApplicationsWindowParams.Open(fromWindow: false, withHide: Window.ClanWindow);
    }

    static void OpenAgain(Window withHide) => SystemController.ViewManager.Show(Window.ClanWindow, withHide: withHide);
}
