/*
 * Fills in the unlock level each time the tab is opened, and needs no data from the server.
 */
using core;
using engine.scene;
using engine.text;

namespace clans.tabs;

/// <summary>Shows at which level clans are unlocked.</summary>
public sealed class ClansAnnounceTabController : ClansTabController
{
    [Bound] Label _clansUnlockAtLevelText;

    protected override void OnActive()
    {
        // The stored level is one lower than the displayed one: 19 is shown as 20.
        _clansUnlockAtLevelText.Text = string.Format(
            null, LocalizationManager.GetTranslation("clan_announce_text"), SystemController.SystemModel.ClansModel.StartLevel + 1);
        ClansWindowController.InteractableButtons(true);
    }
}
