using engine;
using engine.scene;
using engine.tweens;
using engine.ui.controls;

namespace leaderboards;

/// <summary>Two buttons that lead to the ends of a long list. They appear during scrolling, and disappear soon after.</summary>
public sealed class ScrollJumps : Component
{
    const float RestTime = 2, JumpTime = 1;

    [Bound] ScrollView? _list;
    [Bound] Button _topButton, _bottomButton;
    float _left;
    Tween? _jump;

    protected override void OnCreate()
    {
        _topButton.Clicked.Add(() => Jump(1));
        _bottomButton.Clicked.Add(() => Jump(0));
        _list?.Changed.Add(_ => Appear());
        Show(false);
    }

    protected override void OnUpdate()
    {
        if (_left <= 0) return;
        _left -= Engine.Current.Clock.Delta;
        if (_left <= 0) Show(false);
    }

    /// <param name="end">1 is the top.</param>
    void Jump(float end)
    {
        _list!.StopMovement();
        _jump?.Kill();
        _jump = To.Value(() => _list!.VerticalPosition, value => _list!.VerticalPosition = value, end, JumpTime).WithTarget(this);
    }

    void Appear()
    {
        _left = RestTime;
        Show(_list!.VerticalPosition is > 0.001f and < 0.999f);
    }

    void Show(bool isShown) => _topButton.Node.ActiveSelf = _bottomButton.Node.ActiveSelf = isShown;
}
