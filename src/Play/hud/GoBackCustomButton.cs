using engine;
using engine.scene;
using engine.ui.controls;
using model.config;
using views;

namespace hud;

/// <summary>The back button of windows that leave the world visible. They set its action.</summary>
public sealed class GoBackCustomButton : BaseUIController
{
    [Bound] Button _closeButton;
    Action? _onClickAction;

    /// <summary>Shows the button if necessary, and sets its action.</summary>
    public static void Open(Action onClickAction) =>
        (SystemController.ViewManager.Show(UiPanel.BlueGoBackButton) as GoBackCustomButton)?.SetOnClickAction(onClickAction);

    public void SetOnClickAction(Action action) => _onClickAction = action;

    protected override void PrepareLinks() => _closeButton.Clicked.Add(() => _onClickAction.Tell());
}
