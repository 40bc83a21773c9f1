namespace engine.draw;

/// <summary>How the graphics driver describes itself. Empty where unknown.</summary>
public sealed record GraphicsDevice(string Name, string Vendor, string Version);
