using model.config;

namespace views;

/// <summary>A feature with a scene to which the player may return from a level.</summary>
public interface ILevelReturnPoint
{
    /// <summary>Null if this level does not belong to it.</summary>
    Scene? ReturnScene { get; }
}
