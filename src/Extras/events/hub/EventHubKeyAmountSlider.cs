/*
 * Fills the bar and the text from the same capped number of keys, so the two agree.
 */
using System.Globalization;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.events.hub;

namespace events.hub;

/// <summary>Shows how many of the keys for an episode the player has.</summary>
public sealed class EventHubKeyAmountSlider : BaseEventHubItemPresenter
{
    [Bound] Slider _keysProgressBar;
    [Bound] Label _keysProgressValueText;

    public void UpdateSlider(HubData card)
    {
        // Extra keys are not shown: 12 keys for a price of 10 read "10/10".
        int shown = Math.Min(card.KeysAvailable, card.KeysNeeded);
        // A price of zero counts as full, which also avoids dividing by zero.
        _keysProgressBar.Value = card.KeysNeeded == 0 ? 1 : (float)shown / card.KeysNeeded;
        _keysProgressValueText.Text = string.Create(CultureInfo.InvariantCulture, $"{shown}/{card.KeysNeeded}");
    }
}
