using System.Reflection;
using match3.model;

namespace match3.rules.autoplay;

/// <summary>Shows every effect on the screen, if there is one, and then writes it into the game record.</summary>
public class RecordedEffects : DispatchProxy
{
    IGameFieldEffects? _screen;
    AutoplayRecord _record = null!;

    public static IGameFieldEffects Create(IGameFieldEffects? screen, AutoplayRecord record)
    {
        var effects = Create<IGameFieldEffects, RecordedEffects>();
        ((RecordedEffects)effects)._screen = screen;
        ((RecordedEffects)effects)._record = record;
        return effects;
    }

    protected override object? Invoke(MethodInfo? effect, object?[]? arguments)
    {
        if (_screen != null) effect!.Invoke(_screen, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        _record.Rec(effect!.Name, arguments!);
        return null;
    }
}
