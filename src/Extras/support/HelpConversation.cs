/*
 * Loads the conversation into lines and sends what the player types. Open must come before any
 * input, since it supplies the controller that the handlers from OnCreate use. Update, a finished
 * Send and the callback given to the offline note all lead to ShowMessages, which adds only the
 * lines that are not there yet. The draft is kept in the controller, so it outlasts this
 * component.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using engine.ui.layout;
using model.user;
using views;

namespace support;

/// <summary>The messages between the player and the support team.</summary>
public sealed class HelpConversation : Component
{
    [Bound] Node _messages, _line, _ownLine, _greeting;
    [Bound] ScrollView _scroll;
    [Bound] OfflineNote _offlineNote;
    [Bound] TextField _field;
    [Bound] Button _sendButton;

    SupportRequestController _requests = null!;
    /// <summary>
    /// How many messages already have a line. This relies on the conversation growing only at its
    /// end.
    /// </summary>
    int _shown;

    public void Open(SupportRequestController requests)
    {
        _requests = requests;
        _field.Text = requests.Draft;
        Update();
    }

    public void Update() => ShowMessages().Forget();

    protected override void OnCreate()
    {
        _field.Changed.Add(text =>
        {
            _requests.Draft = text;
            UpdateButton();
        });
        _field.Submitted.Add(_ => Send().Forget());
        _sendButton.Clicked.Add(() => Send().Forget());
        UpdateButton();
    }

    void UpdateButton() => _sendButton.Interactable = !string.IsNullOrWhiteSpace(_field.Text);

    async Task ShowMessages()
    {
        // Loading the messages marks them as read. If the player has left the page, that must wait until they return.
        if (!Node.Active) return;
        var messages = await _requests.GetMessages();
        if (!Exists) return;
        // Null means that there is no connection, and the list gives way to the note. An empty
        // list is a valid answer and shows the greeting.
        _scroll.Node.ActiveSelf = messages != null;
        _greeting.ActiveSelf = messages is { Count: 0 };
        if (messages == null)
        {
            _offlineNote.Show(ShowMessages);
            return;
        }
        _offlineNote.Hide();
        if (messages.Count == _shown) return;
        // With 3 lines shown and 5 messages loaded, the first 3 are skipped and 2 lines are added.
        foreach (var message in messages.Skip(_shown)) Add(message);
        _shown = messages.Count;
        LayoutStage.Rebuild(_messages);
        _scroll.VerticalPosition = 0;
    }

    void Add(SupportMessage message)
    {
        var line = (message.isOwn ? _ownLine : _line).Clone(_messages);
        line.ActiveSelf = true;
        line.GetBelow<Label>()!.Text = message.isOwn ? message.text : LocalizationManager.GetTranslation(message.text);
    }

    async Task Send()
    {
        string text = _field.Text.Trim();
        // The button is checked here too, because submitting from the field does not go through
        // it.
        if (text == "" || !_sendButton.Interactable) return;
        _sendButton.Interactable = false;
        bool isSent = await _requests.Send(text);
        // The player may have continued typing in the meantime.
        if (isSent && _requests.Draft.Trim() == text) _requests.Draft = "";
        // The draft is settled before this check, so a sent text is cleared from it even if the
        // page is gone by now.
        if (!Exists) return;
        if (isSent && _field.Text.Trim() == text) _field.Text = "";
        UpdateButton();
        await ShowMessages();
    }
}
