using clans;
using core;
using events.server;
using model.events.server;
using model.user;

namespace events.clanevents;

/// <summary>The base class of events for the members of a clan. A player who leaves the clan also leaves the event.</summary>
public abstract class ClanEventController<TData, TModel>(TModel proto) : CompetitionEventControllerBase<TData, TModel>(proto)
    where TData : ClanEventData<TModel> where TModel : ClanEventModel
{
    protected static ClansController Clans => Features.Get<ClansController>();

    /// <summary>Whether the list of members arrived with the last board. Without it, no places in the clan can be decided.</summary>
    protected bool KnowsMembers { get; private set; }

    protected override bool IsCounting => base.IsCounting && Clans.IsUserInClan() && !Proto.IgnoreLevels.Exists(SystemController.User.gameData!.CheckPrefix);

    public override void Init()
    {
        Clans.LeftFromClan += LeaveEvent;
        base.Init();
        // The player may have left the clan while the event was being loaded.
        if (!Clans.IsUserInClan()) LeaveEvent();
    }

    public override void Dispose()
    {
        base.Dispose();
        Clans.LeftFromClan -= LeaveEvent;
    }

    protected override async Task<EventPlayerModel[]?> AskForBoard()
    {
        KnowsMembers = await Clans.GetUserClan() != null;
        return await Requests.GetClanEventLeaderboard(Data.ServerName, Data.SessionId);
    }

    /// <summary>Leaves out players who are no longer in the clan, and shows the members as the clan knows them.</summary>
    protected override List<LeaderboardPlayer> CreatePlayers(EventPlayerModel[] board, int waiting)
    {
        var clan = Clans.CacheClan;
        // Points that a former member has left to the clan have no name.
        board = [.. board.Where(row =>
            row.god || (KnowsMembers ? clan?.GetUserPlayer(row.user_id ?? "") != null : !string.IsNullOrEmpty(row.user_name)))];
        var players = base.CreatePlayers(board, waiting);
        foreach (var player in players)
        {
            if (clan?.GetUserPlayer(player.UserID ?? "") is not { } member) continue;
            (player.Role, player.UserFrame, player.SkillLevel) = (member.PlayerRole, member.UserFrame, member.SkillLevel);
            // The player's own changes may not have reached the clan yet.
            if (!player.God) (player.PlayerName, player.PlayerIcon) = (member.Name, member.Icon);
        }
        return players;
    }

    /// <summary>Ends the event when the player leaves the clan. It can start again in another one.</summary>
    void LeaveEvent()
    {
        Clans.LeftFromClan -= LeaveEvent;
        if (!IsCurrent) return;
        ForgetWindows();
        CompleteEvent(Proto.Id);
        Events.Drop(Proto.Id);
    }
}
