/*
 * Fills its place on the tray with a key bubble if the coming attempt is the first and pays keys,
 * and otherwise leaves the place as it was.
 */
using core;
using engine.scene;
using level;
using model.config;
using views.texts;

namespace events.hub;

/// <summary>Shows before a level how many keys it gives.</summary>
partial class HubEventsController : IShowOnTray
{
    public TrayPlace TrayPlace => TrayPlace.HubKeys;

    public void ShowOnTray(Node place)
    {
        if (!WillBringKeys()) return;
        var keys = SystemController.ResourceManager.InstantiatePrefabByName<EventHubStartMatchBubble>(
            "EventHubStartMatchBubble", ResourceGroup.expansion_20_eventhub, place);
        keys?.Init(TextTagsSetter.GetFormattedMaterialText(ScriptLocalization.EventHub_KeysTooltip, MaterialNames.MaterialDarkGreen), GetKeysCountByLevel());
        // Stays hidden if the prefab could not be created.
        place.ActiveSelf = keys != null;
    }
}
