using engine.scene;
using engine.tweens;
using engine.ui.controls;
using model.config;
using sound;
using views;

namespace events.treasureera;

/// <summary>A cell of the digging ground, covered with earth until it is hit by a pickaxe.</summary>
public sealed class TreasureEraCell : BaseViewCoreController
{
    const float RaiseTime = 0.16f, FallTime = 0.1f, BreakTime = 0.22f, Raised = 55, Fallen = -25;

    [Bound] Button _button;
    [Bound] Node _earth, _pick, _dust;

    public event Action? Tapped;

    public void Init(bool isOpen)
    {
        _earth.ActiveSelf = !isOpen;
        _pick.ActiveSelf = _dust.ActiveSelf = false;
    }

    /// <summary>Lets the pickaxe fall and the earth break.</summary>
    public Sequence Dig()
    {
        _pick.ActiveSelf = true;
        _pick.Angle = 0;
        return new Sequence().WithTarget(this)
            .Insert(0, _pick.TweenAngle(Raised, RaiseTime).WithEase(Ease.OutQuad))
            .Insert(RaiseTime, _pick.TweenAngle(Fallen, FallTime).WithEase(Ease.InQuad))
            .InsertCall(RaiseTime + FallTime, () =>
            {
                SoundManager.Play(AudioClipType.stone_break_1);
                _dust.ActiveSelf = true;
                _pick.ActiveSelf = false;
            })
            .Insert(RaiseTime + FallTime, _earth.TweenScale(0, BreakTime).WithEase(Ease.InBack))
            .AppendCall(() => _earth.ActiveSelf = false);
    }

    /// <summary>Shakes the cell, because there is no pickaxe.</summary>
    public void Refuse() => _earth.PunchAngle(6, BreakTime, vibrato: 4);

    protected override void OnCreate() => _button.Clicked.Add(() => Tapped?.Invoke());
}
