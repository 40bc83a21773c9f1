using core;
using engine.scene;

namespace views;

/// <summary>The base of all components of the game's views: through it they reach the running game.</summary>
public abstract class BaseViewCoreController : Component
{
    protected static ISystemController SystemController => BaseController.SystemController;
}
