using engine.draw;
using engine.scene;
using engine.tweens;

namespace views.kit.recipes;

/// <summary>Lets a picture pop in like a letter of a title, whenever it appears.</summary>
public sealed class LetterEffect : Component
{
    /// <summary>Of 1/30 second, so that pictures side by side come one after the other.</summary>
    [Bound] int _delayFrames;

    System.Numerics.Vector2 _place;

    protected override void OnCreate() => _place = Node.AnchoredPosition;

    protected override void OnEnable()
    {
        float delay = _delayFrames * LetterPop.Frame, duration = delay + LetterPop.Duration;
        To.Value(() => 0f, time => ShowAt(time - delay), duration, duration, this).From(0).WithEase(Ease.Linear);
    }

    void ShowAt(float time)
    {
        var pose = LetterPop.At(time);
        Node.AnchoredPosition = _place + pose.Offset;
        Node.Scale = pose.Scale;
        Node.Require<Image>().Alpha = pose.Alpha;
    }
}
