using engine;
using engine.scene;
using engine.ui.controls;
using model.config;
using views;

namespace hud;

/// <summary>Leads back from windows that leave the world in sight. They tell it where to.</summary>
public sealed class GoBackCustomButton : BaseUIController
{
    [Bound] Button _button;
    Action? _onClickAction;

    /// <summary>Shows it, if need be, with what it does from now on.</summary>
    public static void Open(Action onClickAction) =>
        (SystemController.ViewManager.Show(UiPanel.BlueGoBackButton) as GoBackCustomButton)?.SetOnClickAction(onClickAction);

    public void SetOnClickAction(Action action) => _onClickAction = action;

    protected override void PrepareLinks() => _button.Clicked.Add(() => _onClickAction.Tell());
}
