using model.content;

namespace world.territories;

/// <param name="OnClose">Called while the window fades out.</param>
public sealed record TerritoryPreviewControllerParams(TerritoryModel Territory, Action? OnClose = null);
