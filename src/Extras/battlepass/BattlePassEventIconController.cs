using core;
using engine.scene;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using hud;

namespace battlepass;

/// <summary>
/// The icon that opens the track. It shows the progress to the next step, and fills when medals arrive from a level. The bar stays full until the
/// player has seen the steps that they have reached.
/// </summary>
public class BattlePassEventIconController : EventIconPresenter
{
    const float FillTime = 0.5f;

    [Bound] Slider _progress;
    Sequence? _filling;
    (int Medals, bool HasUnseenRewards) _shown;

    protected static BattlePassController Pass => Features.Get<BattlePassController>();
    static float Share => Pass.HasUnseenRewards ? 1 : Pass.Track.GetProgress().Share;

    /// <summary>The medals that will fly to the bar. At the end of the track, they go to the money box instead.</summary>
    static int NewMedals => Pass.Data.moneyboxCount > 0 ? 0 : Pass.Data.lastLevelReceivedMedals;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        _progress.Value = WillGain ? Pass.Track.GetProgress(NewMedals).Share : Share;
    }

    public override async Task AnimateHudMT()
    {
        int steps = Pass.Data.passedStep - Pass.Track.GetProgress(NewMedals).Step;
        await base.AnimateHudMT();
        if (!Exists) return;
        _filling = new Sequence().WithTarget(this);
        for (int emptied = Pass.HasUnseenRewards ? steps - 1 : steps; emptied > 0; emptied--)
            _filling.Append(_progress.TweenValue(1, FillTime)).AppendCall(() => _progress.Value = 0);
        _filling.Append(_progress.TweenValue(Share, FillTime));
        _filling.AtSpeed(HudMTSpeed);
        await _filling.Done;
    }

    public override void TimescaleHudMT(float timeScale)
    {
        base.TimescaleHudMT(timeScale);
        _filling?.TimeScale = timeScale;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        var state = (Pass.Data.allItemCount, Pass.HasUnseenRewards);
        if (state == _shown || WillGain) return;
        _shown = state;
        _progress.Value = Share;
    }
}
