/*
 * Stands in for the screen of the game by means of a proxy: each call to the interface arrives in
 * Invoke, which answers the few questions that the rules ask and records the rest as text. The
 * effects and their parts are proxies of the same class and share one list, so Shown keeps the
 * order of calls across them. Tests set the properties before they play and search the list
 * afterwards with ShownBy.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using match3.model;
using match3.rules.autoplay;

namespace tests;

/// <summary>A screen that shows nothing and records its calls.</summary>
public class Screen : DispatchProxy
{
    public static (IGameFieldLogicController screen, Screen memory) Create() => Create<IGameFieldLogicController>();

    public static (T screen, Screen memory) Create<T>() where T : IGameFieldLogicController
    {
        // The proxy implements T and derives from Screen, so both results are the same object. The
        // compiler needs the step through object for the cast.
        var screen = Create<T, Screen>();
        return (screen, (Screen)(object)screen);
    }

    IGameFieldEffects? _effects;

    /// <summary>The parts of the effects, by interface.</summary>
    readonly Dictionary<Type, object> _parts = [];

    /// <summary>The calls in order, such as "UpdateBlock(3, 66, 0.1)".</summary>
    public List<string> Shown { get; private set; } = [];

    public GameStatus Status { get; set; } = GameStatus.PLAY;
    public bool GoldenMultiActive { get; set; }
    public bool MultiPreLoseActive { get; set; }

    /// <summary>Whether the board must not shuffle automatically, because boosters are waiting to be placed.</summary>
    public bool HoldsReshuffles { get; set; } = true;

    /// <summary>Used by replays.</summary>
    public GameFieldTimeController Clock { get; } = new();

    /// <summary>Called once, when the board has come to rest.</summary>
    public Action? AtRest { get; set; }

    /// <summary>
    /// The bracket keeps a name from matching longer ones that start with it.
    /// </summary>
    public IEnumerable<string> ShownBy(string name) => Shown.Where(call => call.StartsWith(name + "("));

    protected override object? Invoke(MethodInfo? method, object?[]? args)
    {
        // The members of the effects lead to further interfaces, so the return type is enough to
        // find the part.
        if (method!.DeclaringType == typeof(IGameFieldEffects)) return FindPart(method.ReturnType);
        switch (method.Name)
        {
            case "get_" + nameof(IGameFieldLogicController.Effects): return _effects ??= CreateEffects();
            case "get_" + nameof(IGameFieldLogicController.Status): return Status;
            case "get_" + nameof(IGameFieldLogicController.GoldenMultiActive): return GoldenMultiActive;
            case "get_" + nameof(IGameFieldLogicController.MultiPreLoseActive): return MultiPreLoseActive;
            case "get_" + nameof(IGameFieldLogicController.MainThread): return new Immediate();
            case nameof(IReplayScreen.GetTimeController): return Clock;
            case nameof(IGameFieldLogicController.CanContinuePlacement):
                var atRest = AtRest;
                // Cleared before the call, so that a callback that brings the board to rest again
                // does not run twice.
                AtRest = null;
                atRest?.Invoke();
                return HoldsReshuffles;
        }
        // The screen, the effects and the parts lock the same list, because Shown is shared among
        // them.
        lock (Shown) Shown.Add($"{method.Name}({string.Join(", ", args!.Select(Text))})");
        return null;
    }

    IGameFieldEffects CreateEffects()
    {
        // The new proxy starts with its own empty list, which must be replaced before its first
        // call.
        var effects = Create<IGameFieldEffects, Screen>();
        ((Screen)(object)effects).Shown = Shown;
        return effects;
    }

    object FindPart(Type type)
    {
        lock (_parts)
        {
            // One part per interface is kept, so repeated access gives the same object.
            if (_parts.TryGetValue(type, out var part)) return part;
            _parts[type] = part = Create(type, typeof(Screen));
            ((Screen)part).Shown = Shown;
            return part;
        }
    }

    /// <summary>
    /// Rounding hides the noise of float sums, so 0.82 can be compared as text whatever the
    /// culture. Strings have to come before lists, as a string is itself a sequence of characters.
    /// </summary>
    static string Text(object? value) => value switch
    {
        float number => Math.Round(number, 3).ToString(CultureInfo.InvariantCulture),
        string text => text,
        IEnumerable list => $"[{string.Join(' ', list.Cast<object>())}]",
        _ => $"{value}",
    };

    sealed class Immediate : IMainThreadQueue
    {
        /// <summary>
        /// Runs the action within the call and drops the delay, so the rules never wait for a
        /// frame.
        /// </summary>
        public void ExecuteInUpdate(Action action, float delay = 0) => action();
    }
}
