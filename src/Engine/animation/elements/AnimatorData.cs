using engine.templates;

namespace engine.animation.elements;

enum ParameterKind { Bool, Int, Trigger }

/// <summary>A value that code sets and transitions check.</summary>
sealed record Parameter(string Name, ParameterKind Kind, int Default);

enum Comparison { Equal, Unequal, Greater, Less }

sealed record Condition(int Parameter, Comparison Comparison, int Value)
{
    public bool Holds(int value) => Comparison switch
    {
        Comparison.Equal => value == Value,
        Comparison.Unequal => value != Value,
        Comparison.Greater => value > Value,
        _ => value < Value,
    };
}

/// <param name="From">Null for any state.</param>
/// <param name="To">The state that follows.</param>
/// <param name="Conditions">All must hold.</param>
/// <param name="AtEnd">Waits until the animation has played to its end.</param>
/// <param name="Mix">Seconds over which the new state blends in.</param>
sealed record Transition(string? From, string To, Condition[] Conditions, bool AtEnd, float Mix);

/// <summary>A set of states, one of which is active. Each plays the animation of its name.</summary>
sealed record Layer(string Name, string Start, float Weight, Transition[] Transitions);

/// <summary>The animations of a view's elements, with the states and transitions that play them.</summary>
public sealed class AnimatorData
{
    readonly Dictionary<(Type, string), object?> _assets = [];
    readonly ValueParser _values;

    internal AnimatorData(string name, AnimationSet animations, ValueParser values) => (Name, Animations, _values) = (name, animations, values);

    public string Name { get; }
    public AnimationSet Animations { get; }
    internal Parameter[] Parameters { get; init; } = [];
    internal Layer[] Layers { get; init; } = [];

    /// <summary>A picture or something else that an animation names.</summary>
    internal object? FindAsset(Type type, string name)
    {
        if (_assets.TryGetValue((type, name), out object? known)) return known;
        if (!_values.Knows(type)) Log.Warning($"{Name}: a {type.Name} cannot be changed by an animation");
        else if (_values.TryParse(type, name, out known) is { } problem) Log.Warning($"{Name}: {problem}");
        _assets.Add((type, name), known);
        return known;
    }
}
