/*
 * Implements the event interface with empty results and finished tasks, so that a test can join an
 * event without content and override only the pack methods.
 */
using core;
using model.config;
using views.resources;

namespace tests.events;

/// <summary>The minimum that an event needs to join the running game.</summary>
class SampleEvent : IEventController
{
    public string Kind => nameof(SampleEvent);
    public virtual IEnumerable<ResourceGroupSource> GetPacksForNextScene(Scene scene) => [];
    public virtual IEnumerable<ResourceGroupSource> GetUnusedPacks(Scene scene) => [];
    public Task CreateDataAndLoadGroups() => Task.CompletedTask;
    public string GetEventId() => Kind;
    public bool OnPause() => false;
    public void Init() { }
    public void SkipToEnd() { }
    public void Dispose() { }

    /// <summary>
    /// The hash code in the key keeps two events of one class apart.
    /// </summary>
    public void Join() => RunningGame.System.GameController.LocalEventsController.ActiveEvents[$"{GetType().Name} {GetHashCode()}"] = this;
}
