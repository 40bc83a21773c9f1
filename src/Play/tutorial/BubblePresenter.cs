/*
 * Shows a character with a speech bubble and hides both again. ShowBubble fills in the text,
 * starts the animation and then waits for the character's view, which may arrive after the bubble
 * is visible. HideBubble plays the opposite animation, which switches the node off at its end.
 * Both animations start through Begin, so a new one stops the other, and _characterResource tells
 * a finished load whether it is still wanted.
 */
using System.Numerics;
using core;
using engine.draw;
using engine.input;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using model.config;
using sound;
using views;
using views.resources;
using views.texts;

namespace tutorial;

/// <summary>A speech bubble with its character.</summary>
public sealed class BubblePresenter : BaseUIController
{
    const float FramesPerSecond = 60;

    [Bound] Label _presonageName, _text;

    /// <summary>Mirrored for characters on the right.</summary>
    [Bound] Node _parent;

    /// <summary>Parent of the speaking character.</summary>
    [Bound] Node _personage;
    [Bound] CanvasGroup _characterParent, _bubbleParent, _bubble;

    /// <summary>Invites the player to tap.</summary>
    [Bound] Node? _next;

    /// <summary>Covers the bubble. When a tap is enough to continue, it keeps that tap from what is behind.</summary>
    [Bound] TapArea? _ground;
    CachedResource<Node>? _characterResource;
    Node? _character;
    Sequence? _animation;

    /// <summary>
    /// Changes as soon as ShowBubble or HideBubble is called, not when the animation ends.
    /// </summary>
    public bool BubbleShown { get; private set; }

    /// <summary>Whether a tap continues. Otherwise the player has to follow the instructions.</summary>
    public bool GoesOnByTap
    {
        set
        {
            _next?.ActiveSelf = value;
            _ground?.TakesTaps = value;
        }
    }

    /// <param name="position">Relative to the parent, or in the world.</param>
    /// <param name="personage">Key of the character's name.</param>
    /// <param name="prefabName">View of the character.</param>
    public async Task ShowBubble(Vector2 position, string localeIdOrText, string personage, string prefabName, bool centerText, bool useAnchors, bool toLeft)
    {
        BubbleShown = true;
        // Without a translation the argument itself is shown, so callers can pass plain text.
        string text = SystemController.LocaleController.TryGetTranslation(localeIdOrText, out string translation) ? translation : localeIdOrText;
        _text.Text = TextTagsSetter.FindTags(text, SystemController.User);
        _text.Alignment = centerText ? TextAlignment.Center : TextAlignment.Left;
        _text.TweenAlpha(1, 0.5f).From(0);
        _presonageName.Text = LocalizationManager.GetTranslation(personage);
        Node.ActiveSelf = true;
        if (useAnchors) Node.AnchoredPosition = position;
        else Node.Position = position;
        // The name and the text are flipped together with _parent: within it, -1 times -1 gives 1
        // and the letters stay readable.
        foreach (var side in new[] { _parent, _presonageName.Node, _text.Node }) side.Scale = new Vector2(toLeft ? -1 : 1, 1);
        PlayShow();
        SoundManager.Play(AudioClipType.speech_spawn, delay: 0.25f);

        // The old character is destroyed before the resource it was cloned from is released.
        _character?.Destroy();
        _character = null;
        SystemController.ResourceManager.ReleaseCachedResource(_characterResource);
        var character = _characterResource = SystemController.ResourceManager.LoadCachedResource<Node>(prefabName);
        await character.Task;
        // During the wait the bubble may have been destroyed, disabled or given another character.
        // The late view is then ignored, or it would appear beside or instead of the right one.
        if (Exists && _characterResource == character) _character = character.Result()?.Clone(_personage);
    }

    public async Task HideBubble()
    {
        BubbleShown = false;
        SoundManager.Play(AudioClipType.speech_break, delay: 0.3f);
        await PlayHide().Done;
    }

    protected override void OnDisable()
    {
        // Clearing the field also makes a load that is still running fail the comparison in
        // ShowBubble.
        SystemController.ResourceManager.ReleaseCachedResource(_characterResource);
        _characterResource = null;
    }

    void PlayShow()
    {
        var (character, bubble) = (_characterParent.Node, _bubbleParent.Node);
        // Sets each animated value anew, since a hide, finished or interrupted, leaves them
        // reduced.
        character.Scale = bubble.Scale = new Vector2(0.7f);
        (_characterParent.Alpha, _bubbleParent.Alpha) = (1, 0);
        _bubble.Node.Scale = new Vector2(0.5f, 1);
        // The parts grow slightly too large and then settle: the character reaches 1.075 at frame
        // 12 and 1 at frame 24.
        Begin()
            .Insert(Frames(1), character.TweenScale(1.075f, Frames(11)).WithEase(Ease.OutQuart))
            .Insert(Frames(12), character.TweenScale(1, Frames(12)).WithEase(Ease.InOutSine))
            .Insert(Frames(3), _bubbleParent.TweenAlpha(1, Frames(6)))
            .Insert(Frames(5), bubble.TweenScale(1.01f, Frames(7)).WithEase(Ease.OutQuart))
            .Insert(Frames(12), bubble.TweenScale(1, Frames(11)).WithEase(Ease.InOutSine))
            .Insert(Frames(3), _bubble.Node.TweenScale(new Vector2(1.055f, 1), Frames(10)).WithEase(Ease.OutQuart))
            .Insert(Frames(13), _bubble.Node.TweenScale(1, Frames(6)).WithEase(Ease.InOutSine));
    }

    /// <summary>
    /// The last tweens end at frame 7, about 0.12 s, and then the appended call switches the node
    /// off.
    /// </summary>
    Sequence PlayHide() => Begin()
        .Insert(0, _bubble.Node.TweenScale(new Vector2(0.4f, 1), Frames(5)).WithEase(Ease.InQuart))
        .Insert(0, _bubbleParent.Node.TweenScale(0.5f, Frames(5)).WithEase(Ease.InQuart))
        .Insert(Frames(2), _bubbleParent.TweenAlpha(0, Frames(3)))
        .Insert(Frames(2), _characterParent.Node.TweenScale(0.7f, Frames(5)).WithEase(Ease.InQuart))
        .Insert(Frames(2), _characterParent.TweenAlpha(0.5f, Frames(5)))
        .AppendCall(() => Node.ActiveSelf = false);

    /// <summary>Replaces the previous animation.</summary>
    Sequence Begin()
    {
        // A hide that kept running would switch off a bubble that has just been shown again.
        _animation?.Kill();
        return _animation = new Sequence().WithTarget(this);
    }

    /// <summary>
    /// Frames(12) gives 0.2 s. The constant is a float, which keeps this from being an integer
    /// division.
    /// </summary>
    static float Frames(int count) => count / FramesPerSecond;
}
