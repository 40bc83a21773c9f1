/*
 * Handles the buttons of the window about one clan. Entering and applying first pass CanJoin and
 * CheckInetAsync; a player without a clan then goes straight to the server, while a member goes
 * through LeaveFirst, which takes the join as a delegate and runs it only after the old clan has
 * been left. Leaving shares AskToLeave with that path. The window can close during an await, so
 * Exists or UiActive is tested before controls are touched again.
 */
using clans.tabs;
using core;
using model.config;
using server;

namespace clans;

/// <summary>Joining, asking to join, and leaving. Who is in a clan leaves it first, and a leader hands it over before.</summary>
partial class ClanAboutWindowController
{
    static string UserId => SystemController.User.statisticData.userId ?? "";

    async Task EnterButtonClick()
    {
        if (!CanJoin()) return;
        Report("join_clan");
        _enterButton.ShowSpinner();
        // The window cannot be closed with its button while the request runs. The finally block
        // undoes this on every way out, including the early return and an exception.
        _closeButton.Interactable = false;
        try
        {
            if (!await CheckInetAsync()) return;
            // LeaveFirst returns once its question is on screen, not once it is answered, so the
            // spinner goes away while the player still decides.
            if (Clans.IsUserInClan()) await LeaveFirst(EnterNewClan);
            else if (await EnterNewClan()) OpenClanWindow(ThisWindow);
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
        // The button's own state serves as the guard: a second tap during a running request finds
        // it off and returns.
        if (!_sendRequestButton.Interactable || !CanJoin()) return;
        _sendRequestButton.Interactable = false;
        try
        {
            if (!await CheckInetAsync()) return;
            Report("join_clan");
            // For a member the answer is reduced to whether it was Ok, because the rest happens
            // after this window has made way for the question. Without a clan, Answer explains
            // each result here.
            if (Clans.IsUserInClan()) await LeaveFirst(async () => await Clans.SendEnterClanRequest(_params.ClanModel) == ClanJoinRequestResponse.Ok);
            else Answer(await Clans.SendEnterClanRequest(_params.ClanModel));
        }
        finally
        {
            // After a successful request SetRequested has hidden the button's node, so making it
            // interactable again does not bring it back.
            if (Exists) _sendRequestButton.Interactable = true;
        }
    }

    async Task LeaveButtonClick()
    {
        if (!await CheckInetAsync()) return;
        Report("leave_clan");
        if (SystemController.User.clansData is not { ServerName: { } id, Role: var role }) return;
        // A leader with other members has to choose a successor first. One who is alone, or whose
        // clan cannot be fetched, gets the ordinary question.
        if (role == ClanPlayerRole.Leader && await Clans.GetClan(id) is { PlayersCount: > 1 }) SystemController.ViewManager.Show(Window.ClanSelectLeadWindow, withHide: ThisWindow);
        else AskToLeave(Clan, role, AfterLeaving, isDangerous: true);

        Task AfterLeaving()
        {
            OpenClanWindow(Window.ClanAcceptWindow);
            return Task.CompletedTask;
        }
    }

    /// <summary>The player is asked whether he gives up his clan for this one.</summary>
    async Task LeaveFirst(Func<Task<bool>> join)
    {
        // The own clan is fetched anew because the number of members decides the next step.
        // Without a clan, without an answer or with the window gone, nothing is asked.
        if (SystemController.User.clansData is not { ServerName: { } id, Role: var role } || await Clans.GetClan(id) is not { } own || !UiActive()) return;
        if (role == ClanPlayerRole.Leader && own.PlayersCount > 1)
            ClanSelectLeadWindowParameters.Open(new ClanSelectLeadWindowParameters(JoinAfterwards, Window.ClanWindow), withHide: ThisWindow);
        else AskToLeave(own, role, JoinAfterwards, isDangerous: false);

        // Runs after the old clan has been left, so the clan window opens even if the join fails.
        // Only success selects the player's own tab, and it does so before the window opens.
        async Task JoinAfterwards()
        {
            if (await join()) Clans.LastOpenTab = ClanWindowTabs.MyClanTab;
            OpenClanWindow(Window.ClanAcceptWindow);
        }
    }

    /// <summary>
    /// The continuation runs only if the server confirms the leaving. Otherwise the clan window
    /// opens and nothing is joined.
    /// </summary>
    void AskToLeave(ClanModel clan, ClanPlayerRole role, Func<Task> then, bool isDangerous)
    {
        ClanAcceptWindowParameters.Open(
            new ClanAcceptWindowParameters(Leave, () => ShowAgain(Window.ClanAcceptWindow), ClansHelper.GetLeaveLocale(clan, role), AcceptWindowAction.leave, UserId, isDangerous), ThisWindow);

        async Task Leave()
        {
            if (await Clans.LeaveClan()) await then();
            else OpenClanWindow(Window.ClanAcceptWindow);
        }
    }

    /// <summary>What the server refuses is explained by how the clan is now.</summary>
    async Task<bool> EnterNewClan()
    {
        if (await Clans.EnterClan(_params.ClanModel))
        {
            Clans.ClearTabData(typeof(FindClanTabController));
            return true;
        }
        Clans.ClearLastTab();
        // A refusal may mean that the player's or the clan's data here is out of date, so both are
        // checked again before anything is explained.
        await Clans.CheckClan(withNotification: false);
        if (!UiActive()) return false;
        _clanModel = await Clans.GetClan(_params.ClanModel.Id);
        if (!UiActive()) return false;
        Describe();
        // CanJoin shows its own message when it returns false, for instance if the last place was
        // taken meanwhile. The general refusal is thus said only when neither size nor level
        // explains it.
        if (_clanModel == null) Say("clan_gone");
        else if (CanJoin()) Say("clan_join_refused");
        return false;
    }

    void Answer(ClanJoinRequestResponse response)
    {
        if (!UiActive()) return;
        // A request that was already sent leaves the buttons in the same state as a new one; only
        // the message differs.
        if (response is ClanJoinRequestResponse.Ok or ClanJoinRequestResponse.AlreadySendToThisClan) SetRequested();
        Say(response switch
        {
            ClanJoinRequestResponse.Ok => "clan_request_text",
            ClanJoinRequestResponse.AlreadyInOtherClan => "clan_request_member_other",
            ClanJoinRequestResponse.AlreadyInThisClan => "clan_request_member",
            ClanJoinRequestResponse.AlreadySendToThisClan => "clan_request_already_sent",
            _ => "clan_join_refused",
        });
    }

    void SetRequested()
    {
        _sendRequestButton.Node.ActiveSelf = false;
        _cantRequestButton.Node.ActiveSelf = true;
    }

    /// <summary>A full clan and one for players further on are told of before anybody is asked.</summary>
    bool CanJoin()
    {
        // Not a mere test: each false comes with a message. With 50 places, 49 members pass and 50
        // do not; with a minimum level of 20, having completed level 20 is enough. The size is
        // checked first, so only one reason is shown.
        if (Clan.PlayersCount >= Clan.MaxPlayers)
        {
            SayText(ScriptLocalization.clan_limitunits);
            return false;
        }
        if (SystemController.User.MaxCompletedMatch3Level >= Clan.MinLevel) return true;
        SayText(ScriptLocalization.clan_lvllimit_text.Replace("{X}", $"{Clan.MinLevel}"));
        return false;
    }

    async Task<bool> CheckInetAsync()
    {
        // True requires both a connection and a window that is still active after the wait, so
        // callers can go on without testing again.
        if (await SystemController.ServerController.CheckInetAndShowWindowAsync(ThisWindow, Window.ClanWindow)) return UiActive();
        Clans.ClearTabData(typeof(FindClanTabController));
        return false;
    }
}
