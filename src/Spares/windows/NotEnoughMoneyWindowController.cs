using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using shop;
using views;

namespace spares.windows;

/// <summary>Shows that the player cannot afford something, with the given title and text, and leads to the next level.</summary>
public sealed class NotEnoughMoneyWindowController : BaseUIController<(string Title, string Text)>
{
    [Bound] Label _title, _notEnoughText;
    [Bound] Button _closeButton, _toTheLevelButton;

    protected override void HandleArguments((string Title, string Text) argument)
    {
        (_title.Text, _notEnoughText.Text) = argument;
        _closeButton.Clicked.Add(Close);
        _toTheLevelButton.Clicked.Add(() =>
        {
            Features.Get<IStartLevels>().TryStartMatch3().Forget();
            Close();
        });
    }
}
