using engine.scene;
using hud;
using views;
using views.kit.progress;
using views.texts;

namespace events.battleroyal;

/// <summary>The icon of the battle, with a ring that shows the player's progress.</summary>
public sealed class BattleRoyalIconPresenter : EventIconPresenter
{
    const float GrowTime = 0.8f;

    [Bound] CircleProgressAnimator _progressBar;

    /// <summary>The share of the ring that was last shown; negative before the first time.</summary>
    float _shown = -1;

    /// <summary>Shows "results" instead of the time if the player has fallen or is too late.</summary>
    protected override TimeLeft GetTime(long left) =>
        Source.Owner is BattleRoyalEventController battle ? TimeLeft.Of(left, battle.MainEventTimesLeftText) : base.GetTime(left);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Source?.Owner is not BattleRoyalEventController battle) return;
        _progressBar.Node.ActiveSelf = battle.IsRunning;
        float share = SliderExtensions.GetCircleBarFixedValue((float)battle.Data.CurrentStage / battle.Proto.StagesCount);
        if (_shown == share) return;
        if (_shown < 0) _progressBar.SetProgress(share);
        else _progressBar.DoProgress(share, GrowTime);
        _shown = share;
    }
}
