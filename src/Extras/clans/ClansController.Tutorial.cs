/*
 * Decides whether a clan tutorial may start, using the locally stored clan data rather than asking
 * the server.
 */
using model.config;
using tutorial;

namespace clans;

/// <summary>Provides conditions for tutorials about clans.</summary>
partial class ClansController : ITutorialCustomConditionChecker
{
    public string TutorialName => "Clans";

    /// <summary>
    /// Parts after the matched ones are ignored, so "ClanCondition_Leader_2" still needs a leader
    /// with at least one other member. Without a clan, both ClanCondition cases are false.
    /// </summary>
    public bool IsTutorialStartConditionTrue(string parameter) => parameter.Split('_') switch
    {
        ["ClanReady", ..] => IsClansConditionsComplete() && !IsUserInClan() && SystemController.ServerController.CheckInternet(),
        ["ClanCondition", "Leader", ..] => _user.clansData is { Role: ClanPlayerRole.Leader, PlayersCount: > 1 },
        ["ClanCondition", "NotLeader", ..] => _user.clansData is { Role: not ClanPlayerRole.Leader },
        _ => false,
    };
}
