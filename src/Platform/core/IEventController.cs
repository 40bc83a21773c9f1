using views.resources;

namespace core;

/// <summary>Runs one event of the player's own, for as long as it lasts.</summary>
public interface IEventController : ISceneResourcesChecker, IDisposable
{
    /// <summary>Finds the player's record, or makes one, and loads what the event needs. Comes before <see cref="Init"/>.</summary>
    Task CreateDataAndLoadGroups();

    void Init();

    string GetEventId();

    /// <summary>The type of the event.</summary>
    string Kind { get; }

    bool OnPause();

    /// <summary>For testers: its time runs out.</summary>
    void SkipToEnd();
}
