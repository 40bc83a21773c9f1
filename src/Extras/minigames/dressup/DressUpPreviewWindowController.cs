/*
 * Fills a framed window with the preview picture of the running game and a translated text, and
 * animates its opening and closing. PrepareLinks asks the subclass for the text through
 * GetTextKey; a subclass can add content of its own after calling the base method, as the outro
 * does. A game must be running when the window opens.
 */
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using model.config;
using views.dialogs;

namespace minigames.dressup;

/// <summary>A framed picture with an explanation, until the player taps.</summary>
public abstract class DressUpPreviewWindowController : TapToContinueWindowController
{
    [Bound] Image _previewImage;
    [Bound] CanvasGroup _frame;
    [Bound] Label _previewText;
    [Bound] Curve _ease;

    public override AudioClipType GetSoundOnopen() => AudioClipType.window_open;
    public override AudioClipType GetSoundClose() => AudioClipType.window_close;

    /// <summary>Returns the key of the text.</summary>
    protected abstract string GetTextKey(DressUpMiniGameController controller);

    protected override void PrepareLinks()
    {
        var controller = DressUpMiniGameController.Running!;
        _previewImage.Sprite = SystemController.ResourceManager.GetSpriteByName(controller.Proto.PreviewKey, controller.Proto.EventPacks.InMemoryPacks[1]);
        _previewText.Text = core.LocalizationManager.GetTranslation(GetTextKey(controller));
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // The fade ends after 0.2 seconds, but the frame grows from zero until 0.35, so it is
        // opaque before it has its full size.
        sequence.Insert(0, _frame.TweenAlpha(1, 0.2f).From(0).WithEase(Ease.OutQuart))
            .Insert(0, _frame.Node.TweenScale(1, 0.35f).From(default).WithEase(_ease));
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        base.MakeHideAnimation(sequence);
        sequence.Insert(0.1, CanvasGroup!.TweenAlpha(0, 0.1f).WithEase(Ease.InCirc));
    }
}
