using engine.scene;
using engine.text;
using engine.ui.controls;
using views;

namespace spares.windows;

/// <param name="OnYes">Must close the panel itself.</param>
/// <param name="OnNo">Must close the panel itself, too.</param>
public sealed record ConfirmWindowModel(string Text, Action? OnYes, Action? OnNo);

/// <summary>A simple question above everything else.</summary>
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
