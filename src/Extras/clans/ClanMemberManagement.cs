using core;
using model.config;
using views;

namespace clans;

/// <summary>Manages the members of a clan. Every action needs the player's confirmation.</summary>
public static class ClanMemberManagement
{
    static ClansController Clans => Features.Get<ClansController>();

    /// <param name="from">Hidden for the question.</param>
    /// <param name="offline">Opened if the connection is lost in the meantime.</param>
    /// <param name="comeBack">Returns from the question to the previous window.</param>
    /// <param name="report">Receives the player's choice for statistics.</param>
    public static void Ask(AcceptWindowAction action, ClanPlayerModel member, Window from, Window offline, Action comeBack, Action<string> report)
    {
        if (!BaseController.SystemController.ServerController.CheckInetAndShowWindow(from, offline)) return;
        var (name, question) = action switch
        {
            AcceptWindowAction.make_vice => ("make_vice", ScriptLocalization.clan_confirmation_promotion),
            AcceptWindowAction.downgrade => ("downgrade_member", ScriptLocalization.clan_confirmation_demotion),
            AcceptWindowAction.make_leader => ("make_leader", ScriptLocalization.clan_confirmation_transfer),
            _ => ("kick_member", ScriptLocalization.clan_confirmation_exclude),
        };
        report(name);
        ClanAcceptWindowParameters.Open(
            new ClanAcceptWindowParameters(
                Change, comeBack, question.Replace("{X}", member.Name), action, member.Id, SwapButtonColors: action == AcceptWindowAction.kick, offline), from);

        async Task Change()
        {
            await Apply(action, member.Id);
            comeBack();
        }
    }

    /// <summary>Returns the report for the windows of clans.</summary>
    /// <param name="statistic">Category in statistics.</param>
    public static Action<string> ReportIn(string statistic, ClanPlayerModel member) =>
        action => Clans.SendStatistic(statistic, action, str1: nameof(ClanWindowTabs.MyClanTab), str7: member.Id);

    static async Task Apply(AcceptWindowAction action, string member)
    {
        switch (action)
        {
            case AcceptWindowAction.make_vice: await Clans.ChangeRole(member, ClanPlayerRole.Deputy); break;
            case AcceptWindowAction.downgrade: await Clans.ChangeRole(member, ClanPlayerRole.Default); break;
            case AcceptWindowAction.kick: await Clans.KickUser(member); break;
            case AcceptWindowAction.make_leader:
                if (await Clans.ChangeRole(member, ClanPlayerRole.Leader) && BaseController.SystemController.User.clansData is { } clan)
                    clan.Role = ClanPlayerRole.Deputy;
                break;
        }
    }
}
