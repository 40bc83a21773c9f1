using views.resources;

namespace core;

/// <summary>Controls one local or hub event while it lasts.</summary>
public interface IEventController : ISceneResourcesChecker, IDisposable
{
    /// <summary>Finds or creates the player's record, and loads the event's content. Called before <see cref="Init"/>.</summary>
    Task CreateDataAndLoadGroups();

    void Init();

    string GetEventId();

    /// <summary>The type of the event.</summary>
    string Kind { get; }

    /// <summary>Whether the event is paused.</summary>
    bool OnPause();

    /// <summary>For testers: ends the event's time.</summary>
    void SkipToEnd();
}
