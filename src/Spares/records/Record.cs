/*
 * Holds an entry's fields under fixed integer keys, which stored data depends on.
 */
using MessagePack;

namespace spares.records;

/// <summary>An entry of the diary.</summary>
[MessagePackObject]
public sealed class Record
{
    [Key(0)] public string? Id;
    [Key(1)] public string? TextLocalizationKey;
    [Key(2)] public int Page;
    [Key(3)] public string? UnlockingQuestId;
}
