using model.config;

namespace core;

/// <summary>The base of every controller: through it they reach each other, the configuration and the player's state.</summary>
public abstract class BaseController
{
    /// <summary>The running game, which puts itself here.</summary>
    public static ISystemController SystemController { get; set; } = null!;

    protected static SystemModel SystemModel => SystemController.SystemModel;
}
