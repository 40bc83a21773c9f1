using System.Reflection;
using match3.model;

namespace match3.rules;

/// <summary>Shows every effect on the screen, if there is one, and then writes it into the game record, if one is kept.</summary>
public class GameFieldEffects : DispatchProxy
{
    GameFieldLogicCore _core = null!;

    public static IGameFieldEffects Create(GameFieldLogicCore core)
    {
        var effects = Create<IGameFieldEffects, GameFieldEffects>();
        ((GameFieldEffects)effects)._core = core;
        return effects;
    }

    protected override object? Invoke(MethodInfo? effect, object?[]? arguments)
    {
        if (_core.LogicController is { } screen) effect!.Invoke(screen, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        _core.Recorder?.Rec(effect!.Name, arguments!);
        return null;
    }
}
