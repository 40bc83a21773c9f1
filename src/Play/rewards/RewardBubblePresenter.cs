using engine.scene;
using engine.text;
using engine.ui.layout;
using model.content;
using views.kit.bubbles;
using views.kit.lists;

namespace rewards;

/// <summary>Shows what can be won. The bubble takes the size of its content.</summary>
public class RewardBubblePresenter : BaseBubblePresenter
{
    [Bound] RewardItemPresenter _rewardPrefab;
    [Bound] GridByCenterLayoutGroup _container;

    /// <summary>Says how to get it, above what it is.</summary>
    [Bound] Label? _hint;

    /// <summary>The fewest cells for which a row has room.</summary>
    [Bound] int _minConstraintCount = 1;

    readonly List<RewardItemPresenter> _instantiatedRewards = [];
    RewardModel? _rewardModel;
    bool _rewardsInstantiated;

    /// <summary>The element that the cells of the rewards hang in.</summary>
    protected Node Container => _container.Node;

    /// <summary>How many cells stand in a row.</summary>
    public int ConstraintCount => _container.Count;

    /// <param name="rewardModel">Null for a bubble that only has its text.</param>
    /// <param name="preinstalled">The view has the cells already.</param>
    public void Init(RewardModel? rewardModel, bool autoHide, bool preinstalled = false)
    {
        AutoHide = autoHide;
        _rewardsInstantiated = preinstalled;
        UpdateModel(rewardModel);
        if (preinstalled) return;
        foreach (var reward in _instantiatedRewards) reward.Node.Destroy();
        _instantiatedRewards.Clear();
        if (IsOpen || ShowInProgress) OnStartShow();
    }

    public void SetHint(string text)
    {
        _hint?.Text = text;
        _hint?.Node.ActiveSelf = text != "";
    }

    public void UpdateModel(RewardModel? rewardModel)
    {
        _rewardModel = rewardModel;
        _container.Node.ActiveSelf = rewardModel != null;
        _container.SetRewardContainerVisual();
        _container.Count = Math.Max(_minConstraintCount, GetRowLength(GetShownRewards().Count()));
    }

    protected override void OnStartShow()
    {
        if (_rewardModel == null || _rewardsInstantiated) return;
        _rewardsInstantiated = true;
        foreach (var reward in GetShownRewards()) _instantiatedRewards.Add(_rewardPrefab.Clone(reward, _container.Node));
        LayoutStage.Rebuild(Node);
    }

    IEnumerable<IReward> GetShownRewards() => _rewardModel == null ? []
        : _rewardModel.rewards.Where(static reward => reward.IsView && reward.CanDisplay(SystemController) && reward.Type.NeedShowByTooltip());

    /// <summary>Two rows at most for what is usually won, and both about as long.</summary>
    static int GetRowLength(int count) => count switch
    {
        <= 5 => count,
        <= 7 => 4,
        _ => 5,
    };
}
