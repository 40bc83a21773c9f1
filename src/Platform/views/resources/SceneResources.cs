/*
 * Builds the table that pairs each listed scene with an object describing its resources, all
 * working through one shared resource manager.
 */
using model.config;

namespace views.resources;

/// <summary>The content that every scene needs.</summary>
static class SceneResources
{
    /// <summary>
    /// Every call builds a new dictionary with new entries, so callers that need the same instances
    /// must keep the result. Looking up a scene without an entry through the indexer throws.
    /// </summary>
    public static Dictionary<Scene, ISceneResources> Create(IResourceManager resources) => new()
    {
        [Scene.Match3] = new Match3SceneResources(resources),
        [Scene.World] = new MetaSceneResources(resources, ResourceSource.WorldScene, [], [ResourceGroup.expansion_27_clans]),
        [Scene.WorldEventFood] = new MetaSceneResources(resources, ResourceSource.FoodEventScene, [], [ResourceGroup.expansion_12_food]),
        [Scene.LevelCap] = new MetaSceneResources(resources, ResourceSource.LevelCapScene,
            [ResourceGroup.expansion_21_levelcap], [ResourceGroup.expansion_21_levelcap_gui, ResourceGroup.expansion_27_clans]),
        [Scene.Narrative] = new MetaSceneResources(resources, ResourceSource.NarrativeScene, [], [ResourceGroup.expansion_19_narrative_gui]),
        [Scene.BattleRoyal] = new MetaSceneResources(resources, ResourceSource.BattleRoyalScene,
            [ResourceGroup.battle_royal_scene], [ResourceGroup.battle_royal_pack]),
    };
}
