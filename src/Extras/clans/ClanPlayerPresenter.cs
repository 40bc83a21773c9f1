using System.Globalization;
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using leaderboards;
using model.config;
using model.user;

namespace clans;

/// <summary>A member of a clan, with progress, help for others and online status.</summary>
public class ClanPlayerPresenter : LeaderboardItemPresenter
{
    /// <summary>Height of the name when there is a role below it.</summary>
    const float NameHeightWithRole = 16;

    /// <summary>Seconds until the frame of the player's own picture shines.</summary>
    const float ShineDelay = 0.5f;

    [Bound] ClanPlayerRoleTextPresenter _rolePresenter;
    [Bound] Node _nameTransform;
    [Bound] Label _helps;
    [Bound] Label? _crowns;
    [Bound] Node? _crownsContainer, _online;
    [Bound] Image _background;
    [Bound] Sprite _backSprite, _backSelectSprite;
    [Bound] Button _button;
    Action<ClanPlayerPresenter>? _onClick;

    public ClanPlayerModel Member { get; private set; } = new();

    /// <param name="onClick">Null if there are no actions for this member.</param>
    public void Init(ClanPlayerModel member, Action<ClanPlayerPresenter>? onClick)
    {
        (Member, _onClick) = (member, onClick);
        bool isOwn = member.Id == SystemController.User.statisticData.userId;
        base.Init(new LeaderboardPlayer
        {
            PlayerName = member.Name, PlayerIcon = member.Icon, Score = member.Levels, Index = member.Position, SkillLevel = member.SkillLevel,
            HasBp = member.UserFrame is UserFrame.Golden or UserFrame.GoldenSkillEvent,
        }, isOwn, reward: null);
        _helps.Text = member.Helps.ToString(CultureInfo.InvariantCulture);
        _crownsContainer?.ActiveSelf = member.Crowns > 0;
        _crowns?.Text = member.Crowns.ToString(CultureInfo.InvariantCulture);
        _online?.ActiveSelf = isOwn || member.Online;
        _rolePresenter.ChangeRole(member.PlayerRole);
        _nameTransform.AnchoredPosition = new Vector2(_nameTransform.AnchoredPosition.X, _rolePresenter.HasActiveText ? NameHeightWithRole : 0);
        _button.Interactable = onClick != null;
        SetSelected(isOwn);
        if (isOwn) ShineSoon().Forget();
    }

    /// <summary>Highlights the player's own row, or the selected one.</summary>
    public void SetSelected(bool isSelected) => _background.Sprite = isSelected ? _backSelectSprite : _backSprite;

    protected override void OnCreate()
    {
        base.OnCreate();
        _button.Clicked.Add(() => _onClick?.Invoke(this));
    }

    async Task ShineSoon()
    {
        await Wait.Seconds(ShineDelay);
        if (Exists) FramePresenter?.StartFlare();
    }
}
