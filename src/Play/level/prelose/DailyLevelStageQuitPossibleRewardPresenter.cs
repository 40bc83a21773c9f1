namespace level.prelose;

/// <summary>The present of the daily level. It is the only one shown, and pops up by itself.</summary>
public sealed class DailyLevelStageQuitPossibleRewardPresenter : BaseStageQuitPossibleRewardPresenter
{
    protected override void OnFirstFrame() => MakeAnimation();
}
