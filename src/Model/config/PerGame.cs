using System.Runtime.CompilerServices;

namespace model.config;

/// <summary>
/// A static value that ends with the running game: tests run many games side by side, and each has its own.
/// </summary>
/// <param name="create">Creates the initial value for each game.</param>
public sealed class PerGame<T>(Func<T> create)
{
    readonly Lazy<StrongBox<T>> _ofProgram = new(() => new StrongBox<T>(create()));

    public ref T Value => ref (GameRun.Current?.Find(this, create) ?? _ofProgram.Value).Value!;
}
