using System.Numerics;
using engine.draw;
using engine.scene;
using engine.skeletons;
using engine.tweens;

namespace rewards;

/// <summary>The colour of a present. The piggy bank is opened with a hammer.</summary>
public enum PresentType { Present_1 = 1, Present_2 = 2, Present_3 = 3, Present_4 = 4, PiggyBank = 5 }

/// <summary>A closed box that flies in and opens before the rewards appear.</summary>
public sealed class PresentPresenter : Component
{
    const float MoveToPosTime = 0.5f, GrowTime = 0.6f;

    [Bound] SkeletonView _skeletonView;
    string _color = "";

    public PresentPresenter Clone(Node parent, PresentType type)
    {
        var copy = Node.Clone(parent).Require<PresentPresenter>();
        copy._color = type switch
        {
            PresentType.Present_1 => "blue",
            PresentType.Present_2 => "green",
            PresentType.Present_3 => "pink",
            PresentType.PiggyBank => "pig",
            _ => "yellow",
        };
        copy._skeletonView.State.Set(0, $"Present_idle_{copy._color}", loops: true);
        return copy;
    }

    /// <summary>Flies to a position in the world, along a curve with two control points.</summary>
    public Sequence MoveToPos(Vector2 firstPoint, Vector2 secondPoint, Vector2 end) => new Sequence().WithTarget(Node)
        .Insert(0, Node.Follow(start => TweenPath.Bezier(start, end, firstPoint, secondPoint), MoveToPosTime, inWorld: true))
        .Insert(0, Node.TweenScale(Node.Scale, GrowTime).From(Vector2.Zero).WithEase(Ease.OutBack));

    /// <param name="hasCoins">Whether coins jump out of it.</param>
    /// <returns>Seconds until it is open.</returns>
    public float Open(float timeScale, bool hasCoins = true)
    {
        _skeletonView.State.TimeScale = timeScale;
        return _skeletonView.State.Set(0, $"Present_open_{_color}{(hasCoins ? "" : "_lit")}", loops: false).Length / timeScale;
    }

    public Tween DoFadeOut(float fadeOutTime) => _skeletonView.TweenAlpha(0, fadeOutTime);
}
