using System.Numerics;
using engine.scene;

namespace match3.view.animations;

/// <summary>Moves a piece slightly towards the cell that it could be swapped with.</summary>
sealed class SwapHintAnimation(Node body) : TwoBeatAnimation
{
    Vector2 _way;

    public void Play(Vector2 direction)
    {
        _way = direction * GameFieldViewConfig.SwapHintDistance;
        Start(SecondBeat + BeatLength);
    }

    protected override void Show(float t) => body.LocalPosition = _way * Beat(t * Duration);
    protected override void Finish() => body.LocalPosition = Vector2.Zero;
}
