using System.Numerics;
using clans.tabs;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using level;
using model.config;
using views;

namespace clans.chat;

/// <summary>
/// The chat of the player's clan. Unsent text stays in its field until the clan has received it, even if the window closes or the connection is lost.
/// </summary>
public sealed class ChatTabController : ClansTabController
{
    const float PunchSize = 0.06f, PunchTime = 0.4f;

    [Bound] ChatScroll _chatScroll;
    [Bound] ClanInputField _messageField;
    [Bound] Button _sendButton, _goButton;
    [Bound] ClanButton _stickersButton;
    [Bound] StickerWindowController _stickerWindow;
    [Bound] ChatHelpMessageController _help;
    [Bound] ClanButtonTooltip _reportTooltip;
    [Bound] Node _spinner, _offlineLine, _offlineNote;
    [Bound] Label _helpText;
    bool _isSending, _isLoadingOlder, _isFirstLook = true;

    public ClanChat Messages { get; private set; } = null!;

    /// <summary>Null until it is loaded.</summary>
    public ClanModel? Clan => Messages.Clan;

    /// <summary>Whether the player is looking at the chat.</summary>
    public bool IsSeen => IsOpen && UiActive();

    /// <summary>Whether a bubble points at a message, which must not move in the meantime.</summary>
    public bool IsReporting => _reportTooltip.IsOpen;

    /// <summary>Returns whether there is a connection. If not, shows a window that leads back here.</summary>
    public bool CheckInternet() => SystemController.ServerController.CheckInetAndShowWindow(Window.ClanWindow, Window.ClanWindow);

    public void LoadOlder()
    {
        if (!_isLoadingOlder) Load().Forget();

        async Task Load()
        {
            _isLoadingOlder = true;
            await Messages.LoadOlder();
            _isLoadingOlder = false;
        }
    }

    public void OfferReport(PlayerTextMessagePresenter row)
    {
        var message = row.MessageModel;
        _reportTooltip.Open(row.Bubble, () => Report(message).Forget());
    }

    public void ShowBattlePass()
    {
        if (Features.Find<ISeasonOfClans>() is not { ClanMessage: not null } season) return;
        SystemController.ViewManager.Hide(Window.ClanWindow);
        season.OpenByIcon();
    }

    /// <summary>Loads and shows what the player has just added.</summary>
    public async Task ShowNewest()
    {
        await Messages.Refresh();
        if (IsSeen) _chatScroll.ScrollToEnd();
    }

    public override Node? GetTutorialElement(string name) => name switch
    {
        "lastLivesRequest" => _chatScroll.Shown.OfType<HelpRequestMessagePresenter>().LastOrDefault()?.Node,
        "helpButton" => _help.Node,
        _ => base.GetTutorialElement(name),
    };

    /// <summary>Returns why the clan has not accepted a message. Null for players who are no longer members, because a window tells them.</summary>
    /// <param name="text">The player's text; empty for a sticker.</param>
    public async Task<string?> ExplainRefusal(string text = "")
    {
        if (!await SystemController.ServerController.CheckInternetAsync()) return LocalizationManager.GetTranslation("clan_chat_offline");
        if (await Clans.CheckClan(withNotification: true) == ClanCheckResult.Kicked)
        {
            if (ClansWindowController.UiActive()) ClansWindowController.Leave();
            return null;
        }
        return text != "" && await Clans.ChatController.IsRude(text)
            ? ScriptLocalization.clan_chat_send_bubble_text
            : LocalizationManager.GetTranslation("clan_join_refused");
    }

    /// <summary>Shows why the clan has not accepted something. Without a connection, a line above the field already does.</summary>
    public void Say(string reason)
    {
        if (SystemController.ServerController.CheckInternet()) _messageField.Say(reason);
        else _offlineLine.PunchScale(new Vector2(PunchSize), PunchTime, vibrato: 4);
    }

    protected override void OnActive()
    {
        _messageField.Text = Clans.ChatController.Draft;
        Messages.Open();
        ClansWindowController.InteractableButtons(true);
    }

