using MessagePack;
using model.content;
using model.user;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>A tournament between clans. Its leaderboard lists clans.</summary>
[MessagePackObject]
public sealed class InterClanModel : ClanEventModel
{
    /// <summary>By the player's place within the clan, counted from 0.</summary>
    [Key(33)] public List<LeaderboardEventReward> InnerEventRewards = [];
}

public sealed class InterClanData : ClanEventData<InterClanModel>
{
    public InterClanState State;
    public bool firstTimeShown;

    /// <summary>The clans' leaderboard, as last received from the server.</summary>
    [JsonIgnore] public EventPlayerModel[]? InterEventBoard;

    /// <summary>The same leaderboard with its places before the last level.</summary>
    [JsonIgnore] public List<LeaderboardPlayer> oldClans = [];

    /// <summary>Both leaderboards, as last shown in the window.</summary>
    [JsonIgnore] public List<LeaderboardPlayer> guiStateClans = [];
    [JsonIgnore] public List<LeaderboardPlayer> guiStatePlayers = [];

    public InterClanData() { }

    public InterClanData(InterClanModel model) : base(model) { }

    public override void Reset()
    {
        base.Reset();
        firstTimeShown = false;
        State = InterClanState.ok;
        InterEventBoard = null;
        guiStateClans.Clear();
        oldClans.Clear();
    }

    public override void SaveOldPlayers() => oldClans = [.. players];
}

/// <summary>Whether the player's clan takes part, and if not, why. Names and numbers are defined by the server.</summary>
public enum InterClanState
{
    ok = 0,
    no_places = 2,
    no_clans = 3,
    no_activity = 4,
}
