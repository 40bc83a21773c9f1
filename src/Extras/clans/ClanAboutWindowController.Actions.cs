using clans.tabs;
using core;
using model.config;
using profile;
using server;
using views;

namespace clans;

/// <summary>Joining, asking to join, and leaving. A player must first leave their old clan, and a leader must hand it over before that.</summary>
partial class ClanAboutWindowController
{
    static string UserId => SystemController.User.statisticData.userId ?? "";

    async Task EnterButtonClick()
    {
        if (!CanJoin()) return;
        Report("join_clan");
        _enterButton.ShowSpinner();
        _closeButton.Interactable = false;
        try
        {
            if (!await CheckInetAsync()) return;
            if (Clans.IsUserInClan())
            {
                await LeaveFirst(ClanType.Public, EnterNewClan);
                return;
            }
            await Features.Get<ProfileController>().AskForName();
            string refusal = await EnterNewClan();
            if (refusal == "") OpenClanWindow(ThisWindow);
            else if (UiActive()) SayText(refusal);
        }
        finally
        {
            if (Exists)
            {
                _enterButton.HideSpinner();
                _closeButton.Interactable = true;
            }
        }
    }

    async Task SendApplicationClick()
    {
        if (!_sendRequestButton.Interactable || !CanJoin()) return;
        _sendRequestButton.Interactable = false;
        try
        {
            if (!await CheckInetAsync()) return;
            Report("join_clan");
            if (Clans.IsUserInClan())
            {
                await LeaveFirst(ClanType.Private, async () => GetAnswer(await Clans.SendEnterClanRequest(_params.ClanModel)));
                return;
            }
            await Features.Get<ProfileController>().AskForName();
            var response = await Clans.SendEnterClanRequest(_params.ClanModel);
            if (!UiActive()) return;
            if (response is ClanJoinRequestResponse.Ok or ClanJoinRequestResponse.AlreadySendToThisClan) SetRequested();
            SayText(GetAnswer(response));
        }
        finally
        {
            if (Exists) _sendRequestButton.Interactable = true;
        }
    }

    async Task LeaveButtonClick()
    {
        if (!await CheckInetAsync()) return;
        Report("leave_clan");
        if (SystemController.User.clansData is not { ServerName: { } id, Role: var role }) return;
        if (role == ClanPlayerRole.Leader && await Clans.GetClan(id) is { PlayersCount: > 1 })
            SystemController.ViewManager.Show(Window.ClanSelectLeadWindow, withHide: ThisWindow);
        else AskToLeave(Clan, role, Leave, isDangerous: true);

        static async Task Leave()
        {
            await Clans.LeaveClan();
            OpenClanWindow(Window.ClanAcceptWindow);
        }
    }

    /// <summary>Asks whether the player wants to leave their clan for this one.</summary>
    /// <param name="type">The type of clan that the player has seen, which decides how to join it.</param>
    /// <param name="join">Returns a message about the result, or an empty text.</param>
    async Task LeaveFirst(ClanType type, Func<Task<string>> join)
    {
        string? refusal = await FindRefusal(type);
        if (!UiActive()) return;
        if (refusal != null)
        {
            SayText(refusal);
            return;
        }
        if (SystemController.User.clansData is not { ServerName: { } id, Role: var role } || await Clans.GetClan(id) is not { } own || !UiActive()) return;
        if (role == ClanPlayerRole.Leader && own.PlayersCount > 1)
            ClanSelectLeadWindowParameters.Open(new ClanSelectLeadWindowParameters(Change), withHide: ThisWindow);
        else AskToLeave(own, role, () => Change(Clans.LeaveClan), isDangerous: false);

        // While the player was deciding, this clan may have filled up. They would then lose their old one for nothing.
        async Task Change(Func<Task<bool>> leave)
        {
            string news = await FindRefusal(type) ?? (await leave() ? await join() : "");
            if (Clans.IsUserInClan()) Clans.LastOpenTab = ClanWindowTabs.MyClanTab;
            OpenClanWindow(Window.ClanAcceptWindow, news);
        }
    }

    void AskToLeave(ClanModel clan, ClanPlayerRole role, Func<Task> leave, bool isDangerous) => ClanAcceptWindowParameters.Open(
        new ClanAcceptWindowParameters(leave, () => ShowAgain(Window.ClanAcceptWindow), ClansHelper.GetLeaveLocale(clan, role),
            AcceptWindowAction.leave, UserId, isDangerous), ThisWindow);

    /// <summary>Joins the clan. Returns an empty text on success. If the server refuses, the clan's current state explains it.</summary>
    async Task<string> EnterNewClan()
    {
        if (await Clans.EnterClan(_params.ClanModel))
        {
            Clans.ClearTabData(typeof(FindClanTabController));
            return "";
        }
        Clans.ClearLastTab();
        // Another clan may have accepted the player in the meantime, or this one without an answer.
        await Clans.CheckClan(withNotification: true);
        if (Clans.IsUserInClan()) return "";
        return await FindRefusal(ClanType.Public) ?? LocalizationManager.GetTranslation("clan_join_refused");
    }

    /// <summary>Updates the clan's data. Returns why the player cannot join the clan, or null if they can.</summary>
    async Task<string?> FindRefusal(ClanType type)
    {
        var clan = _clanModel = await Clans.GetClan(_params.ClanModel.Id);
        if (UiActive()) Describe();
        if (clan == null)
            return LocalizationManager.GetTranslation(await SystemController.ServerController.CheckInternetAsync() ? "clan_gone" : "clan_join_refused");
        return GetObstacle(clan) ?? (clan.Type == type ? null : LocalizationManager.GetTranslation("clan_join_refused"));
    }

    static string GetAnswer(ClanJoinRequestResponse response) => LocalizationManager.GetTranslation(response switch
    {
        ClanJoinRequestResponse.Ok => "clan_request_text",
        ClanJoinRequestResponse.AlreadyInOtherClan => "clan_request_member_other",
        ClanJoinRequestResponse.AlreadyInThisClan => "clan_request_member",
        ClanJoinRequestResponse.AlreadySendToThisClan => "clan_request_already_sent",
        _ => "clan_join_refused",
    });

    void SetRequested()
    {
        _sendRequestButton.Node.ActiveSelf = false;
        _cantRequestButton.Node.ActiveSelf = true;
    }

    /// <summary>Checks for a full clan or a missing level, and explains it, before the player is asked to confirm anything.</summary>
    bool CanJoin()
    {
        if (GetObstacle(Clan) is not { } obstacle) return true;
        SayText(obstacle);
        return false;
    }

    /// <summary>Returns why the clan cannot accept the player, or null if it can.</summary>
    static string? GetObstacle(ClanModel clan) =>
        clan.PlayersCount >= clan.MaxPlayers ? ScriptLocalization.clan_limitunits
        : SystemController.User.MaxCompletedMatch3Level < clan.MinLevel ? ScriptLocalization.clan_lvllimit_text.Replace("{X}", $"{clan.MinLevel}")
        : null;

    async Task<bool> CheckInetAsync()
    {
        if (await SystemController.ServerController.CheckInetAndShowWindowAsync(ThisWindow, Window.ClanWindow)) return UiActive();
        Clans.ClearTabData(typeof(FindClanTabController));
        return false;
    }
}
