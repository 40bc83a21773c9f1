/*
 * Shows a picture window that slides, turns and scales into place, then either opens a dialogue
 * about the territory or makes a hint to tap pulse. HandleArguments starts loading the picture at
 * once, but leaves the dialogue to OnShow. Closing comes from a tap on the button or from the
 * dialogue, which gets Close as its callback. The hide animation invokes _onClose halfway, between
 * its two fades.
 */
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using model.content;
using scenario;
using views;
using views.resources;

namespace world.territories;

/// <summary>A picture of a territory's past, with a dialogue about it. Closes after the dialogue, or with a tap.</summary>
public sealed class TerritoryPreviewController : BaseUIController<TerritoryPreviewControllerParams>
{
    /// <summary>Seconds for which the dialogue ignores taps that were meant for the picture.</summary>
    const float TalkDelay = 1;

    /// <summary>
    /// The picture fades in within PictureTime; FadeTime serves both halves of the hide animation
    /// and the first fade of the hint.
    /// </summary>
    const float PictureTime = 0.2f, FadeTime = 0.5f, HintDelay = 1, HintLight = 0.6f;

    [Bound] Button _closeButton;
    [Bound] Image _blockingImage, _previewImage;
    [Bound] Label _tapText;
    [Bound] CanvasGroup _content;
    CachedResource<Sprite>? _spriteOperation;
    Sequence? _showSequence;
    Action? _onClose;
    /// <summary>
    /// Set by the last step of the show sequence; until then a tap completes the sequence instead
    /// of closing.
    /// </summary>
    bool _previewShown;

    public override AudioClipType GetSoundOnopen() => AudioClipType.newspaper_click;

    protected override void PrepareLinks() => _closeButton.Clicked.Add(() =>
    {
        // After an early tap, first show the whole front page.
        if (_previewShown) Close();
        else _showSequence?.Complete();
    });

    protected override void MakeShowAnimation(Sequence sequence)
    {
        var card = _content.Node;
        // Kept so that an early tap can complete it. The longest tween lasts 0.6 seconds, so the
        // appended call comes after all the others have ended.
        _showSequence = sequence
            .Insert(0, _content.TweenAlpha(1, 0.05f).From(0))
            .Insert(0, card.TweenAnchored(Vector2.Zero, 0.5f).WithEase(Ease.OutBack, overshoot: 0.3f))
            .Insert(0, card.TweenAngle(0, 0.55f).WithEase(Ease.OutBack))
            .Insert(0.1, card.TweenScale(1, 0.4f).WithEase(Ease.OutBack))
            .Insert(0, _blockingImage.TweenAlpha(_blockingImage.Alpha, 0.6f).From(0))
            .AppendCall(() => _previewShown = true);
    }

    /// <summary>The calling code continues while the picture fades out.</summary>
    protected override void MakeHideAnimation(Sequence sequence) =>
        sequence.Append(_blockingImage.TweenAlpha(0, FadeTime)).AppendCall(() => _onClose?.Invoke()).Append(CanvasGroup!.TweenAlpha(0, FadeTime));

    protected override void HandleArguments(TerritoryPreviewControllerParams? argument)
    {
        // Both start invisible: ShowPicture fades the picture in once it is loaded, and Talk shows
        // the hint only if there is no dialogue.
        _tapText.Alpha = _previewImage.Alpha = 0;
        _onClose = argument?.OnClose;
        // _onClose is already stored here, so closing without a territory can still notify the
        // caller.
        if (argument?.Territory is not { } territory)
        {
            Close();
            return;
        }
        ShowPicture(territory.StartPreview).Forget();
        OnShow += () => Talk(Features.Get<BubblesController>().GetBubble($"preview_{territory.ID}")).Forget();
    }

    protected override void OnDestroy() => SystemController.ResourceManager.ReleaseCachedResource(_spriteOperation);

    async Task ShowPicture(string name)
    {
        _spriteOperation = SystemController.ResourceManager.LoadCachedResource<Sprite>(name);
        await _spriteOperation.Task;
        // The window may have been destroyed during loading. Without a picture the image simply
        // stays transparent.
        if (!Exists || _spriteOperation.Result() is not { } picture) return;
        _previewImage.Sprite = picture;
        _previewImage.TweenAlpha(1, PictureTime);
    }

    async Task Talk(BubbleModel? bubble)
    {
        if (bubble == null)
        {
            // The hint appears after one second; then each loop rests a second, fades out for one
            // and returns to 0.6 in another.
            await _tapText.TweenAlpha(HintLight, FadeTime).After(HintDelay).Done;
            new Sequence().WithTarget(_tapText).AppendInterval(HintDelay).Append(_tapText.TweenAlpha(0, 1)).Append(_tapText.TweenAlpha(HintLight, 1)).Looped();
            return;
        }
        // Held until the dialogue is open and, for a CharactersDialogController, until its input
        // is active again.
        LocalLock = true;
        if (await Features.Get<BubblesController>().ShowBubble(bubble, Close, showInWindow: true) is CharactersDialogController dialogue)
        {
            dialogue.SetInputActive(false);
            await Wait.Seconds(TalkDelay);
            // The dialogue may have gone during the wait.
            if (dialogue.Exists) dialogue.SetInputActive(true);
        }
        if (UiActive()) LocalLock = false;
    }
}
