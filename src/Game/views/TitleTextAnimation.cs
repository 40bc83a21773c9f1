/*
 * Animates a title by giving the label a function that computes each letter's pose from the
 * elapsed time. Play drives that time with a tween and removes the function at the end.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;

namespace views;

/// <summary>A title whose letters fly in one by one.</summary>
public sealed class TitleTextAnimation : Component
{
    const float LetterInterval = 1 / 30f, FirstLetter = 2 * LetterInterval, FlightTime = 4 * LetterInterval, LetterTime = 0.5f, FadeTime = 0.25f;

    /// <summary>From where each letter comes.</summary>
    static readonly Vector2 Start = new(0, -90);

    /// <summary>A letter stretches as it arrives, and comes to rest.</summary>
    static readonly Curve Size = new(new(0, 0.5f), new(0.27f, 1, 1, 1), new(0.47f, 1.2f), new(0.75f, 0.9f), new(1, 1));

    [Bound] Label _label;

    public void Play()
    {
        // Ten letters take 2/30 + 10/30 + 0.5 = 0.9 seconds.
        float duration = FirstLetter + _label.Characters.Count * LetterInterval + LetterTime;
        // The value runs linearly to the duration within that same duration, so it equals the
        // seconds elapsed.
        To.Value(() => 0f, ShowAt, duration, duration, _label).WithEase(Ease.Linear).OnComplete(() => _label.Pose = null);
        // Sets the first pose at once, without waiting for the tween.
        ShowAt(0);
    }

    public void Hide() => _label.TweenAlpha(0, FadeTime);

    void ShowAt(float time) => _label.Pose = letter =>
    {
        // Negative until the letter's turn comes, and the clamp then holds it at the start.
        // Halfway through the flight a quarter of the offset is left: -90 * 0.5 * 0.5 = -22.5.
        float own = time - FirstLetter - letter * LetterInterval, way = Math.Clamp(own / FlightTime, 0, 1);
        return new CharacterPose(Start * (1 - way) * (1 - way), Size.Evaluate(Math.Clamp(own / LetterTime, 0, 1)), 0, way);
    };
}
