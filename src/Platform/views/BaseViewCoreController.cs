using core;
using engine.scene;

namespace views;

/// <summary>The base class of all components in the game's views, with access to the running game.</summary>
public abstract class BaseViewCoreController : Component
{
    protected static ISystemController SystemController => BaseController.SystemController;
}
