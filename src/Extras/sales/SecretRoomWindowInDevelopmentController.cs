/*
 * Follows a click to buy in SecretRoomWindowController, and only reports how the player leaves.
 * BeforeShow stores the arguments, from which ReportAction takes the previous window for the
 * statistics.
 */
using analytics;
using engine.scene;
using engine.ui.controls;
using model.config;
using views;

namespace sales;

/// <summary>Shows that the room is not ready yet, and that nothing was paid.</summary>
public sealed class SecretRoomWindowInDevelopmentController : BaseUIController<SecretRoomWindowInDevelopmentParams>
{
    /// <summary>
    /// Differs from the holder name of the previous window, so that each window releases only its
    /// own hold on the shared group.
    /// </summary>
    const string Holder = "InDevWin";

    [Bound] Button _closeButton, _backButton;
    SecretRoomWindowInDevelopmentParams? _args;

    protected override void PrepareLinks()
    {
        SystemController.ResourceManager.LoadGroup(ResourceGroup.expansion_47_secret_room, ResourceSource.Events, Holder);
        _closeButton.Clicked.Add(() => Leave("close"));
        _backButton.Clicked.Add(() => Leave("back"));
    }

    protected override void BeforeShow(SecretRoomWindowInDevelopmentParams? argument) => _args = argument;

    protected override void HandleArguments(SecretRoomWindowInDevelopmentParams? argument) { }

    /// <summary>
    /// Sends an empty text in place of the window when there are no arguments.
    /// </summary>
    protected override void ReportAction(string action) =>
        StatisticController.SendActionsEvent("in_development_window", action, _args?.Window.ToString() ?? "");

    protected override void OnDestroy() => SystemController.ResourceManager.ReleaseGroup(ResourceGroup.expansion_47_secret_room, ResourceSource.Events, Holder);

    /// <summary>
    /// Both buttons close the window in the same way; only the reported action tells them apart.
    /// </summary>
    void Leave(string action)
    {
        ReportAction(action);
        Close();
    }
}
