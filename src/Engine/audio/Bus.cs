namespace engine.audio;

/// <summary>What the player can switch off, each for itself.</summary>
public enum Bus : byte { Effects, Music }
