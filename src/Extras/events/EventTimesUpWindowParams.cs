using model.config;

namespace events;

/// <param name="window">The window that the buttons close.</param>
/// <param name="title">Name of the event.</param>
/// <param name="text">Replaces the usual text.</param>
public sealed record EventTimesUpWindowParams(Window window, string title, string eventId = "", string text = "");
