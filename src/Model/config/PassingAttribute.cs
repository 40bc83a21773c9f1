namespace model.config;

/// <summary>
/// Marks what changes in the player's state without progress: clocks, counters, settings, what the player has seen, and what begins by itself or is
/// stored elsewhere on the servers. It is saved, but two games that only differ in this count as the same, so the player need not choose between them.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class PassingAttribute : Attribute;
