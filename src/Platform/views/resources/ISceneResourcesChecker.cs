using model.config;

namespace views.resources;

/// <summary>Events whose content scenes keep in memory while they run.</summary>
public interface ISceneResourcesChecker
{
    IEnumerable<ResourceGroupSource> GetPacksForNextScene(Scene scene);
    IEnumerable<ResourceGroupSource> GetUnusedPacks(Scene scene);
}

/// <param name="Source">The event that needs the group.</param>
public readonly record struct ResourceGroupSource(ResourceGroup ResourceGroup, string Source);
