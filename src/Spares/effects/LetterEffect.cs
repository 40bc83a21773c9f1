using engine.draw;
using engine.scene;
using engine.tweens;
using views.kit.recipes;

namespace spares.effects;

/// <summary>Makes a picture appear like a letter of a title.</summary>
public sealed class LetterEffect : Component
{
    /// <summary>In units of 1/30 second, so that neighbouring pictures can appear one by one.</summary>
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
