namespace match3.model;

/// <summary>
/// How the rules show a game. The names and the order of arguments are also used by the commands in game records. Indices are cells, data are packed
/// codes, and delays are in seconds from the current step. The caller may change lists after the call.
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
