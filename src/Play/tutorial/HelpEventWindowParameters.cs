using model.config;

namespace tutorial;

/// <param name="ThisWindow">The help itself.</param>
/// <param name="OpenStartMatch3onClose">The next level begins when the player closes it.</param>
public sealed record HelpEventWindowParameters(Window ThisWindow, bool OpenStartMatch3onClose = false);
