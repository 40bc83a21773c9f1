using model.config;

namespace events.treasurehunt;

/// <param name="From">The window to which closing leads back.</param>
public sealed record TreasureHuntWindowControllerParams(Window From);
