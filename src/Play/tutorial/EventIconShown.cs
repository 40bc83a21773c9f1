namespace tutorial;

/// <summary>Sent when the icon of an event is about to appear.</summary>
public sealed record EventIconShown(string EventIconName);
