using core;
using model.config;

namespace views.resources;

/// <summary>A scene's own content, and that of the events that run in it.</summary>
/// <param name="source">The name under which the scene holds its content.</param>
/// <param name="groups">Released when the player leaves the scene.</param>
/// <param name="keptGroups">Kept from the first visit on, because the screens of levels use them, too.</param>
sealed class MetaSceneResources(
    IResourceManager resources, ResourceSource source, IReadOnlyList<ResourceGroup> groups, IReadOnlyList<ResourceGroup> keptGroups)
    : BaseController, ISceneResources
{
    public async Task Load(Scene scene)
    {
        await resources.LoadGroups([.. groups, .. keptGroups], source).LoadingTask;
        foreach (var events in Features.All<IEventsContent>())
            await Task.WhenAll(
                events.GetPacksForNextScene(scene).Select(pack => resources.LoadGroup(pack.ResourceGroup, events.CurrentSource, pack.Source).LoadingTask));
    }

    public void Release(Scene nextScene)
    {
        resources.ReleaseGroups(groups, source);
        foreach (var events in Features.All<IEventsContent>())
            foreach (var pack in events.GetUnusedPacks(nextScene))
                resources.ReleaseGroup(pack.ResourceGroup, events.CurrentSource, pack.Source);
    }
}
