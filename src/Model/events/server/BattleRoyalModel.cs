using MessagePack;
using model.user;

namespace model.events.server;

/// <summary>The battle over the lava: a won level is a step forward, a lost life is a fall. Everyone who arrives shares the prize.</summary>
[MessagePackObject]
public sealed class BattleRoyalModel : SessionEventModel
{
    /// <summary>Coins per winner: for one winner, for two and so on.</summary>
    [Key(29)] public List<int> Rewards = [];

    [Key(31)] public int StagesCount;

    /// <summary>Prefixes of series whose levels do not count.</summary>
    [Key(32)] public List<string> IgnoreLevels = [];

    /// <summary>Whether bonus levels are ignored.</summary>
    [Key(33)] public bool IgnoreBonus;

    /// <summary>The picture shown while a level of the session loads.</summary>
    [Key(34)] public string Match3BackgroundKey = "";

    /// <summary>Maximum number of crossings per event.</summary>
    [Key(35)] public int maxSessionsCount;

    protected override (List<string> Series, bool Bonus) GetIgnored() => (IgnoreLevels, IgnoreBonus);
}

public sealed class BattleRoyalData : SessionEventData<BattleRoyalModel>
{
    /// <summary>The current number of steps, and the number last shown in the scene.</summary>
    public int CurrentStage;
    public int PreviousStage;

    /// <summary>Number of remaining players when the scene was last shown.</summary>
    public int PreviousPlayersCount;

    /// <summary>Whether the characters must still comment on a fall.</summary>
    public bool FailNotif;
    public bool LevelCompleteNotif;

    /// <summary>Whether the player has fallen because the time was up, and not because of a lost level.</summary>
    public bool IsLate;

    public bool LastLevelIsBonus;

    /// <summary>Whether a level of the crossing is being played. Closing the game during it counts as a loss.</summary>
    public bool IsInLevel;

    /// <summary>Whether the scene's panel has been shown in this session, and the start window since the last one.</summary>
    public bool ButtonShown;
    public bool PreviewShown;

    /// <summary>Players whose fall has already been shown.</summary>
    public List<LeaderboardPlayer> diedPlayers = [];

    public BattleRoyalData() { }

    public BattleRoyalData(BattleRoyalModel model) : base(model) { }
}
