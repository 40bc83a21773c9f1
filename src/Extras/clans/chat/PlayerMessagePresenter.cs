using System.Numerics;
using engine.draw;
using engine.scene;
using model.config;
using profile;
using views.kit.frames;

namespace clans.chat;

/// <summary>A member's message with their picture. The player's own messages have it on the right.</summary>
public abstract class PlayerMessagePresenter : BaseClanMessagePresenter
{
    /// <summary>Space above and below the bubble.</summary>
    const float Gap = 4;

    /// <summary>Length of the bubble's tail.</summary>
    const float TailWay = 6;

    [Bound] ProfileFramePresenter _framePresenter;
    [Bound] ProfileTextPresenter _textPresenter;
    [Bound] Node _player, _onlineNotificator;

    [Bound] Image _background, _tail;
    [Bound] Sprite _ownSprite, _otherSprite, _ownTailSprite, _tailSprite;

    /// <summary>Space next to the bubble, on the side of the picture and on the other side.</summary>
    [Bound] float _near = 120, _far = 190;

    protected float BodyWidth(float width) => width - _near - _far;

    /// <summary>The id of the author.</summary>
    protected virtual string SenderId => MessageModel.UserId;

    public override void Init(IClanMessage message, ChatTabController chat)
    {
        base.Init(message, chat);
        bool isOwn = SenderId == UserId;
        var sender = FindPlayer(SenderId);
        _textPresenter.SetText(FindName(SenderId));
        _textPresenter.ChangeTextStyle(sender.UserFrame);
        _framePresenter.ChangeFrame(sender.UserFrame);
        _framePresenter.ChangeSkillLevel(sender.SkillLevel);
        _framePresenter.ProfileImage.Sprite = SystemController.ResourceManager.GetSpritePlayerIconByName(sender.Icon, ResourceGroup.profile_icons);
        Place(isOwn);
        Refresh();
    }

    public override void Refresh() => _onlineNotificator.ActiveSelf = SenderId == UserId || Clans.OnlineController.PlayerOnline(SenderId);

    /// <summary>Moves everything to the side of the author.</summary>
    protected virtual void Place(bool isOwn)
    {
        var side = new Vector2(isOwn ? 1 : 0, 1);
        _player.AnchorMin = _player.AnchorMax = _tail.Node.AnchorMin = _tail.Node.AnchorMax = side;
        _player.AnchoredPosition = new Vector2(isOwn ? -_near / 2 : _near / 2, _player.AnchoredPosition.Y);
        _tail.Node.AnchoredPosition = new Vector2(isOwn ? TailWay : -TailWay, _tail.Node.AnchoredPosition.Y);
        _tail.Node.Scale = new Vector2(isOwn ? -1 : 1, 1);
        _tail.Sprite = isOwn ? _ownTailSprite : _tailSprite;
        Body.Pivot = side;
        Body.Fill(isOwn ? _far : _near, Gap, isOwn ? _near : _far, Gap);
        _background.Sprite = isOwn ? _ownSprite : _otherSprite;
    }
}
