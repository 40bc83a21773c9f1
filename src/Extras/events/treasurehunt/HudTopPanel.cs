using System.Numerics;
using hud;
using views;

namespace events.treasurehunt;

/// <summary>The place beside the coins belongs to the treasure hunt: first to its promise, then to the chest that is being filled.</summary>
public sealed class HudTopPanel : EventsIconsPanelController
{
    /// <summary>In the scenes of events the panel makes room for supplies and pages, which stand beside the coins there.</summary>
    const float RoomForSupplies = 580;

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        if (ViewManager.IsSceneIsEvent(SystemController.ViewManager.CurrentScene)) Node.AnchoredPosition += new Vector2(RoomForSupplies, 0);
    }

    protected override string GetView(HudIcon source) => source.Owner is TreasureHuntEventController ? "TreasureHuntProgressPanel" : source.View;
}
