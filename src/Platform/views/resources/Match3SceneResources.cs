/*
 * Holds the gamefield group under one source, which Load and Release must both name.
 */
using analytics;
using model.config;

namespace views.resources;

/// <summary>The board's content, which stays in memory between consecutive levels.</summary>
sealed class Match3SceneResources(IResourceManager resources) : ISceneResources
{
    public async Task Load(Scene scene)
    {
        StatisticController.SendActionsEvent("loading_match3", "start_loading_resources");
        await resources.LoadGroup(ResourceGroup.gamefield, ResourceSource.Match3SceneLoader).LoadingTask;
        StatisticController.SendActionsEvent("loading_match3", "end_loading_resources");
    }

    public void Release(Scene nextScene)
    {
        // From level to level the holder stays, so the next Load finds the group loaded and has
        // nothing to wait for.
        if (nextScene != Scene.Match3) resources.ReleaseGroup(ResourceGroup.gamefield, ResourceSource.Match3SceneLoader);
    }
}
