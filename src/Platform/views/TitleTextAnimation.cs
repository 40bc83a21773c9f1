/*
 * Poses every letter from one shared time: creation holds the title at 0, and Play runs the time
 * linearly, then removes the pose.
 */
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using views.kit.recipes;

namespace views;

/// <summary>A title whose letters fly in one by one.</summary>
public sealed class TitleTextAnimation : Component
{
    const float FirstLetter = 2 * LetterPop.Frame, FadeTime = 0.25f;

    [Bound] Label _label;

    public void Play()
    {
        // The last letter has index Count - 1, so one spare frame follows its pop.
        float duration = FirstLetter + _label.Characters.Count * LetterPop.Frame + LetterPop.Duration;
        To.Value(() => 0f, ShowAt, duration, duration, _label).From(0).WithEase(Ease.Linear).OnComplete(() => _label.Pose = null);
    }

    public void Hide() => _label.TweenAlpha(0, FadeTime);

    protected override void OnCreate() => ShowAt(0);

    /// <summary>
    /// Letter 3 starts after 2 + 3 frames; until then its time is negative.
    /// </summary>
    void ShowAt(float time) => _label.Pose = letter => LetterPop.At(time - FirstLetter - letter * LetterPop.Frame);
}
