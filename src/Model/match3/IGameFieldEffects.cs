namespace match3.model;

/// <summary>
/// What the rules show of a game. The names and the order of the arguments are also those of the commands in a
/// game record. Indexes are cells, data are packed codes, delays count in seconds from the step that asks.
/// Lists belong to the caller, who may change them after the call.
/// </summary>
public interface IGameFieldEffects
{
    IPieceEffects Pieces { get; }
    ICoverEffects Covers { get; }
    IObstacleEffects Obstacles { get; }
    IMachineEffects Machines { get; }
    ISpecialEffects Specials { get; }
    IMultiEffects Multis { get; }
    IGoalEffects Goals { get; }
    ITurnEffects Turns { get; }
}
