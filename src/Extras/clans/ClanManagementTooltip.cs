using engine.scene;
using engine.ui.controls;
using model.config;

namespace clans;

/// <summary>Offers the actions that the player's role allows for a member.</summary>
public sealed class ClanManagementTooltip : ClanTooltip
{
    [Bound] Button _kickButton, _upgradeButton, _downgrade, _leadButton;
    ClanPlayerModel? _member;

    /// <summary>Raised when the player has chosen an action, before they confirm it.</summary>
    public event Action<AcceptWindowAction, ClanPlayerModel>? Chosen;

    /// <summary>Opens the bubble. Does nothing if there are no actions for this member.</summary>
    /// <param name="row">The member's row.</param>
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

    /// <summary>
    /// Whether the player can manage this member. Deputies can only remove ordinary members; leaders can manage everyone but themselves.
    /// </summary>
    static bool CanManage(ClanPlayerRole role, ClanPlayerModel member) =>
        member.Id != SystemController.User.statisticData.userId && member.PlayerRole != ClanPlayerRole.Leader
        && (role == ClanPlayerRole.Leader || role == ClanPlayerRole.Deputy && member.PlayerRole == ClanPlayerRole.Default);

    void Connect(Button button, AcceptWindowAction action) => button.Clicked.Add(() =>
    {
        // The buttons do nothing while a tutorial explains them.
        if (_member != null && !ExternalBubbleControl) Chosen?.Invoke(action, _member);
    });
}
