/*
 * Answers the event interface with empty packs, finished tasks and empty methods, so a subclass
 * only adds the provider a window asks for.
 */
using core;
using model.config;
using views.resources;

namespace samples;

/// <summary>An event that is active in the sample game.</summary>
public class SampleEvent : IEventController
{
    public string Kind => nameof(SampleEvent);
    public IEnumerable<ResourceGroupSource> GetPacksForNextScene(Scene scene) => [];
    public IEnumerable<ResourceGroupSource> GetUnusedPacks(Scene scene) => [];
    public Task CreateDataAndLoadGroups() => Task.CompletedTask;
    public string GetEventId() => Kind;
    public bool OnPause() => false;
    public void Init() { }
    public void SkipToEnd() { }
    public void Dispose() { }

    /// <summary>
    /// The key comes from the object's hash code, so several events of one class can be active
    /// together.
    /// </summary>
    public void Join(ISystemController game) => game.GameController.LocalEventsController.ActiveEvents[$"sample {GetHashCode()}"] = this;
}
