using model.config;

namespace views;

/// <summary>A feature whose scene temporarily replaces the town as the player's home.</summary>
public interface IHomeScene
{
    /// <summary>Null if the town is the player's home.</summary>
    Scene? Home { get; }
}
