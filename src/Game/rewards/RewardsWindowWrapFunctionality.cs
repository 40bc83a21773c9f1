using System.Numerics;
using engine.scene;
using engine.ui.layout;

namespace rewards;

/// <summary>
/// Places what the rewards window shows: rewards that matter most stand large above, all others in rows. Where only one kind
/// is shown, there is room for words below.
/// </summary>
public sealed class RewardsWindowWrapFunctionality : Component
{
    /// <summary>From this number on, they stand in two rows.</summary>
    const int TwoRows = 7;

    [Bound] Row _mainContainer;
    [Bound] Node _secondaryContainer;
    [Bound] Grid _rewardsGrid;

    public static int GetMaxAdditionalRewardsCount(bool hasMainRewards) =>
        hasMainRewards ? RewardItemDatabase.MaximumRewardsInOneRow : RewardItemDatabase.MaximumShowRewards;

    /// <summary>They keep their places when one of them leaves.</summary>
    public void Put(IReadOnlyList<RewardItemPresenter> main, IReadOnlyList<RewardItemPresenter> additional)
    {
        foreach (var cell in main) Put(cell, _mainContainer, RewardItemDatabase.GetRewardsSize(1));
        var size = RewardItemDatabase.GetRewardsSize(main.Count > 0 ? int.MaxValue : additional.Count);
        _rewardsGrid.Node.SetParent(main.Count > 0 ? _secondaryContainer : _mainContainer.Node, keepWorldPlace: false);
        _rewardsGrid.Cell = size;
        _rewardsGrid.Count = additional.Count < TwoRows ? additional.Count : (additional.Count + 1) / 2;
        foreach (var cell in additional) Put(cell, _rewardsGrid, size);
        LayoutStage.Rebuild(Node);
        _mainContainer.Enabled = _rewardsGrid.Enabled = false;
    }

    static void Put(RewardItemPresenter cell, LayoutGroup container, Vector2 size)
    {
        cell.Node.SetParent(container.Node, keepWorldPlace: false);
        cell.SetSize(size);
    }
}
