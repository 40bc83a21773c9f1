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

namespace clans;

/// <summary>A life and its sender.</summary>
public sealed class ClanFreeLivePresenter : BaseViewCoreController
{
    public const float VanishTime = 0.3f;

    [Bound] Button _button;
    [Bound] Node _check;
    [Bound] CanvasGroup _group;
    [Bound] ProfileFramePresenter _framePresenter;
    [Bound] ProfileTextPresenter _textPresenter;
    Action? _onTap;

    public void Init(ClanPlayerModel sender, bool isSelected, Action onTap)
    {
        _onTap = onTap;
        (Node.Scale, _group.Alpha) = (Vector2.One, 1);
        _check.ActiveSelf = isSelected;
        _textPresenter.SetText(sender.Name);
        _textPresenter.ChangeTextStyle(sender.UserFrame);
        _framePresenter.ChangeFrame(sender.UserFrame);
        _framePresenter.ChangeSkillLevel(sender.SkillLevel);
        _framePresenter.ProfileImage.Sprite = SystemController.ResourceManager.GetSpritePlayerIconByName(sender.Icon, ResourceGroup.profile_icons);
    }

    /// <summary>Called when the player has taken it.</summary>
    public void Vanish()
    {
        Node.TweenScale(0, VanishTime).WithEase(Ease.InBack);
        _group.TweenAlpha(0, VanishTime);
    }

    protected override void OnCreate() => _button.Clicked.Add(() => _onTap.Tell());
}
