using model.content;

namespace world.territories;

/// <param name="OnClose">Told while the window fades.</param>
public sealed record TerritoryPreviewControllerParams(TerritoryModel Territory, Action? OnClose = null);
