using model.config;

namespace tutorial;

/// <param name="ThisWindow">The help itself.</param>
/// <param name="FromWindow">Comes back when the help closes.</param>
/// <param name="OpenStartMatch3onClose">The next level begins instead.</param>
/// <param name="NeedOpenWindowOnClose">Something follows the help at all.</param>
/// <param name="Return">Brings the window back that was left, in place of the one that it is given; null when that needs nothing to be told.</param>
public sealed record HelpEventWindowParameters(
    Window ThisWindow, Window FromWindow = Window.Empty, bool OpenStartMatch3onClose = false, bool NeedOpenWindowOnClose = false,
    Action<Window>? Return = null);
