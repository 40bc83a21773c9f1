using engine.scene;
using engine.ui.controls;
using model.config;

namespace clans;

/// <summary>Offers what the player can do about a member in his role.</summary>
public sealed class ClanManagementTooltip : ClanTooltip
{
    [Bound] Button _kickButton, _upgradeButton, _downgrade, _leadButton;
    ClanPlayerModel? _member;

    /// <summary>The player has chosen something, which he has not confirmed yet.</summary>
    public event Action<AcceptWindowAction, ClanPlayerModel>? Chosen;

    /// <summary>Does nothing for members about whom the player can do nothing.</summary>
    /// <param name="row">Where the member stands.</param>
    public void Open(ClanPlayerModel member, Node row)
    {
        if (SystemController.User.clansData is not { Role: var role } || !CanManage(role, member)) return;
        _member = member;
        bool leads = role == ClanPlayerRole.Leader, isDeputy = member.PlayerRole == ClanPlayerRole.Deputy;
        _upgradeButton.Node.ActiveSelf = leads && !isDeputy;
        _downgrade.Node.ActiveSelf = _leadButton.Node.ActiveSelf = leads && isDeputy;
        OpenAt(row);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Connect(_kickButton, AcceptWindowAction.kick);
        Connect(_upgradeButton, AcceptWindowAction.make_vice);
        Connect(_downgrade, AcceptWindowAction.downgrade);
        Connect(_leadButton, AcceptWindowAction.make_leader);
    }

    /// <summary>A deputy can only send members away; nobody can do anything about the leader or himself.</summary>
    static bool CanManage(ClanPlayerRole role, ClanPlayerModel member) =>
        member.Id != SystemController.User.statisticData.userId && member.PlayerRole != ClanPlayerRole.Leader
        && (role == ClanPlayerRole.Leader || role == ClanPlayerRole.Deputy && member.PlayerRole == ClanPlayerRole.Default);

    void Connect(Button button, AcceptWindowAction action) => button.Clicked.Add(() =>
    {
        // While a lesson explains the buttons they do nothing.
        if (_member != null && !ExternalBubbleControl) Chosen?.Invoke(action, _member);
    });
}
