/*
 * Opens and closes a speech bubble by scaling and fading it. ShowBubble and HideBubble both get
 * their sequence from Start, which kills the previous one, so that opening and closing do not
 * animate the bubble at the same time.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using model.config;
using sound;
using views;

namespace minigames.dressup;

/// <summary>A speech bubble of the dressed character.</summary>
public sealed class DressUpBubbleComponent : BaseUIController
{
    const float TextTime = 0.5f, SpawnSoundDelay = 0.25f, BreakSoundDelay = 0.3f;

    [Bound] CanvasGroup _bubble;
    [Bound] Label _text;
    Sequence? _sequence;

    /// <summary>
    /// Turns false as soon as hiding begins, while the bubble may still be visible.
    /// </summary>
    public bool BubbleShown { get; private set; }

    /// <param name="localeIdOrText">Key of a text, or the text itself.</param>
    public void ShowBubble(string localeIdOrText)
    {
        BubbleShown = true;
        _text.Text = SystemController.LocaleController.TryGetTranslation(localeIdOrText, out string text) ? text : localeIdOrText;
        _bubble.Node.ActiveSelf = true;
        // No width but full height, so the bubble unfolds sideways.
        _bubble.Node.Scale = Vector2.UnitY;
        _bubble.Alpha = 0;
        Start().Join(_bubble.Node.TweenScale(1, 0.25f).WithEase(Ease.OutBack)).Join(_bubble.TweenAlpha(1, 0.15f));
        // Runs outside _sequence, so Start does not kill it.
        _text.TweenAlpha(1, TextTime).From(0);
        SoundManager.Play(AudioClipType.speech_spawn, delay: SpawnSoundDelay);
    }

    public void HideBubble(bool withAnimation, bool withSound)
    {
        bool wasShown = BubbleShown;
        BubbleShown = false;
        // Removal without animation also works during a closing animation, whereas a repeated
        // animated hide does nothing.
        if (!withAnimation) Remove();
        else if (wasShown)
        {
            // The fade waits 0.1 s, so it ends together with the scaling at 0.2 s.
            Start().Join(_bubble.Node.TweenScale(Vector2.UnitY, 0.2f).WithEase(Ease.InBack)).Join(_bubble.TweenAlpha(0, 0.1f).After(0.1f)).OnComplete(Remove);
            if (withSound) SoundManager.Play(AudioClipType.speech_break, delay: BreakSoundDelay);
        }
    }

    protected override void PrepareLinks() => Remove();

    Sequence Start()
    {
        _sequence?.Kill();
        return _sequence = new Sequence().WithTarget(this);
    }

    void Remove()
    {
        _sequence?.Kill();
        _bubble.Node.ActiveSelf = false;
    }
}
