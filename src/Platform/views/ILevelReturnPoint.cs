using model.config;

namespace views;

/// <summary>A feature with a scene of its own, to which the player may return from a level instead of to the place he came from.</summary>
public interface ILevelReturnPoint
{
    /// <summary>Null when it is not about this level.</summary>
    Scene? ReturnScene { get; }
}
