using model.config;

namespace core;

/// <summary>The base class of controllers, with access to the game, the configuration and the player's state.</summary>
public abstract class BaseController
{
    static readonly PerGame<ISystemController> Running = new(static () => null!);

    /// <summary>The running game. Set by the game itself.</summary>
    public static ISystemController SystemController { get => Running.Value; set => Running.Value = value; }

    protected static SystemModel SystemModel => SystemController.SystemModel;
}
