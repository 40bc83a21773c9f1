using model.config;

namespace ui.events.hunt;

/// <param name="From">The window to which closing leads back.</param>
public sealed record TreasureHuntWindowControllerParams(Window From);
