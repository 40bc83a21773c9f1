using engine.draw;

namespace events;

/// <summary>The content of an <see cref="EventPreviewWindowController"/>. The texts are keys.</summary>
/// <param name="OnPlay">Opens the feature.</param>
public sealed record EventPreviewWindowParams(Action? OnPlay, Action? OnClose, string TitleKey, string DescriptionKey, string ButtonKey, Sprite? MainSprite);
