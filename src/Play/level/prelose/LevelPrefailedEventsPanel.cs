using engine.scene;
using engine.tweens;
using level.kinds;
using views;

namespace level.prelose;

/// <summary>Shows everything that events would gain from a level, when it is about to be lost.</summary>
public sealed class LevelPrefailedEventsPanel : BaseViewCoreController
{
    const float Start = 0.2f, Delay = 0.05f;

    [Bound] Node _possibleRewards;
    [Bound] BaseStageQuitPossibleRewardPresenter _possibleRewardPrefab;

    /// <summary>The daily level does not count for events, but has its own present.</summary>
    [Bound] DailyLevelStageQuitPossibleRewardPresenter _dailyRewardPrefab;

    /// <returns>Whether there is anything to show.</returns>
    public bool Init()
    {
        var points = LevelKind.Current.HasEvents ? PrelosePoints.GetPossibleRewards(SystemController.User.LevelData!.difficult) : [];
        foreach (var point in points) _possibleRewardPrefab.Node.Clone(_possibleRewards).Require<BaseStageQuitPossibleRewardPresenter>().Init(point);
        if (LevelKind.Current.HasPresent) _dailyRewardPrefab.Node.Clone(_possibleRewards);
        return Node.ActiveSelf = _possibleRewards.Children.Count > 0;
    }

    /// <summary>Lets the pictures pop up one by one.</summary>
    public void AddShowAnimation(Sequence sequence)
    {
        foreach (var (i, reward) in _possibleRewards.AllBelow<BaseStageQuitPossibleRewardPresenter>().Index())
            sequence.Insert(Start + i * Delay, reward.MakeAnimation());
    }
}
