using core;
using engine.scene;
using engine.ui.controls;

namespace clans.chat;

/// <summary>A member has bought the season's pass. A tap leads to the player's own.</summary>
public sealed class BattlePassMessagePresenter : BaseClanMessagePresenter
{
    [Bound] Button _getButton;

    public override void Init(IClanMessage message, ChatTabController chat)
    {
        base.Init(message, chat);
        PrintLine(LocalizationManager.GetTranslation("clan_chat_pass"), FindName(message.UserId));
    }

    protected override void OnCreate() => _getButton.Clicked.Add(() => Chat.ShowBattlePass());
}
