using model.config;

namespace events;

/// <param name="window">Which the buttons close.</param>
/// <param name="title">What the event is called.</param>
public sealed record EventTimesUpWindowParams(Window window, string title, string eventId = "");
