using engine.scene;
using engine.text;
using engine.ui.controls;

namespace views.dialogs;

/// <param name="OnYes">Decides what follows; the panel does not close by itself.</param>
/// <param name="OnNo">Decides likewise what follows.</param>
public sealed record ConfirmWindowModel(string Text, Action? OnYes, Action? OnNo);

/// <summary>A plain question above everything else.</summary>
public sealed class ConfirmWindowController : BaseUIController<ConfirmWindowModel>
{
    [Bound] Label _text;
    [Bound] Button _yesButton, _noButton;

    protected override void HandleArguments(ConfirmWindowModel? model)
    {
        _text.Text = model?.Text ?? "";
        _yesButton.Clicked.Set(() => model?.OnYes?.Invoke());
        _noButton.Clicked.Set(() => model?.OnNo?.Invoke());
    }
}
