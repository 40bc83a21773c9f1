using content;
using game.flow;
using model.config;
using views;
using views.loader;
using views.resources;

namespace core;

/// <summary>The root of the running game. A member is null until start-up has come to it.</summary>
public interface ISystemController : IDisposable
{
    SystemModel SystemModel { get; }
    LocaleController LocaleController { get; }
    IResourceManager ResourceManager { get; }
    GameController GameController { get; }
    ViewManager ViewManager { get; }
    CameraManager CameraManager { get; }
    LoaderController LoaderController { get; }
    IExpansionController ExpansionController { get; }

    /// <summary>The player's state may still change: no window opens by itself.</summary>
    bool Silent { get; set; }
}
