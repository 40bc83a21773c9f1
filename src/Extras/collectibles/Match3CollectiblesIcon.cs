/*
 * Drives the card icon on the level screen from the state of Collections. SetVisual chooses the
 * picture and the bubble's text, ShowIcon slides the icon in when MkShown is raised, and
 * UpdateVisual refreshes it with a punch. Two flags in the user's data let the bubble open by
 * itself once for the hidden card and once for the found one; a tap opens it at other times.
 * PrepareLinks subscribes to events of longer-lived objects, so OnDestroy must unsubscribe.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using level.difficulty;
using match3.view.effects;
using model.user;
using tutorial;
using views;
using views.kit.bubbles;
using views.texts;

namespace collectibles;

/// <summary>Shows during a level that the board contains a hidden card, and later that it was found.</summary>
public sealed class Match3CollectiblesIcon : BaseUIController, ICollectionIcon
{
    const float OutOfSight = 300, SlideTime = 0.3f, BeforeBubble = 1, BubbleTime = 5;

    [Bound] Button _button;

    /// <summary>The pictures before and after the card is found.</summary>
    [Bound] Node _img, _anim;

    [Bound] TextBubblePresenter _textBubble;
    [Bound] Node _body, _vfxObj;
    float _place;

    static Collections Collections => Features.Get<GameFieldConfigurationController>().Collections;
    static CollectiblesData Data => SystemController.User.collectiblesData;

    public void UpdateVisual()
    {
        SetVisual();
        _body.PunchScale(new Vector2(0.25f), 0.4f, vibrato: 4);
        if (Data.IsCollectedShownOnMatch3) return;
        // Set before the delay, so that another call in the meantime does not start a second
        // bubble.
        Data.IsCollectedShownOnMatch3 = true;
        ShowBubble(BeforeBubble).Forget();
    }

    protected override void PrepareLinks()
    {
        // Both animations are measured from this resting height, so it must be read before either
        // moves the body.
        _place = _body.AnchoredPosition.Y;
        _button.Clicked.Add(_textBubble.Show);
        Collections.MkShown += ShowIcon;
        Features.Get<TutorialController>().TutorialStart += _textBubble.Hide;
        SetVisual();
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        // Without a card, the icon is only transparent and ignores taps. It keeps its
        // subscription, and ShowIcon runs this method again when the card appears.
        bool isShown = Collections.ShowCollectiblesOnMatch3;
        (CanvasGroup!.Alpha, CanvasGroup.TakesTaps) = (isShown ? 1 : 0, isShown);
        if (isShown) sequence.Append(_body.TweenAnchoredY(_place, SlideTime).From(_place + OutOfSight).WithEase(Ease.OutBack));
    }

    protected override void MakeHideAnimation(Sequence sequence) =>
        sequence.Append(_body.TweenAnchoredY(_place + OutOfSight, SlideTime).WithEase(Ease.InBack));

    protected override void OnDestroy()
    {
        Collections.MkShown -= ShowIcon;
        Features.Get<TutorialController>().TutorialStart -= _textBubble.Hide;
    }

    void ShowIcon()
    {
        SetVisual();
        // The appearance can come long after the window has opened, so it needs a sequence of its
        // own.
        MakeShowAnimation(new Sequence().WithTarget(this));
        if (Data.IsShownOnMatch3) return;
        Data.IsShownOnMatch3 = true;
        // Waits until the icon has slid in.
        ShowBubble(SlideTime).Forget();
    }

    async Task ShowBubble(float delay)
    {
        await Wait.Seconds(delay);
        // The level's interface may have gone during the wait. After the second wait, it is enough
        // that the icon exists, since the bubble is only hidden.
        if (!UiActive()) return;
        _textBubble.Show();
        await Wait.Seconds(BubbleTime);
        if (Exists) _textBubble.Hide();
    }

    void SetVisual()
    {
        bool isFound = Collections.ReachedReward != null;
        (_img.ActiveSelf, _anim.ActiveSelf, _vfxObj.ActiveSelf) = (!isFound, isFound, isFound);
        // The text depends on the state, so the bubble is initialised again with each change of
        // the picture.
        _textBubble.Init(isFound
            ? TextTagsSetter.GetFormattedMaterialText(ScriptLocalization.collections_m3_level_tooltip_active, MaterialNames.MaterialDarkGreen)
            : GetHint(), autoHide: true);
    }

    /// <summary>Returns the text. Its first placeholder is the picture of the piece; the others surround emphasised words.</summary>
    static string GetHint()
    {
        const string piece = "<sprite=\"CollectiblesMK\" index=0>";
        string open = TextTagsSetter.GetMaterialOpenTags(MaterialNames.MaterialDarkGreen), close = TextTagsSetter.MaterialCloseTags;
        // The tags are passed twice because two passages are emphasised: placeholders 1 and 2
        // enclose the first, 3 and 4 the second.
        return string.Format(CultureInfo.InvariantCulture, ScriptLocalization.collections_m3_level_tooltip_inactive_1, piece, open, close, open, close);
    }
}
