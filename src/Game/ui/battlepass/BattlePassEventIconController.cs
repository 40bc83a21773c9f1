/*
 * Starts the bar where it stood before the last level's medals if a gain is to be shown, and lets
 * AnimateHudMT run it up to the present share once the base animation is over.
 */
using engine.scene;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using game.battlepass;
using game.events;
using ui.hud;

namespace ui.battlepass;

/// <summary>The way to the track. It also shows how near the next step is, and fills up when medals arrive from a level.</summary>
public sealed class BattlePassEventIconController : EventIconPresenter
{
    const float FillTime = 0.5f;

    [Bound] Slider _progress;
    Sequence? _filling;

    static BattlePassController Pass => SystemController.GameController.BattlePassController;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        _progress.Value = Pass.GetProgress(WillGain ? Pass.Data.lastLevelReceivedMedals : 0).Share;
    }

    public override async Task AnimateHudMT()
    {
        // Steps passed with the last level's medals. A passedStep of 5 against an earlier Step of
        // 3 gives 2: the bar fills and empties twice, then runs to the present share, 1.5 seconds
        // in all.
        int steps = Pass.Data.passedStep - Pass.GetProgress(Pass.Data.lastLevelReceivedMedals).Step;
        await base.AnimateHudMT();
        // The icon may have gone during the wait.
        if (!Exists) return;
        _filling = new Sequence().WithTarget(this);
        for (; steps > 0; steps--) _filling.Append(_progress.TweenValue(1, FillTime)).AppendCall(() => _progress.Value = 0);
        _filling.Append(_progress.TweenValue(Pass.GetProgress().Share, FillTime));
        await _filling.Done;
    }

    public override void TimescaleHudMT(float timeScale)
    {
        base.TimescaleHudMT(timeScale);
        _filling?.TimeScale = timeScale;
    }
}
