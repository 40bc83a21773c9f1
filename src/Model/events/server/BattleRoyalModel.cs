using MessagePack;
using model.user;

namespace model.events.server;

/// <summary>The battle over the lava: a level won is a step across, a life lost is a fall. Those who arrive share the prize.</summary>
[MessagePackObject]
public sealed class BattleRoyalModel : SessionEventModel
{
    /// <summary>Coins for each winner, if there is one, if there are two...</summary>
    [Key(29)] public List<int> Rewards = [];

    [Key(31)] public int StagesCount;

    /// <summary>Prefixes of series whose levels do not count.</summary>
    [Key(32)] public List<string> IgnoreLevels = [];

    /// <summary>Bonus levels do not count.</summary>
    [Key(33)] public bool IgnoreBonus;

    /// <summary>Shown while a level of the session loads.</summary>
    [Key(34)] public string Match3BackgroundKey = "";

    /// <summary>How many crossings can be begun while the event lasts.</summary>
    [Key(35)] public int maxSessionsCount;

    protected override (List<string> Series, bool Bonus) GetIgnored() => (IgnoreLevels, IgnoreBonus);
}

public sealed class BattleRoyalData : SessionEventData<BattleRoyalModel>
{
    /// <summary>Steps made: now, and as the scene has shown them.</summary>
    public int CurrentStage;
    public int PreviousStage;

    /// <summary>How many were left when the scene was last shown.</summary>
    public int PreviousPlayersCount;

    /// <summary>What the characters have yet to comment on.</summary>
    public bool FailNotif;
    public bool LevelCompleteNotif;

    public bool LastLevelIsBonus;

    /// <summary>A level of the crossing is open. Who closes the game then has lost it.</summary>
    public bool IsInLevel;

    /// <summary>The scene's panel has been shown in this session, and the start window since the last one.</summary>
    public bool ButtonShown;
    public bool PreviewShown;

    /// <summary>Those whose fall the player has seen.</summary>
    public List<LeaderboardPlayer> diedPlayers = [];

    public BattleRoyalData() { }

    public BattleRoyalData(BattleRoyalModel model) : base(model) { }
}
