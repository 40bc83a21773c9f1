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

    /// <summary>Height, in units of the world, below which things wobble more, so that it can be seen.</summary>
    const float SmallHeight = 120;

    /// <summary>Largest factor for small things.</summary>
    const float LargestBoost = 2.5f;

    /// <summary>Largest change of width and height, as shares of them. One grows while the other shrinks.</summary>
    static readonly Vector2 Wobble = new(0.08f, -0.1f);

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

    /// <summary>Makes a sound and wobbles.</summary>
    public void AnswerTap()
    {
        SoundManager.Play(AudioClipType.mg_puzzle_put);
        _bounce?.Complete();
        float height = Node.AllBelow<WorldSprite>().Max(static sprite => sprite.Sprite?.Size.Y) ?? SmallHeight;
        float boost = Math.Clamp(SmallHeight / Math.Max(height, 1), 1, LargestBoost);
        _bounce = new Sequence().WithTarget(Node).Append(Node.PunchScale(Node.Scale * Wobble * boost, WobbleTime, vibrato: 5));
    }

    /// <summary>Whether a visible picture of it is at this point of the world.</summary>
    public bool IsAt(Vector2 point) => Node.AllBelow<WorldSprite>().Any(sprite => sprite.Alpha > 0 && sprite.Sprite != null && sprite.Contains(point));
}
