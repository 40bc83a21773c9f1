using events.treasurehunt;

namespace hud;

/// <summary>The middle of the upper edge belongs to the treasure hunt: first to its promise, then to the chest that is being filled.</summary>
public sealed class HudTopPanel : EventsIconsPanelController
{
    protected override string GetView(HudIcon source) => source.Owner is TreasureHuntEventController ? "TreasureHuntProgressPanel" : source.View;
}
