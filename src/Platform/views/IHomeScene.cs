using model.config;

namespace views;

/// <summary>A feature in whose scene the player is at home for a while, instead of in the world.</summary>
public interface IHomeScene
{
    /// <summary>Null while the player's home is the world.</summary>
    Scene? Home { get; }
}
