namespace level.prelose;

/// <summary>The present of the day's level. It is alone, and pops up by itself.</summary>
public sealed class DailyLevelStageQuitPossibleRewardPresenter : BaseStageQuitPossibleRewardPresenter
{
    protected override void OnFirstFrame() => MakeAnimation();
}
