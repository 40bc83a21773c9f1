/*
 * Swaps an optional star for a tick by changing their alpha. OnCreate takes the tick from its own
 * node and starts hidden; after that, Show and Hide switch the state.
 */
using engine;
using engine.draw;
using engine.scene;
using engine.tweens;
using model.config;
using sound;

namespace profile.questionary;

/// <summary>A tick on a completed part of the form. Until then, a star on the bar marks it.</summary>
public sealed class FormMark : Component
{
    const float FadeTime = 0.3f, ScaleTime = 0.5f, StartScale = 1.3f;

    [Bound] Image? _star;
    Image _checkmark = null!;

    public void Show()
    {
        // A tick that is already visible is left alone, so the sound is not repeated.
        if (_checkmark.Alpha > 0) return;
        _checkmark.TweenAlpha(1, FadeTime);
        _checkmark.Node.TweenScale(_checkmark.Node.Scale, ScaleTime).From(_checkmark.Node.Scale * StartScale).WithEase(Ease.OutBack);
        SoundManager.Play(AudioClipType.GoalCompletion);
        _star?.Alpha = 0;
    }

    public void Hide()
    {
        // Stopped first, since a fade that is still running would raise the alpha again.
        Engine.Current.Tweens.Kill(_checkmark);
        _checkmark.Alpha = 0;
        _star?.Alpha = 1;
    }

    protected override void OnCreate()
    {
        _checkmark = Node.Require<Image>();
        Hide();
    }
}
