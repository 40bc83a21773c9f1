using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;
using model.config;
using sound;

namespace world.buildings;

/// <summary>Briefly enlarges a part of a building when the player selects or taps it.</summary>
public sealed class BounceSelectBuilding : Component
{
    const float WobbleTime = 0.9f;

    /// <summary>Parts of its size. Small things move more, so that it can be seen.</summary>
    static readonly Vector2 Wobble = new(0.08f, -0.1f);

    /// <summary>Height of a building that moves by these parts, in units of the world.</summary>
    const float UsualHeight = 120;

    const float MostWobble = 2.5f;

    [Bound] float _scale = 1.05f;
    Sequence? _bounce;

    public void PlayBounce(float duration)
    {
        // A quick second tap must not enlarge it for good.
        _bounce?.Complete();
        var scale = Node.Scale;
        _bounce = new Sequence().WithTarget(Node)
            .Append(Node.TweenScale(scale * _scale, duration * 0.7f))
            .Append(Node.TweenScale(scale, duration * 0.3f));
    }

    /// <summary>Wobbles, and keeps its width and height in balance.</summary>
    public void AnswerTap()
    {
        SoundManager.Play(AudioClipType.mg_puzzle_put);
        _bounce?.Complete();
        float height = Node.AllBelow<WorldSprite>().Max(static sprite => sprite.Sprite?.Size.Y) ?? UsualHeight;
        float strength = Math.Clamp(UsualHeight / Math.Max(height, 1), 1, MostWobble);
        _bounce = new Sequence().WithTarget(Node).Append(Node.PunchScale(Node.Scale * Wobble * strength, WobbleTime, vibrato: 5));
    }

    /// <summary>Whether a visible picture of it is at this point of the world.</summary>
    public bool IsAt(Vector2 point) => Node.AllBelow<WorldSprite>().Any(sprite => sprite.Alpha > 0 && sprite.Sprite != null && sprite.Contains(point));
}
