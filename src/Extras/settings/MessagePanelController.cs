/*
 * Base for panels with a text field and a send button. Derived classes supply the category and
 * message type and may override what happens on closing and after sending. SendMessage either ends
 * in the success window or puts the text into Unsent, from which the next Show of a panel with the
 * same MessageType takes it back.
 */
using analytics;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using model.config;
using views;

namespace settings;

/// <summary>Lets the player write to the developers.</summary>
public abstract class MessagePanelController : BaseUIController
{
    /// <summary>Texts that could not be sent, by <see cref="MessageType"/>. They return with the panel after the message about the connection.</summary>
    static readonly PerGame<Dictionary<string, string>> Unsent = new(static () => []);

    [Bound] TextField _message;
    [Bound] Button _sendButton, _closeButton;

    protected abstract string Category { get; }

    /// <summary>The type of the message for its readers.</summary>
    protected abstract string MessageType { get; }

    public override Task Show()
    {
        // Remove also takes the entry out, so a text is restored once. Without an entry the field
        // keeps what it has.
        if (Unsent.Value.Remove(MessageType, out string? text)) _message.Text = text;
        return base.Show();
    }

    protected override void PrepareLinks()
    {
        // Called once by hand, because Changed only reports later edits and the button must match
        // the initial text too.
        SetInteractableButton();
        _message.Changed.Add(_ => SetInteractableButton());
        _sendButton.Clicked.Add(() => SendMessage().Forget());
        _closeButton.Clicked.Add(() =>
        {
            ReportAction("close");
            HideWindow();
        });
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent(Category, action);

    protected virtual void HideWindow() => Close();
    protected virtual void OnSent() { }

    void SetInteractableButton() => _sendButton.Interactable = _message.Text != "";

    async Task SendMessage()
    {
        LocalLock = true;
        bool isSent = await StatisticController.SendMessage(MessageType, _message.Text);
        LocalLock = false;
        if (!isSent)
        {
            // Stored before the message about the connection appears.
            Unsent.Value[MessageType] = _message.Text;
            ShowNoInternet();
            return;
        }
        OnSent();
        ReportAction("send");
        SystemController.ViewManager.Show(Window.Success, withHide: ThisWindow);
    }
}
