using System.Numerics;
using engine.scene;
using engine.ui.layout;

namespace rewards;

/// <summary>
/// Arranges the rewards in the window: the most important ones large at the top, all others in rows. If only one group is shown, there is room for a
/// text below.
/// </summary>
public sealed class RewardsWindowWrapFunctionality : Component
{
    /// <summary>From this number on, rewards use two rows.</summary>
    const int TwoRows = 7;

    /// <summary>Scale and vertical position of several large rewards without others below.</summary>
    const float LargeScale = 1.4f, LargeDepth = 84;

    [Bound] Row _mainContainer;
    [Bound] Node _secondaryContainer;
    [Bound] Grid _rewardsGrid;

    public static int GetMaxAdditionalRewardsCount(bool hasMainRewards) =>
        hasMainRewards ? RewardItemDatabase.MaximumRewardsInOneRow : RewardItemDatabase.MaximumShowRewards;

    /// <summary>Arranges the rewards. They keep their positions when one of them leaves.</summary>
    /// <param name="hasRoom">Whether there are no characters next to them.</param>
    public void Put(IReadOnlyList<RewardItemPresenter> main, IReadOnlyList<RewardItemPresenter> additional, bool hasRoom)
    {
        foreach (var cell in main) Put(cell, _mainContainer, RewardItemDatabase.GetRewardsSize(1));
        var size = RewardItemDatabase.GetRewardsSize(main.Count > 0 ? int.MaxValue : additional.Count);
        _rewardsGrid.Node.SetParent(main.Count > 0 ? _secondaryContainer : _mainContainer.Node, keepWorldPlace: false);
        _rewardsGrid.Cell = size;
        _rewardsGrid.Count = additional.Count < TwoRows ? additional.Count : (additional.Count + 1) / 2;
        foreach (var cell in additional) Put(cell, _rewardsGrid, size);
        if (hasRoom && main.Count == 0 && additional.Count > 1)
        {
            _rewardsGrid.Node.Scale = new Vector2(LargeScale);
            _mainContainer.Node.AnchoredPosition -= new Vector2(0, LargeDepth);
        }
        LayoutStage.Rebuild(Node);
        _mainContainer.Enabled = _rewardsGrid.Enabled = false;
    }

    static void Put(RewardItemPresenter cell, LayoutGroup container, Vector2 size)
    {
        cell.Node.SetParent(container.Node, keepWorldPlace: false);
        cell.SetSize(size);
    }
}
