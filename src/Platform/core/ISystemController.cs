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

/// <summary>The root of the running game. Its members are null until the start has reached them.</summary>
public interface ISystemController : IGameRoot, IDisposable
{
    /// <summary>May be replaced at the start if the game server has a newer state.</summary>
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

    /// <summary>Opened if the game was started with <c>-editor</c>.</summary>
    PipeReadController EditorLink { get; }

    /// <summary>Whether no window may open automatically, because the player's state may still change.</summary>
    bool Silent { get; set; }

    /// <summary>Restarts the game with another state, without ending the program.</summary>
    Task Restart(UserData user);

    /// <summary>Resets the local events of a type to their configured values for this player.</summary>
    void UpdateLocalEventsModel(LocalEventType type);

    /// <summary>Resets the daily quests to their configured values.</summary>
    void UpdateDailyQuestsModelModel();
}
