using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace model.config;

/// <summary>
/// One of several games in the same process, with its own value of every <see cref="PerGame{T}"/>. The program itself runs only one
/// game and needs none of these.
/// </summary>
public sealed class GameRun
{
    static readonly AsyncLocal<GameRun?> Present = new();

    readonly ConcurrentDictionary<object, object> _values = new();

    /// <summary>The game that the calling thread or task belongs to; null for the program's only one.</summary>
    internal static GameRun? Current => Present.Value;

    /// <summary>Makes this thread, and the threads and tasks that it starts from now on, belong to this game.</summary>
    public void Enter() => Present.Value = this;

    internal StrongBox<T> Find<T>(PerGame<T> value, Func<T> create) =>
        (StrongBox<T>)_values.GetOrAdd(value, static (_, create) => new StrongBox<T>(create()), create);
}
