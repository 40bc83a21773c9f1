using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using model.user;
using server;
using views.texts;
using views;
using views.kit.bubbles;

namespace clans.chat;

/// <summary>The button that asks the clan for lives, with the time until it can be used again.</summary>
public sealed class ChatHelpMessageController : BaseViewCoreController
{
    const long Minute = 60_000;

    [Bound] Button _helpButton;
    [Bound] Label _requestText;
    [Bound] TextBubblePresenter _noHelpTooltip;
    ChatTabController _chat = null!;
    bool _isAsking;

    static ClansController Clans => Features.Get<ClansController>();

    /// <summary>Returns the milliseconds until the player can ask again.</summary>
    public static long GetRemainingLiveRequestTime() => SystemController.User.clansData is { } clan
        ? clan.LiveRequestTime + SystemController.SystemModel.ClansModel.RequestCountdown * Minute - ServerController.GetServerTimeInMilliseconds().ServerTime
        : 0;

    /// <summary>Whether there are other members, and enough time has passed since the last request.</summary>
    public static bool CanAsk => SystemController.User.clansData is { PlayersCount: > 1 } && GetRemainingLiveRequestTime() <= 0;

    public void Init(ChatTabController chat) => _chat = chat;

    protected override void OnCreate()
    {
        _helpButton.Clicked.Add(() => Ask().Forget());
        _requestText.CountDown(static () => GetRemainingLiveRequestTime(), static () => LocalizationManager.GetTranslation("clan_chat_button_help"));
    }

    protected override void OnUpdate()
    {
        if (_chat != null) _helpButton.Interactable = GetRemainingLiveRequestTime() <= 0 && !_isAsking && _chat.Messages.IsLoaded;
    }

    async Task Ask()
    {
        Clans.SendStatistic("clans_main", "button_help", int8: _isAsking ? 0 : 1, str1: nameof(ClanWindowTabs.ChatTab));
        if (_isAsking || !_chat.CheckInternet()) return;
        var lives = SystemController.User.additionalLives;
        string obstacle = SystemController.User.clansData is { PlayersCount: 1 } ? "clan_chat_nobody_there"
            : lives.GetLifeData(LifeDataType.Default).Value >= lives.GetMaxLivesCount(LifeDataType.Default) ? "clan_chat_lives_full"
            : "";
        if (obstacle != "")
        {
            _noHelpTooltip.Init(LocalizationManager.GetTranslation(obstacle), autoHide: true);
            _noHelpTooltip.Show();
            return;
        }
        _isAsking = true;
        try
        {
            await Clans.RequestLives();
            BaseUIController.TriggerCustomEvent("requestForLives");
            await _chat.ShowNewest();
        }
        finally
        {
            _isAsking = false;
        }
    }
}
