using MessagePack;
using model.content;
using model.user;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>The tournament of clans. Its board of places is that of the clans.</summary>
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

    /// <summary>The clans' board as the server sent it last.</summary>
    [JsonIgnore] public EventPlayerModel[]? InterEventBoard;

    /// <summary>The same with its places, before the last level.</summary>
    [JsonIgnore] public List<LeaderboardPlayer> oldClans = [];

    /// <summary>Both boards as the window showed them last.</summary>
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

/// <summary>Whether the player's clan takes part, and why not. Named and numbered by the server.</summary>
public enum InterClanState
{
    ok = 0,
    no_places = 2,
    no_clans = 3,
    no_activity = 4,
}
