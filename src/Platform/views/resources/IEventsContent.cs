using model.config;

namespace views.resources;

/// <summary>The running events of one family, whose content scenes keep in memory.</summary>
public interface IEventsContent : ISceneResourcesChecker
{
    /// <summary>The name under which the events' content is held.</summary>
    ResourceSource CurrentSource { get; }

    /// <summary>Starts events that have become possible because a missing pack has arrived.</summary>
    void UpdateEvents();
}
