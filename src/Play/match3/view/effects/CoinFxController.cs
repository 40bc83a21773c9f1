/*
 * Plays a coin's turning frames by elapsed game time, so a slow frame skips pictures instead of
 * delaying the end. Play restarts it, and OnUpdate hides the node when the time is over.
 */
using engine;
using engine.draw;
using engine.scene;

namespace match3.view.effects;

/// <summary>A coin that turns while it flies.</summary>
public sealed class CoinFxController : Component
{
    /// <summary>The frames of one full turn.</summary>
    [Bound] Sprite[] _sprites;

    [Bound] WorldSprite _icon;
    [Bound] GameFieldShadowController _shadowController;
    int _frameIndex, _framesCount;
    double _startTime;
    float _duration;

    public WorldSprite Icon => _icon;
    public WorldSprite Shadow => _shadowController.ShadowIcon;

    public void Play(float duration, int turns)
    {
        _startTime = Engine.Current.Clock.Time;
        _duration = duration;
        _frameIndex = 0;
        _framesCount = turns * _sprites.Length;
        Node.ActiveSelf = true;
        // A tween left from an earlier use could overwrite the colour that is reset below.
        Engine.Current.Tweens.Kill(_icon);
        _icon.Sprite = _sprites[0];
        _icon.Color = Color.White;
    }

    protected override void OnUpdate()
    {
        // With 2 turns of 8 sprites, half the duration gives 7.5, rounded up to frame 8. Frame 16
        // is reached only after the full duration.
        var frame = (int)Math.Ceiling((Engine.Current.Clock.Time - _startTime) / _duration * (_framesCount - 1));
        if (frame == _frameIndex) return;
        _frameIndex = frame;
        if (frame >= _framesCount) Node.ActiveSelf = false;
        else _icon.Sprite = _sprites[frame % _sprites.Length];
    }
}
