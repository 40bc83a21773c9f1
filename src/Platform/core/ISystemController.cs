using content;
using core.validation;
using model.config;
using model.user;
using server;
using services.external;
using services.segments;
using views;
using views.loader;
using views.resources;

namespace core;

/// <summary>The root of the running game. A member is null until start-up has come to it.</summary>
public interface ISystemController : IGameRoot, IDisposable
{
    /// <summary>The game server may have a newer state when the game starts.</summary>
    new UserData User { get; set; }

    IFeatures Features { get; }
    UserController UserController { get; }
    ServerController ServerController { get; }
    ExternalController ExternalController { get; }
    ViewManager ViewManager { get; }
    IResourceManager ResourceManager { get; }
    CameraManager CameraManager { get; }
    LoaderController LoaderController { get; }
    ABTestController ABTestController { get; }
    SoftUpdateController SoftUpdateController { get; }
    IExpansionController ExpansionController { get; }
    SegmentationController SegmentationController { get; }
    StateConflictController StateConflictController { get; }
    FileNameFinder FileNameFinderController { get; }
    LocaleController LocaleController { get; }
    StateValidController StateValidator { get; }

    /// <summary>Open when the game was started with <c>-editor</c>.</summary>
    PipeReadController EditorLink { get; }

    /// <summary>The player's state may still change: no window opens by itself.</summary>
    bool Silent { get; set; }

    /// <summary>Begins anew, without leaving the program, with a state that takes the place of the player's.</summary>
    Task Restart(UserData user);

    /// <summary>Gives the local events of a type the values back that they are configured with for this player.</summary>
    void UpdateLocalEventsModel(LocalEventType type);

    /// <summary>Gives the quests of the day their configured values back.</summary>
    void UpdateDailyQuestsModelModel();
}
