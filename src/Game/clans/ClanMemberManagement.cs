/*
 * Asks for confirmation of a change to a clan member and carries it out. Ask checks the
 * connection, picks the question, reports it and opens the confirmation window; only its Change
 * callback reaches Apply, which talks to the server.
 */
using core;
using model.config;

namespace clans;

/// <summary>What those who run a clan do about its members. Nothing happens unless the player confirms it.</summary>
public static class ClanMemberManagement
{
    static ClansController Clans => BaseController.SystemController.GameController.ClansController;

    /// <param name="from">Makes room for the question.</param>
    /// <param name="comeBack">Opens again what the player came from, in place of the question.</param>
    /// <param name="statistic">The category of what is reported.</param>
    public static void Ask(AcceptWindowAction action, ClanPlayerModel member, Window from, Action comeBack, string statistic)
    {
        if (!BaseController.SystemController.ServerController.CheckInetAndShowWindow(from, Window.ClanWindow)) return;
        // The last case covers kicking, so callers should pass one of the four actions that Apply
        // handles.
        var (name, question) = action switch
        {
            AcceptWindowAction.make_vice => ("make_vice", ScriptLocalization.clan_confirmation_promotion),
            AcceptWindowAction.downgrade => ("downgrade_member", ScriptLocalization.clan_confirmation_demotion),
            AcceptWindowAction.make_leader => ("make_leader", ScriptLocalization.clan_confirmation_transfer),
            _ => ("kick_member", ScriptLocalization.clan_confirmation_exclude),
        };
        // Reported when the question is asked, so the count includes questions that the player
        // then declines.
        Clans.SendStatistic(statistic, name, str1: nameof(ClanWindowTabs.MyClanTab), str7: member.Id);
        ClanAcceptWindowParameters.Open(
            new ClanAcceptWindowParameters(Change, comeBack, question.Replace("{X}", member.Name), action, member.Id, SwapButtonColors: action == AcceptWindowAction.kick), from);

        async Task Change()
        {
            // The result is not passed on: comeBack follows whether or not the server made the
            // change.
            await Apply(action, member.Id);
            comeBack();
        }
    }

    static async Task Apply(AcceptWindowAction action, string member)
    {
        switch (action)
        {
            case AcceptWindowAction.make_vice: await Clans.ChangeRole(member, ClanPlayerRole.Deputy); break;
            case AcceptWindowAction.downgrade: await Clans.ChangeRole(member, ClanPlayerRole.Default); break;
            case AcceptWindowAction.kick: await Clans.KickUser(member); break;
            case AcceptWindowAction.make_leader:
                // Handing over the lead also changes the player's own role, and the local copy is
                // adjusted only after the server agreed. Otherwise the player would still count as
                // leader here, for instance when leaving the clan.
                if (await Clans.ChangeRole(member, ClanPlayerRole.Leader) && BaseController.SystemController.User.clansData is { } clan) clan.Role = ClanPlayerRole.Deputy;
                break;
        }
    }
}
