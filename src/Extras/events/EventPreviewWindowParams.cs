using engine.draw;

namespace events;

/// <summary>What an <see cref="EventPreviewWindowController"/> presents. The texts are terms.</summary>
/// <param name="OnPlay">Leads to it.</param>
public sealed record EventPreviewWindowParams(Action? OnPlay, Action? OnClose, string TitleKey, string DescriptionKey, string ButtonKey, Sprite? MainSprite);
