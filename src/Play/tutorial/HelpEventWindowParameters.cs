using model.config;

namespace tutorial;

/// <param name="ThisWindow">The help window itself.</param>
/// <param name="OpenStartMatch3onClose">Whether the next level begins when the player closes it.</param>
public sealed record HelpEventWindowParameters(Window ThisWindow, bool OpenStartMatch3onClose = false);
