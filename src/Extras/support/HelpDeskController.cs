/*
 * Switches between the list of questions, one answer and the conversation. Init has to run first:
 * it stores the requests, hides the game's windows and starts the ShowUnread loop, which runs
 * until the node is gone. Each page is shown by calling Turn and then filling it. Close waits for
 * the hiding animation, brings the windows back, destroys the node and finally calls the callback.
 */
using core;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using model.config;
using views;
using views.kit.badges;

namespace support;

/// <summary>Questions with answers, and the conversation with the support team. Replaces the window that the player comes from until it closes.</summary>
public sealed class HelpDeskController : BaseViewCoreController
{
    /// <summary>Seconds between checks for new answers.</summary>
    const float LookTime = 4;

    [Bound] BaseWindowView _sheet;
    [Bound] Node _questions, _answerPage, _rows;
    [Bound] HelpConversation _conversation;
    [Bound] Label _question, _answer, _heading;
    [Bound] Button _entry, _closeButton, _backButton, _writeButton;
    [Bound] Notificator _notificator;

    /// <summary>Blocks taps, and darkens the loading screen.</summary>
    [Bound] Image _shade;

    SupportRequestController _requests = null!;
    Action? _closed;
    /// <summary>
    /// Stays true once set, because the desk is destroyed afterwards. Further taps during the
    /// hiding animation are ignored.
    /// </summary>
    bool _isClosing;

    /// <param name="closed">Called when the player returns to the game.</param>
    public void Init(SupportRequestController requests, Action closed)
    {
        (_requests, _closed) = (requests, closed);
        _closeButton.Clicked.Add(() => Close().Forget());
        _backButton.Clicked.Add(() => ShowQuestions(HelpDesk.Sections.Keys));
        _writeButton.Clicked.Add(ShowConversation);
        var views = SystemController.ViewManager;
        views.SetWindowsVisible(false);
        // Behind windows, it is already dark.
        if (views.IsShowing(UiPanel.BlockingBackground)) _shade.Color = Color.Clear;
        _sheet.Init();
        _sheet.GetShowSequence();
        ShowUnread().Forget();
    }

    public void ShowQuestions(IEnumerable<string> sections)
    {
        Turn(_questions);
        // The rows are rebuilt on each visit, so the templates for headings and entries must not
        // lie below _rows.
        _rows.DestroyChildren();
        foreach (string section in sections)
        {
            Copy(_heading.Node).Require<Label>().Text = LocalizationManager.GetTranslation($"faq_section_{section}");
            // An unknown section yields a heading alone. Section "7" yields its heading and two
            // entries, with the terms faq_21_question and faq_22_question.
            foreach (string id in HelpDesk.Sections.GetValueOrDefault(section, []))
            {
                var entry = Copy(_entry.Node);
                entry.GetBelow<Label>()!.Text = LocalizationManager.GetTranslation($"faq_{id}_question");
                entry.Require<Button>().Clicked.Add(() => ShowAnswer(id));
            }
        }
    }

    public void ShowAnswer(string id)
    {
        Turn(_answerPage);
        _question.Text = LocalizationManager.GetTranslation($"faq_{id}_question");
        _answer.Text = LocalizationManager.GetTranslation($"faq_{id}_answer");
    }

    public void ShowConversation()
    {
        Turn(_conversation.Node);
        // Cleared at once instead of at the next check, since opening the conversation loads the
        // messages and so marks them as read.
        _notificator.SetNotificatorState(NotificatorState.Disabled, 0);
        _conversation.Open(_requests);
    }

    void Turn(Node page)
    {
        foreach (var one in new[] { _questions, _answerPage, _conversation.Node }) one.ActiveSelf = one == page;
        // Each page hides the button that would lead to itself: the list has no way back, and the
        // conversation has no button for writing.
        _backButton.Node.ActiveSelf = page != _questions;
        _writeButton.Node.ActiveSelf = page != _conversation.Node;
    }

    Node Copy(Node template)
    {
        var copy = template.Clone(_rows);
        // Switched on explicitly, so that the template itself can stay inactive.
        copy.ActiveSelf = true;
        return copy;
    }

    /// <summary>Shows answers that arrive while the player is reading.</summary>
    async Task ShowUnread()
    {
        while (Exists)
        {
            // A missing connection counts as zero, which switches the badge off outside the
            // conversation.
            int count = await _requests.GetUnreadCount() ?? 0;
            if (!Exists) return;
            // While the conversation is open, new answers are loaded into it instead of being
            // counted on the badge.
            if (!_conversation.Node.ActiveSelf) _notificator.SetNotificatorState(count > 0 ? NotificatorState.ActivityBig : NotificatorState.Disabled, count);
            else if (count > 0) _conversation.Update();
            // The wait begins only after the answer has come, so these checks do not overlap,
            // however slow the server is.
            await Wait.Seconds(LookTime);
        }
    }

    async Task Close()
    {
        if (_isClosing) return;
        _isClosing = true;
        await _sheet.GetHideSequence().Done;
        SystemController.ViewManager.SetWindowsVisible(true);
        Node.Destroy();
        _closed?.Invoke();
    }
}
