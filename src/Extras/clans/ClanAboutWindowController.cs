/*
 * Shows a clan in two passes. HandleArguments stores the parameters and draws the caller's copy of
 * the clan through Describe, then starts Load, which fetches the clan by its id, draws it again
 * and fills the member list. Buttons for joining, applying, editing and managing appear according
 * to whether the clan is the player's own, their role and the clan's type. Many steps wait for the
 * server, so UiActive is checked before the controls are used again. Moving on means opening
 * another window in place of this one, often with parameters built from the current clan.
 */
using System.Globalization;
using clans.tabs;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using model.config;
using views;
using views.kit.bubbles;

namespace clans;

/// <summary>A clan and its members. Other players can join it here, members can leave it, and its leaders can manage it.</summary>
public sealed partial class ClanAboutWindowController : BaseUIController<ClanAboutWindowParams>
{
    const string Statistic = "clans_about";

    [Bound] ClanEmblemComponent _emblemComponent;
    [Bound] Label _title, _clanPlayersText, _clanTypeText, _clanLevelText, _clanActivityText, _clanMinLevelText, _clanDescriptionText;
    [Bound] Button _editButton, _leaveButton, _sendRequestButton, _cantRequestButton, _closeButton;
    [Bound] ClanButton _applicationsButton, _enterButton;
    [Bound] TextBubblePresenter _hintBubble;
    [Bound] ClanManagementTooltip _managementTooltip;
    [Bound] ListView _membersList;
    [Bound] Node _spinner, _description, _crownsHeading;
    [Bound] OfflineNote _offlineNote;
    ClanAboutWindowParams _params = null!;

    /// <summary>The clan's data from the server, loaded after the window opened.</summary>
    ClanModel? _clanModel;

    static ClansController Clans => Features.Get<ClansController>();

