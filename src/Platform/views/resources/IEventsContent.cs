using model.config;

namespace views.resources;

/// <summary>The running events of one family, whose content scenes keep in memory.</summary>
public interface IEventsContent : ISceneResourcesChecker
{
    /// <summary>Under which scenes keep the content of the events.</summary>
    ResourceSource CurrentSource { get; }

    /// <summary>Begins to start what can start now: a pack that was missing has come.</summary>
    void UpdateEvents();
}
