using core;
using engine.input;
using engine.scene;
using engine.tasks;
using engine.tweens;
using model.config;
using sound;
using views;

namespace events.battleroyal;

/// <summary>Shows why the player has fallen into the lava. A tap then leads back to the town.</summary>
public sealed class BattleRoyalLosePanel : BaseUIController, IPointerClick
{
    /// <summary>Seconds until the player can leave, and seconds before taps count.</summary>
    const float FallTime = 2.5f, TapDelay = 0.3f;

    [Bound] Node _tapToContinue;
    [Bound] Localize _reason;
    BattleRoyalEventController? _controller;
    bool _canClose;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!_canClose) return;
        _canClose = false;
        SoundManager.StopSoundsByType(AudioMixerType.Sound, immediate: true);
        _controller?.ReportWindow("continue", "lose");
        SystemController.ViewManager.LeaveFor(ViewManager.BaseMetaScene, ThisWindow).Forget();
    }

    protected override void PrepareLinks()
    {
        _controller = Features.Find<BattleRoyalEventController>();
        if (_controller is { Data.IsLate: true }) _reason.Term = "lava_desc_lose";
        _controller?.Settle();
        new Sequence().WithTarget(this)
            .InsertCall(FallTime, () => _tapToContinue.ActiveSelf = true)
            .InsertCall(FallTime + TapDelay, () => _canClose = true);
    }
}
