using System.Numerics;
using hud;
using views;

namespace events.treasurehunt;

/// <summary>The place next to the coins, used by the announcement of the treasure hunt and then by its current chest.</summary>
public sealed class HudTopPanel : EventsIconsPanelController
{
    /// <summary>In scenes of events, the panel leaves room for their currency next to the coins.</summary>
    const float RoomForSupplies = 580;

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        if (ViewManager.IsSceneIsEvent(SystemController.ViewManager.CurrentScene)) Node.AnchoredPosition += new Vector2(RoomForSupplies, 0);
    }

    protected override string GetView(HudIcon source) => source.Owner is TreasureHuntEventController ? "TreasureHuntProgressPanel" : source.View;
}