    protected override void OnTabDisabled() => Messages?.Close();

    protected override void PrepareLinks()
    {
        Messages = new ClanChat(Clans);
        _chatScroll.Init(this);
        _help.Init(this);
        _stickerWindow.Init(this, _stickersButton);
        _messageField.Init(SystemController.SystemModel.ClansModel.ChatSymLimit);
        _messageField.Changed.Add(static text => Clans.ChatController.Draft = text);
        _messageField.Submitted.Add(_ => Send().Forget());
        _sendButton.Clicked.Add(() => Send().Forget());
        _goButton.Clicked.Add(ShowLives);
        Messages.Answered += ShowAnswer;
        Messages.OnlineChanged += RefreshRows;
        Messages.ClanChanged += OnClanChanged;
    }

    protected override void OnUpdate()
    {
        bool isOnline = SystemController.ServerController.CheckInternet();
        _offlineNote.ActiveSelf = !isOnline && !Messages.IsLoaded;
        if (_offlineLine.ActiveSelf == isOnline)
        {
            _offlineLine.ActiveSelf = !isOnline;
            _chatScroll.LeaveRoom(isOnline ? 0 : _offlineLine.Size.Y);
        }
        // All of the newest entries can be hidden.
        bool isLoading = !Messages.IsLoaded || Messages is { HasOlder: true, Messages.Count: 0 };
        _spinner.ActiveSelf = isOnline && isLoading;
        _helpText.Node.ActiveSelf = !isLoading && Messages.Messages.Count == 0;
    }

    protected override void OnDestroy() => Messages?.Dispose();

    void ShowAnswer(ClanLiveMessage message)
    {
        foreach (var row in _chatScroll.Shown.OfType<HelpRequestMessagePresenter>())
            if (row.MessageModel == message) row.ShowProgress();
    }

    void RefreshRows()
    {
        foreach (var row in _chatScroll.Shown) row.Refresh();
    }

    void OnClanChanged()
    {
        // Members have joined, left or changed their names.
        foreach (var row in _chatScroll.Shown) row.Init(row.MessageModel, this);
        _helpText.Text = LocalizationManager.GetTranslation(
            SystemController.User.clansData is { Role: ClanPlayerRole.Leader } ? "clan_chat_background" : "clan_chat_background_not_leader");
        ClansWindowController.UpdateTabButton(ClanWindowTabs.MyClanTab);
        ClansWindowController.UpdateClanInfo();
        if (!_isFirstLook || !IsSeen) return;
        _isFirstLook = false;
        if (Clans.CanRequestLives) TriggerCustomEvent($"activateTab_{ClanWindowTabs.ChatTab}_canRequestLives");
    }

    async Task Send()
    {
        string text = _messageField.Text;
        if (_isSending || text.Trim() == "") return;
        Clans.SendStatistic("clans_main", "send", str1: nameof(ClanWindowTabs.ChatTab));
        _isSending = true;
        _sendButton.Interactable = false;
        try
        {
            bool isSent = await Clans.ChatController.SendMessage(text);
            if (!Exists) return;
            if (isSent)
            {
                // The player may have continued typing in the meantime.
                if (_messageField.Text == text) _messageField.Text = "";
                else Clans.ChatController.Draft = _messageField.Text;
                _messageField.Focus();
                await ShowNewest();
            }
            else if (await ExplainRefusal(text) is { } reason && IsSeen) Say(reason);
        }
        finally
        {
            _isSending = false;
            if (Exists) _sendButton.Interactable = true;
        }
    }

    async Task Report(IClanMessage message)
    {
        Clans.SendStatistic("clans_main", "report", str1: nameof(ClanWindowTabs.ChatTab), str7: message.UserId);
        Messages.Remove(message);
        await Clans.ChatController.SendReport(message.Id);
        await Messages.Refresh();
    }

    void ShowLives()
    {
        Clans.ClearLastTab();
        SystemController.ViewManager.Show<LivesRestoreWindowController, bool>(
            Window.LivesRestore, false, withHide: Window.ClanWindow, leadsTo: Window.ClanWindow);
    }
}
