using System.Numerics;
using engine.draw;
using engine.scene;

namespace match3.view.animations;

/// <summary>Enlarges and highlights the touched piece until it is released.</summary>
sealed class HighlightAnimation(Node piece) : AnimationBase
{
    WorldSprite? _glow;

    public void Play(WorldSprite glow)
    {
        _glow = glow;
        piece.Scale = new Vector2(GameFieldViewConfig.HintScale);
        IsRunning = true;
    }

    /// <summary>Also fades the glow out after the end.</summary>
    public override void Update(float seconds)
    {
        if (_glow == null) return;
        float step = seconds / GameFieldViewConfig.HighlightDuration;
        _glow.Fade(Math.Clamp(_glow.Alpha + (IsRunning ? step : -step), 0, 1));
        if (!IsRunning && _glow.Alpha == 0) _glow = null;
    }

    protected override void Finish() => piece.Scale = Vector2.One;
}
