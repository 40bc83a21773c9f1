namespace engine.audio;

/// <summary>Groups of sounds that the player can switch off separately.</summary>
public enum Bus : byte { Effects, Music }
