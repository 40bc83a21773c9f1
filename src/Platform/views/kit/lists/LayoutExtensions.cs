using System.Numerics;
using engine.ui.layout;

namespace views.kit.lists;

public static class LayoutExtensions
{
    /// <summary>For reward cells in bubbles.</summary>
    static readonly Vector2 RewardSize = new(70), RewardSpacing = new(28, 22);

    /// <summary>Sets the size and spacing of reward cells in bubbles and shop cells.</summary>
    public static void SetRewardContainerVisual(this Grid grid) => (grid.Cell, grid.Spacing) = (RewardSize, RewardSpacing);
}
