/*
 * Compares the typed text with the model's word after every change and enables the OK button only
 * on a match. Confirming checks once more, reports the typed text, runs OnOK and closes, while
 * cancelling runs OnCancel instead.
 */
using analytics;
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;

namespace views.dialogs;

/// <summary>Asks the player to type a word before something irreversible.</summary>
public sealed class PrintConfirmWindowController : BaseUIController<PrintConfirmWindowModel>
{
    const string Category = "save_confirm";

    [Bound] TextField _text;
    [Bound] Label _word;
    [Bound] Button _okButton, _cancelButton;
    PrintConfirmWindowModel? _model;

    protected override void HandleArguments(PrintConfirmWindowModel? model)
    {
        _model = model;
        if (string.IsNullOrEmpty(model?.AcceptWord)) CustomDebug.RegisterLogger("confirm_logger").LogError("No confirmation word in model");
        _word.Text = model?.AcceptWord ?? "";
        // Reads _model, so it must follow the assignment. It sets the button before the text first
        // changes.
        SetInteractableButton();
        _text.Changed.Set(_ => SetInteractableButton());
        _okButton.Clicked.Set(Confirm);
        _cancelButton.Clicked.Set(Cancel);
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent(Category, action);

    /// <summary>Without a word, nothing can be confirmed.</summary>
    bool IsInputTextRight() => _model?.AcceptWord is { Length: > 0 } word && word.Equals(_text.Text, StringComparison.CurrentCultureIgnoreCase);

    /// <summary>
    /// Case is ignored but spaces count: for the word "Delete", "delete" enables the button and
    /// "delete " does not.
    /// </summary>
    void SetInteractableButton() => _okButton.Interactable = IsInputTextRight();

    void Confirm()
    {
        if (!IsInputTextRight()) return;
        StatisticController.SendActionsEvent(Category, "confirm", _text.Text);
        // The check above passes only with a non-empty word, so _model cannot be null here.
        _model!.OnOK?.Invoke();
        Close();
    }

    void Cancel()
    {
        ReportAction("cancel");
        _model?.OnCancel?.Invoke();
        Close();
    }
}
