/*
 * Shows parts of the HUD and plays the return from a level with two sample events. ComeBack joins
 * the events to the game, enters the level scene and goes back to the world, where the HUD can ask
 * each event for its icon and its gain. Gained answers these requests from its constructor values.
 */
using System.Numerics;
using core;
using engine.tasks;
using hud;
using model.config;
using spares.hud;
using views.kit.recipes;

namespace samples;

/// <summary>The HUD with events, and what they receive after a level.</summary>
static class HudSamples
{
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["World_after_level"] = static game => ComeBack(game).Forget(),
        ["HudBottomRightPanel"] = static game =>
            ((HudBottomRightPanel)game.ViewManager.Show(UiPanel.HudBottomRightPanel)!).ShowIcon(UiPanel.TerritoriesButton, ResourceGroup.gui),
        ["SpeechBubbles"] = static game =>
        {
            var panel = (SpeechBubblesController)game.ViewManager.Show(UiPanel.SpeechBubbles)!;
            // The bubble is placed before its animation restarts, so the animation plays at the
            // new position.
            panel.SpeechBubble!.Node.LocalPosition = new Vector2(600, 160);
            panel.SpeechBubble.Node.Require<TweenAnimation>().Restart();
        },
    };

    static async Task ComeBack(ISystemController game)
    {
        // Both events join before the scene changes, so they are already present when the world
        // returns.
        new Gained("TreasureEra", "TreasureEraEventIcon", ResourceGroup.expansion_45_treasure_era, "treasure_era_icon", 3).Join(game);
        new Gained("FunnyDucks", "FunnyDucksEventIcon", ResourceGroup.expansion_24_funny_ducks, "funny_ducks_icon", 1).Join(game);
        await game.ViewManager.SwitchSceneAsync(Scene.Match3);
        // Leaves the level scene up for half a second before going back.
        await Wait.Seconds(0.5);
        await game.ViewManager.SwitchSceneAsync(Scene.World);
    }

    /// <summary>The minimum that an event needs for an icon that receives the results of levels.</summary>
    sealed class Gained(string kind, string view, ResourceGroup group, string sprite, int count) : SampleEvent, IHaveHudIcons, IHudMTController
    {
        /// <summary>
        /// False until the gain has been delivered, then true for good, so one event presents its
        /// gain once.
        /// </summary>
        bool _hasArrived;

        /// <summary>
        /// The icon refers back to this object, which links it to the gain reported below.
        /// </summary>
        public IEnumerable<HudIcon> GetHudIcons() => [new HudIcon(kind, view, group, this)];
        public bool MeetsHudMTConditions() => !_hasArrived;
        /// <summary>
        /// Despite its name, this makes the condition above false from now on.
        /// </summary>
        public void ResetHudMTConditions() => _hasArrived = true;
        public HudGain GetHudGain() => new(sprite, group, count);
    }
}
