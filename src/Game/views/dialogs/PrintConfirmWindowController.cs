/*
 * HandleArguments keeps the model, shows its word and wires the controls; from then on each change
 * of the text decides through IsInputTextRight whether OK can be pressed. Confirm and Cancel each
 * report to the statistics, run the model's callback if there is one, and only then close the
 * window.
 */
using analytics;
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;

namespace views.dialogs;

/// <summary>Has the player type a word before something is done for good.</summary>
public sealed class PrintConfirmWindowController : BaseUIController<PrintConfirmWindowModel>
{
    const string Category = "save_confirm";

    [Bound] TextField _text;
    [Bound] Label _word;
    [Bound] Button _okButton, _cancelButton;
    PrintConfirmWindowModel? _model;

    public override Task Hide()
    {
        StatisticController.SendActionsEvent(Category, "hide");
        return base.Hide();
    }

    protected override void HandleArguments(PrintConfirmWindowModel? model)
    {
        _model = model;
        // A missing word is only logged: the window still gets its handlers, OK stays disabled,
        // and Cancel remains usable.
        if (string.IsNullOrEmpty(model?.AcceptWord)) CustomDebug.RegisterLogger("confirm_logger").LogError("No confirmation word in model");
        StatisticController.SendActionsEvent(Category, "show");
        _word.Text = model?.AcceptWord ?? "";
        // Sets the button's first state, since the handler below runs only when the text changes.
        SetInteractableButton();
        _text.Changed.Set(_ => SetInteractableButton());
        _okButton.Clicked.Set(Confirm);
        _cancelButton.Clicked.Set(Cancel);
    }

    /// <summary>Without a word nothing can be confirmed.</summary>
    bool IsInputTextRight() => _model?.AcceptWord is { Length: > 0 } word && word.Equals(_text.Text, StringComparison.CurrentCultureIgnoreCase);

    void SetInteractableButton() => _okButton.Interactable = IsInputTextRight();

    void Confirm()
    {
        // Checks the text again at the click; past this line the model cannot be null, which the
        // next use of it relies on.
        if (!IsInputTextRight()) return;
        StatisticController.SendActionsEvent(Category, "confirm", _text.Text);
        _model!.OnOK?.Invoke();
        Close();
    }

    void Cancel()
    {
        StatisticController.SendActionsEvent(Category, "cancel");
        _model?.OnCancel?.Invoke();
        Close();
    }
}
