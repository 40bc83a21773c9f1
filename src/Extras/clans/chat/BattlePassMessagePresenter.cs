using core;
using engine.draw;
using engine.scene;
using engine.ui.controls;

namespace clans.chat;

/// <summary>A member has bought the season's pass. A tap opens the player's own.</summary>
public sealed class BattlePassMessagePresenter : BaseClanMessagePresenter
{
    /// <summary>One for each <see cref="model.content.BattleBassClanMessageType"/>.</summary>
    [Bound] Sprite[] _seasons;

    [Bound] Image _season;
    [Bound] Button _getButton;

    public override void Init(IClanMessage message, ChatTabController chat)
    {
        base.Init(message, chat);
        int kind = (int)((ClanBattlePassMessage)message).BPType;
        _season.Sprite = _seasons[kind < _seasons.Length ? kind : 0];
        PrintLine(LocalizationManager.GetTranslation("clan_chat_pass"), FindName(message.UserId));
    }

    protected override void OnCreate() => _getButton.Clicked.Add(() => Chat.ShowBattlePass());
}
