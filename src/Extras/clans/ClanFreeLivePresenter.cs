/*
 * Shows one sent life as a row with the sender's name, frame, picture and a tick. Init puts the
 * row into its full state at once, while AnimateSelection and Vanish play changes on top of it.
 * Taps go only to the callback; the caller owns the selection.
 */
using System.Numerics;
using engine;
using engine.scene;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using profile;
using views;
using views.kit.frames;
using views.kit.recipes;

namespace clans;

/// <summary>A life and its sender.</summary>
public sealed class ClanFreeLivePresenter : BaseViewCoreController
{
    public const float VanishTime = 0.3f;

    /// <summary>Size at which the tick jumps into its place.</summary>
    static readonly Vector2 TickPeak = new(1.1f);

    [Bound] Button _button;
    [Bound] Node _check;
    [Bound] CanvasGroup _group;
    [Bound] ProfileFramePresenter _framePresenter;
    [Bound] ProfileTextPresenter _textPresenter;
    Action? _onTap;

    /// <summary>
    /// Also restores the scale and opacity that Vanish takes to 0, so a row can be reused for
    /// another sender.
    /// </summary>
    public void Init(ClanPlayerModel sender, bool isSelected, Action onTap)
    {
        _onTap = onTap;
        (Node.Scale, _group.Alpha) = (Vector2.One, 1);
        SetTick(isSelected);
        _textPresenter.SetText(sender.Name);
        _textPresenter.ChangeTextStyle(sender.UserFrame);
        _framePresenter.ChangeFrame(sender.UserFrame);
        _framePresenter.ChangeSkillLevel(sender.SkillLevel);
        _framePresenter.ProfileImage.Sprite = SystemController.ResourceManager.GetSpritePlayerIconByName(sender.Icon, ResourceGroup.profile_icons);
    }

    /// <summary>Animates the change after a tap.</summary>
    public void AnimateSelection(bool isSelected)
    {
        // Starts from the previous state, because the caller may already have redrawn the row with
        // the new one.
        SetTick(!isSelected);
        if (isSelected) ReadyToUseAnimations.DoBounceInSequence(_check, TickPeak);
        else ReadyToUseAnimations.DoHideSequence(_check);
    }

    /// <summary>Called when the player has taken it.</summary>
    public void Vanish()
    {
        Node.TweenScale(0, VanishTime).WithEase(Ease.InBack);
        _group.TweenAlpha(0, VanishTime);
    }

    protected override void OnCreate() => _button.Clicked.Add(() => _onTap.Tell());

    void SetTick(bool isSelected)
    {
        // A running animation would otherwise overwrite the scale set next.
        Engine.Current.Tweens.Kill(_check);
        _check.Scale = isSelected ? Vector2.One : Vector2.Zero;
    }
}
