using engine.scene;
using engine.text;
using engine.ui.layout;
using model.content;
using views.kit.bubbles;
using views.kit.lists;

namespace rewards;

/// <summary>Shows possible rewards. The bubble adapts to the size of its content.</summary>
public class RewardBubblePresenter : BaseBubblePresenter
{
    [Bound] RewardItemPresenter _rewardPrefab;
    [Bound] GridByCenterLayoutGroup _container;

    /// <summary>Explains above the rewards how to get them.</summary>
    [Bound] Label? _hint;

    /// <summary>Minimum number of cells for the width of a row.</summary>
    [Bound] int _minConstraintCount = 1;

    readonly List<RewardItemPresenter> _instantiatedRewards = [];
    RewardModel? _rewardModel;
    bool _rewardsInstantiated;

    /// <summary>Parent of the cells.</summary>
    protected Node Container => _container.Node;

    /// <summary>Number of cells per row.</summary>
    public int ConstraintCount => _container.Count;

    /// <param name="rewardModel">Null for a bubble with only a text.</param>
    /// <param name="preinstalled">Whether the view already contains the cells.</param>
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

    /// <summary>Splits common amounts into at most two rows of similar length.</summary>
    static int GetRowLength(int count) => count switch
    {
        <= 5 => count,
        <= 7 => 4,
        _ => 5,
    };
}
