using model.config;
using settings;

namespace spares.windows;

/// <summary>Lets the player report a problem or ask for help.</summary>
public sealed class SendErrorPanelController : MessagePanelController
{
    protected override string Category => "report_problem";
    protected override string MessageType => "report";

    protected override void HideWindow() => SystemController.ViewManager.Show(Window.Settings, withHide: Window.SendError);
}
