using System.Numerics;
using engine;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using rewards;

namespace spares.world;

/// <summary>A gift at the end of a list. It flies out at the first tap, and opens there.</summary>
public sealed class RewardPresenter : Component
{
    const float FadeDelay = 0.5f, FadeTime = 0.4f, Size = 0.45f;

    [Bound] Button _button;
    [Bound] PresentPresenter _present;

    /// <summary>Two control points of its way, and the end.</summary>
    Vector2[] _bezierPoints = [];

    public event Action? OnClick;

    public void SetBezierPoints(Vector2 first, Vector2 second, Vector2 end) => _bezierPoints = [first, second, end];

    public Task MoveAndScaleToPos() => _present.MoveToPos(_bezierPoints[0], _bezierPoints[1], _bezierPoints[2]).Done;

    public async Task Open()
    {
        _present.Open(timeScale: 1);
        await Wait.Seconds(FadeDelay);
        if (Exists) await _present.DoFadeOut(FadeTime).Done;
    }

    protected override void OnCreate()
    {
        _present = _present.Clone(Node, PresentType.Present_1);
        _present.Node.Scale = new Vector2(Size);
        _button.Clicked.Add(() =>
        {
            _button.Interactable = false;
            OnClick.Tell();
        });
    }
}
