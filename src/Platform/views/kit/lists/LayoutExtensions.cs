using System.Numerics;
using engine.ui.layout;

namespace views.kit.lists;

public static class LayoutExtensions
{
    /// <summary>Of reward cells in bubbles.</summary>
    static readonly Vector2 RewardSize = new(70), RewardSpacing = new(28, 22);

    /// <summary>Arranges reward cells as bubbles and shop cells have them.</summary>
    public static void SetRewardContainerVisual(this Grid grid) => (grid.Cell, grid.Spacing) = (RewardSize, RewardSpacing);
}