    /// <summary>
    /// Uses the caller's copy until a loaded one is stored. FindRefusal can set _clanModel back to
    /// null when the clan cannot be fetched, so the fallback also matters after loading.
    /// </summary>
    ClanModel Clan => _clanModel ?? _params.ClanModel;
    bool IsOwn => _params.ClanTab == ClanWindowTabs.MyClanTab;

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void HandleArguments(ClanAboutWindowParams? argument)
    {
        if (argument == null)
        {
            // The clan does not exist.
            SystemController.ViewManager.Show(Window.ClanWindow, withHide: ThisWindow);
            return;
        }
        _params = argument;
        Clans.CurrentClan = argument.ClanModel;
        Report("show");
        // Draws what the caller already knows, so the window has content while Load is waiting.
        // Load is not awaited here and calls Describe again with its own result.
        Describe();
        Load().Forget();
    }

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(Leave);
        _enterButton.Button.Clicked.Add(() => EnterButtonClick().Forget());
        _sendRequestButton.Clicked.Add(() => SendApplicationClick().Forget());
        _cantRequestButton.Clicked.Add(() => Say("clan_request_already_sent"));
        _leaveButton.Clicked.Add(() => LeaveButtonClick().Forget());
        _applicationsButton.Button.Clicked.Add(ShowApplications);
        _editButton.Clicked.Add(Edit);
        _managementTooltip.Chosen += (action, member) => ClanMemberManagement.Ask(
            action, member, ThisWindow, Window.ClanWindow, () => ShowAgain(Window.ClanAcceptWindow), ClanMemberManagement.ReportIn(Statistic, member));
    }

    void Describe()
    {
        var clan = Clan;
        _emblemComponent.Init(clan.Emblem);
        _title.Text = RichText.Literal(clan.Name);
        _clanDescriptionText.Text = clan.Description;
        _description.ActiveSelf = clan.Description != "";
        // The caller's copy may come without a member list, so the plain count stands in for it.
        // With no listed players, PlayersCount 12 and MaxPlayers 50 this gives 12/50; once 13
        // players are listed it gives 13/50.
        _clanPlayersText.Text = $"{(clan.Players.Count > 0 ? clan.Players.Count : clan.PlayersCount)}/{clan.MaxPlayers}";
        _clanTypeText.Text = ClansHelper.GetTypeLocalization(clan.Type);
        _clanActivityText.Text = ClansHelper.GetActivityLocalization(clan.Activity);
        _clanLevelText.Text = LocalizationManager.FormatNumber(clan.ClanLevel);
        _clanMinLevelText.Text = clan.MinLevel.ToString(CultureInfo.InvariantCulture);
        // Null for a clan that is not the player's, which makes the three checks of own below fail
        // and hides editing, leaving and applications. In their own clan, a leader can edit, a
        // member of any role can leave, and roles above Default see applications if the clan is
        // private.
        var own = IsOwn ? SystemController.User.clansData : null;
        bool canJoin = !IsOwn && !_params.HideEnterButton && Clans.IsClansConditionsComplete();
        _editButton.Node.ActiveSelf = own is { Role: ClanPlayerRole.Leader };
        _leaveButton.Node.ActiveSelf = own != null;
        _applicationsButton.Node.ActiveSelf = own is { Role: not ClanPlayerRole.Default } && clan.Type == ClanType.Private;
        if (clan.Requests.Length > 0) _applicationsButton.ShowNotificator();
        _enterButton.Node.ActiveSelf = canJoin && clan.Type == ClanType.Public;
        // The button for an application already sent also serves as the memory of it. SetRequested
        // turns it on, and this condition keeps later calls of Describe from bringing the send
        // button back beside it.
        _sendRequestButton.Node.ActiveSelf = canJoin && clan.Type == ClanType.Private && !_cantRequestButton.Node.ActiveSelf;
    }

    async Task Load()
    {
        if (await Clans.GetClan(_params.ClanModel.Id) is not { } clan)
        {
            // No clan in the answer can mean that it is gone or that the connection is. The check
            // tells them apart: with a connection the player reads that the clan is gone, without
            // one the offline note receives Load as its action.
            bool isGone = await SystemController.ServerController.CheckInternetAsync();
            if (!UiActive()) return;
            _spinner.ActiveSelf = false;
            if (isGone) Say("clan_gone");
            else _offlineNote.Show(Load);
            return;
        }
        if (!IsOwn && clan.GetUserPlayer(UserId) != null)
        {
            // A clan has accepted the player while they were looking for one.
            await Clans.CheckClan(withNotification: true);
            if (UiActive()) OpenClanWindow(ThisWindow);
            return;
        }
        _clanModel = clan;
        // Only a private clan of others has a send button, so the player's own record is requested
        // just for that case. An application found there must be marked before Describe runs
        // below, because Describe reads the mark.
        if (!IsOwn && clan.Type == ClanType.Private && await Clans.GetUser(SystemController.User.statisticData.userId ?? "") is { } own
            && own.Requests.Contains(clan.Id)) SetRequested();
        // The online states have to arrive before the loop below asks PlayerOnline for each
        // member.
        if (IsOwn) await Clans.OnlineController.GetOnline();
        if (!UiActive()) return;
        Describe();
        _spinner.ActiveSelf = false;
        _offlineNote.Hide();
        ClansController.CalcPositions(clan.Players);
        _crownsHeading.ActiveSelf = clan.Players.Exists(static member => member.Crowns > 0);
        if (IsOwn) foreach (var member in clan.Players) member.Online = Clans.OnlineController.PlayerOnline(member.Id);
        // Rows in another clan receive null instead of ShowActions, so the management tooltip is
        // not offered there.
        _membersList.Show<ClanPlayerPresenter>(clan.Players.Count, (row, index) => row.Init(clan.Players[index], IsOwn ? ShowActions : null));
    }

    /// <summary>Opens what the player may do with a member. Ordinary members, and taps on oneself or the leader, open nothing.</summary>
    void ShowActions(ClanPlayerPresenter row)
    {
        if (SystemController.User.clansData is not { Role: not ClanPlayerRole.Default }
            || row.Member.Id == UserId || row.Member.PlayerRole == ClanPlayerRole.Leader) return;
        Report("tap_member", str1: nameof(ClanWindowTabs.MyClanTab), str7: row.Member.Id);
        _managementTooltip.Open(row.Member, row.Node);
    }

    void Edit()
    {
        if (!CheckInternet()) return;
        Report("edit_clan");
        // The edit window restores its form from the tab data of CreateClanTabController when it
        // is shown, so this call comes before that window opens.
        CreateClanTabController.Remember(Clan);
        SystemController.ViewManager.Show(Window.ClanEditWindow, withHide: ThisWindow);
    }

    void ShowApplications()
    {
        if (!CheckInternet()) return;
        Report("requests");
        ClansApplicationsWindowParams.Open(fromWindow: true, withHide: ThisWindow);
    }

    /// <summary>
    /// Closes the window and does not touch the membership; leaving the clan goes through
    /// LeaveButtonClick.
    /// </summary>
    void Leave()
    {
        Report("close");
        // Set when the window opened, and used by the edit window for its initial values and its
        // way back. Opening that window therefore keeps it, while closing this one clears it.
        Clans.CurrentClan = null;
        if (_params.FromWindow) SystemController.ViewManager.Show(_params.Window, withHide: ThisWindow);
        else OpenClanWindow(ThisWindow);
    }

    /// <summary>Opens the window again with new data.</summary>
    void ShowAgain(Window withHide) => ClanAboutWindowParams.Open(_params with { ClanModel = Clan }, withHide);

    static void OpenClanWindow(Window withHide, string news = "") => ClansWindowController.Open(fromMeta: false, withHide, news);

    bool CheckInternet() => SystemController.ServerController.CheckInetAndShowWindow(ThisWindow, Window.ClanWindow);

    void Say(string term) => SayText(LocalizationManager.GetTranslation(term));

    void SayText(string text)
    {
        _hintBubble.Init(text, autoHide: true);
        _hintBubble.Show();
    }

    /// <summary>
    /// Takes the id from the parameters rather than from Clan, so events can be reported before the
    /// clan has loaded.
    /// </summary>
    void Report(string action, string str1 = "", string str7 = "") =>
        Clans.SendStatistic(Statistic, action, str1: str1, str6: _params.ClanModel.Id, str7: str7);
}
