/*
 * Runs the button that asks for lives. The label counts down by itself, while OnUpdate decides
 * whether the button can be pressed from the remaining time, _isAsking and the loaded state of the
 * chat. Ask sends the request and then scrolls to the newest entries. Init has to supply the chat
 * first; until then OnUpdate leaves the button alone.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using views.texts;
using views;
using views.kit.bubbles;

namespace clans.chat;

/// <summary>The button that asks the clan for lives, with the time until it can be used again.</summary>
public sealed class ChatHelpMessageController : BaseViewCoreController
{
    [Bound] Button _helpButton;
    [Bound] Label _requestText;
    [Bound] TextBubblePresenter _noHelpTooltip;
    ChatTabController _chat = null!;
    bool _isAsking;

    static ClansController Clans => Features.Get<ClansController>();

    public void Init(ChatTabController chat) => _chat = chat;

    protected override void OnCreate()
    {
        _helpButton.Clicked.Add(() => Ask().Forget());
        _requestText.CountDown(static () => Clans.GetRemainingLiveRequestTime(), static () => LocalizationManager.GetTranslation("clan_chat_button_help"));
    }

    protected override void OnUpdate()
    {
        if (_chat != null) _helpButton.Interactable = Clans.GetRemainingLiveRequestTime() <= 0 && !_isAsking && _chat.Messages.IsLoaded;
    }

    async Task Ask()
    {
        // Sent before the checks, so rejected taps count too: int8 is 0 while a request is running
        // and 1 otherwise.
        Clans.SendStatistic("clans_main", "button_help", int8: _isAsking ? 0 : 1, str1: nameof(ClanWindowTabs.ChatTab));
        if (_isAsking || !_chat.CheckInternet()) return;
        // A clan of one has nobody who could help, so a tooltip replaces the request.
        if (SystemController.User.clansData is { PlayersCount: 1 })
        {
            _noHelpTooltip.Init(LocalizationManager.GetTranslation("clan_chat_nobody_there"), autoHide: true);
            _noHelpTooltip.Show();
            return;
        }
        // Blocks a second request during the awaits. The finally block resets it on every way out,
        // including the early return and exceptions.
        _isAsking = true;
        try
        {
            // Returns early only if the request failed and the connection is gone too. If the
            // request failed but the server can be reached, the code goes on and shows the newest
            // entries.
            if (!await Clans.RequestLives() && !await SystemController.ServerController.CheckInternetAsync())
            {
                // The connection was lost after the first check. This one tells the player.
                if (Exists) _chat.CheckInternet();
                return;
            }
            BaseUIController.TriggerCustomEvent("requestForLives");
            await _chat.ShowNewest();
        }
        finally
        {
            _isAsking = false;
        }
    }
}
