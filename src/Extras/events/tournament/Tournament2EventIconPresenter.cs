/*
 * Shows the multiplier of the next level beside the event's HUD icon, together with a progress
 * bar, and swaps in the hot pictures at the highest step. Init draws the strip collapsed;
 * AnimateHudMT later slides it out, redraws it while it is open and slides it back. Both draw
 * through ShowStep and GetProgress, which read the multiplicators of the cup. The step that this
 * icon showed last is kept in the event data, where Init reads it before AnimateHudMT overwrites
 * it.
 */
using System.Globalization;
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using hud;
using model.events.server;
using views.colors;
using views.kit.progress;

namespace events.tournament;

/// <summary>The icon of the Pineapple Cup. After a level, it shows the value of the next one.</summary>
public sealed class Tournament2EventIconPresenter : TournamentEventIconPresenter
{
    const float GrowTime = 0.27f, PauseTime = 0.17f, ProgressTime = 0.33f, RestTime = 1.1f, LeaveTime = 0.23f;
    /// <summary>
    /// Only the width goes to zero, so the strip opens and closes sideways at full height.
    /// </summary>
    static readonly Vector2 Collapsed = new(0, 1);

    /// <summary>Slides out next to the icon.</summary>
    [Bound] Node _mulLine;

    [Bound] Label _mulText;
    [Bound] VisualProgressAnimator _visualProgressAnimator;

    /// <summary>Pictures for the steps of the series.</summary>
    [Bound] Sprite[] _steps;

    [Bound] Image _stepPicture, _icon, _face;

    /// <summary>Pictures for the highest step.</summary>
    [Bound] Sprite _hotIcon, _hotFace;

    [Bound] Node _hotVfx;

    /// <summary>Plays when the number changes.</summary>
    [Bound] Node _vfx;

    /// <summary>
    /// Taken from the scene by the first ShowStep, before a hot picture can replace them.
    /// </summary>
    Sprite? _usualIcon, _usualFace;
    Sequence? _sliding;

    Tournament2EventController Cup => (Tournament2EventController)Source.Owner;
    Tournament2EventData Data => Cup.Data;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        _mulLine.Scale = Collapsed;
        // The world animates the change. Other icons have to show the current step at once.
        int step = WillGain ? Data.consecutiveCompletedLevelsLastVisualIcon : Data.consecutiveCompletedLevels;
        ShowStep(step);
        _visualProgressAnimator.SetProgress(GetProgress(step));
    }

    public override async Task AnimateHudMT()
    {
        await base.AnimateHudMT();
        if (!Exists) return;
        int step = Data.consecutiveCompletedLevels;
        // Must be worked out before the next statement, which makes both values equal.
        bool hasChanged = step != Data.consecutiveCompletedLevelsLastVisualIcon;
        Data.consecutiveCompletedLevelsLastVisualIcon = step;
        _sliding = new Sequence().WithTarget(this)
            .Append(_mulLine.TweenScale(Vector2.One, GrowTime).From(Collapsed).WithEase(Ease.OutBack))
            .AppendInterval(PauseTime)
            .AppendCall(() =>
            {
                ShowStep(step);
                _vfx.ActiveSelf = hasChanged;
            })
            .Append(_visualProgressAnimator.DoProgress(GetProgress(step), ProgressTime))
            .Join(_mulText.Node.PunchScale(new Vector2(0.3f), ProgressTime, vibrato: 1))
            .AppendInterval(RestTime)
            .Append(_mulLine.TweenScale(Collapsed, LeaveTime).WithEase(Ease.InBack));
        // Applies the current speed at the start; TimescaleHudMT passes on later changes while the
        // sequence runs.
        _sliding.AtSpeed(HudMTSpeed);
        await _sliding.Done;
    }

    public override void TimescaleHudMT(float timeScale)
    {
        base.TimescaleHudMT(timeScale);
        if (_sliding != null) _sliding.TimeScale = timeScale;
    }

    /// <summary>
    /// With five multiplicators, step 0 fills 0.2 of the bar and step 4 fills it. Math.Max prevents
    /// a division by zero when the list is empty.
    /// </summary>
    float GetProgress(int step) => (step + 1f) / Math.Max(Cup.Proto.multiplicators.Count, 1);

    void ShowStep(int step)
    {
        _mulText.Text = string.Create(CultureInfo.InvariantCulture, $"x{Cup.Proto.GetMultiplicator(step)}");
        // Steps beyond the last picture reuse it: with three pictures, step 5 shows index 2.
        _stepPicture.Sprite = _steps[Math.Min(step, _steps.Length - 1)];
        bool isHot = step == Cup.Proto.multiplicators.Count - 1;
        _usualIcon ??= _icon.Sprite;
        _usualFace ??= _face.Sprite;
        (_icon.Sprite, _face.Sprite) = isHot ? (_hotIcon, _hotFace) : (_usualIcon, _usualFace);
        _hotVfx.ActiveSelf = isHot;
        SetTapeColor(isHot ? TapeColor.red : TapeColor.inital);
    }
}
