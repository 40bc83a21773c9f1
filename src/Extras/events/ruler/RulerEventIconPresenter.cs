using engine.draw;
using engine.scene;
using engine.tweens;
using hud;
using model.config;
using sound;

namespace events.ruler;

/// <summary>The icon of the pinata party, with the next pinata and the progress towards it.</summary>
public sealed class RulerEventIconPresenter : BarIconPresenter
{
    const float FillTime = 0.5f, ReachedTime = 0.45f;

    [Bound] Image _icon;

    RulerEventController Ruler => (RulerEventController)Source.Owner;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        Ruler.OpenState.SetIconShown();
        // The result of the last level has not visibly arrived yet.
        ShowStage(WillGain ? Ruler.Data.IconLastShownStep : Ruler.Data.CompletedSteps);
    }

    /// <summary>Lets a reached pinata jump, and replaces it by the next one.</summary>
    public override async Task AnimateHudMT()
    {
        int before = Ruler.Data.IconLastShownStep, now = Ruler.Data.CompletedSteps;
        int reached = Ruler.Proto.StepsProto.Keys.LastOrDefault(step => step > before && step <= now);
        await base.AnimateHudMT();
        if (!Exists) return;
        if (reached > 0)
        {
            await Fill(1, FillTime);
            if (!Exists) return;
            SoundManager.Play(AudioClipType.mg_deductive_right1);
            await _icon.Node.PunchScale(new(0.4f), ReachedTime, vibrato: 2).Done;
            if (!Exists || reached == Ruler.GetTotalSteps()) return;
            ShowStage(reached);
        }
        await Fill(Ruler.GetWay(now).Share, FillTime);
    }

    void ShowStage(int step)
    {
        var (pinata, share) = Ruler.GetWay(step);
        Progress = share;
        if (pinata != null) _icon.Sprite = SystemController.ResourceManager.GetSpriteByName(pinata, Ruler.Proto.ResourceGroup);
    }
}
