using System.Reflection;

namespace model.events;

/// <summary>The records for a kind of event. Each kind states them where it is declared.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RecordsAttribute(Type configuration, Type player) : Attribute
{
    public Type Configuration => configuration;

    /// <summary>The player's record of it.</summary>
    public Type Player => player;

    /// <summary>The type of its stages, if it has any.</summary>
    public Type? Stage { get; init; }
}

public static class EventKinds
{
    /// <summary>Returns null for a kind without records.</summary>
    public static RecordsAttribute? GetRecords<TKind>(this TKind kind) where TKind : struct, Enum => Table<TKind>.Lines.GetValueOrDefault(kind);

    static class Table<TKind> where TKind : struct, Enum
    {
        public static readonly Dictionary<TKind, RecordsAttribute> Lines = typeof(TKind).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(static field => field.IsDefined(typeof(RecordsAttribute)))
            .ToDictionary(static field => (TKind)field.GetValue(null)!, static field => field.GetCustomAttribute<RecordsAttribute>()!);
    }
}
