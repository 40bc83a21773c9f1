/*
 * Wraps each group of effects in a proxy, so that a call to any effect ends in Part.Invoke, which
 * passes it to the screen's own object and then writes its name and arguments into the record. All
 * groups share that one record. Without a screen the groups still exist and only record.
 */
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using match3.model;

namespace match3.rules.autoplay;

/// <summary>Shows every effect on the screen, if there is one, and writes it into the record.</summary>
public sealed class RecordedEffects(IGameFieldEffects? screen, AutoplayRecord record) : IGameFieldEffects
{
    public IPieceEffects Pieces { get; } = Part.Create(screen?.Pieces, record);
    public ICoverEffects Covers { get; } = Part.Create(screen?.Covers, record);
    public IObstacleEffects Obstacles { get; } = Part.Create(screen?.Obstacles, record);
    public IMachineEffects Machines { get; } = Part.Create(screen?.Machines, record);
    public ISpecialEffects Specials { get; } = Part.Create(screen?.Specials, record);
    public IMultiEffects Multis { get; } = Part.Create(screen?.Multis, record);
    public IGoalEffects Goals { get; } = Part.Create(screen?.Goals, record);
    public ITurnEffects Turns { get; } = Part.Create(screen?.Turns, record);

    [SuppressMessage("Performance", "CA1852", Justification = "The class that stands for an interface is derived from this one when it is created")]
    class Part : DispatchProxy
    {
        object? _screen;
        AutoplayRecord _record = null!;

        public static T Create<T>(T? screen, AutoplayRecord record) where T : class
        {
            // The proxy is constructed without arguments, so its fields must be filled before it
            // is handed out. The generated class both implements T and derives from Part, which is
            // why the cast works.
            var effects = Create<T, Part>();
            var part = (Part)(object)effects;
            (part._screen, part._record) = (screen, record);
            return effects;
        }

        protected override object? Invoke(MethodInfo? effect, object?[]? arguments)
        {
            // An exception from the screen reaches the caller unwrapped, and the effect is then
            // not recorded.
            if (_screen != null) effect!.Invoke(_screen, BindingFlags.DoNotWrapExceptions, null, arguments, null);
            _record.Rec(effect!.Name, arguments!);
            return null;
        }
    }
}
