/*
 * Creates one effects object per area, all but the sound loops around the same game controller,
 * and hands them to the rules through IGameFieldEffects. Stop ends whatever would otherwise
 * continue after an attempt.
 */
using match3.model;

namespace match3.control.effects;

/// <summary>All views, sounds and vibrations for what the rules do.</summary>
public sealed class GameFieldEffectsController(GameFieldLogicController game) : IGameFieldEffects
{
    public IPieceEffects Pieces { get; } = new PieceEffects(game);
    public ICoverEffects Covers { get; } = new CoverEffects(game);
    public IObstacleEffects Obstacles { get; } = new ObstacleEffects(game);
    public IMachineEffects Machines { get; } = new MachineEffects(game);
    public ISpecialEffects Specials { get; } = new SpecialEffects(game);
    public MultiEffects Multis { get; } = new(game);
    public GoalEffects Goals { get; } = new(game);
    public TurnEffects Turns { get; } = new(game);
    public TapEffects Taps { get; } = new(game);
    public SoundLoops Loops { get; } = new();

    /// <summary>
    /// The public properties have concrete types, which give access to members outside the
    /// interfaces, so the interface versions are implemented explicitly and return the same
    /// objects.
    /// </summary>
    IMultiEffects IGameFieldEffects.Multis => Multis;
    IGoalEffects IGameFieldEffects.Goals => Goals;
    ITurnEffects IGameFieldEffects.Turns => Turns;

    /// <summary>Stops all continuous sounds and vibrations at the end of an attempt.</summary>
    public void Stop()
    {
        Turns.Stop();
        Multis.Stop();
        Goals.Stop();
        Taps.Stop();
        Loops.StopAll();
    }
}
