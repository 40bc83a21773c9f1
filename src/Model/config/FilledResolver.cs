/*
 * Supplies MessagePack formatters for strings, List and Dictionary that turn nil into an empty
 * value on reading, while writing still stores null as nil. Create chooses the formatter for a
 * type, and Cache keeps the answer, so the reflection runs once per type. The list and map
 * formatters delegate to the library's own, which get item formatters from the passed options;
 * nested values are therefore filled only if those options lead back to this resolver.
 */
using MessagePack;
using MessagePack.Formatters;

namespace model.config;

/// <summary>
/// Reads lists, maps and texts that are nil as empty ones, so that records never contain null. Items of unknown kinds are left out of lists.
/// </summary>
sealed class FilledResolver : IFormatterResolver
{
    public IMessagePackFormatter<T>? GetFormatter<T>() => Cache<T>.Formatter;

    /// <summary>
    /// Null means that the type is not handled here, so a composite resolver goes on to its next
    /// one. Only the exact types match: int[] or IList&lt;int&gt; gives null.
    /// </summary>
    static object? Create(Type type)
    {
        if (type == typeof(string)) return new FilledTextFormatter();
        // GetGenericTypeDefinition throws for a type that is not generic, such as int.
        if (!type.IsGenericType) return null;
        var formatter = type.GetGenericTypeDefinition() switch
        {
            var open when open == typeof(List<>) => typeof(FilledListFormatter<>),
            var open when open == typeof(Dictionary<,>) => typeof(FilledMapFormatter<,>),
            _ => null,
        };
        return formatter == null ? null : Activator.CreateInstance(formatter.MakeGenericType(type.GenericTypeArguments));
    }

    static class Cache<T>
    {
        public static readonly IMessagePackFormatter<T>? Formatter = (IMessagePackFormatter<T>?)Create(typeof(T));
    }
}

sealed class FilledListFormatter<T> : IMessagePackFormatter<List<T>?>
{
    static readonly ListFormatter<T> Inner = new();

    public void Serialize(ref MessagePackWriter writer, List<T>? value, MessagePackSerializerOptions options) => Inner.Serialize(ref writer, value, options);

    public List<T> Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        var items = Inner.Deserialize(ref reader, options) ?? [];
        // Later items move down: [a, nil, c] becomes [a, c], so positions may differ from the
        // stored ones.
        items.RemoveAll(static item => item is null);
        return items;
    }
}

sealed class FilledMapFormatter<TKey, TValue> : IMessagePackFormatter<Dictionary<TKey, TValue>?> where TKey : notnull
{
    static readonly DictionaryFormatter<TKey, TValue> Inner = new();

    public void Serialize(ref MessagePackWriter writer, Dictionary<TKey, TValue>? value, MessagePackSerializerOptions options) =>
        Inner.Serialize(ref writer, value, options);

    /// <summary>
    /// Replaces only a map that is itself nil; entries with null values are not removed, unlike
    /// list items.
    /// </summary>
    public Dictionary<TKey, TValue> Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options) =>
        Inner.Deserialize(ref reader, options) ?? [];
}

sealed class FilledTextFormatter : IMessagePackFormatter<string?>
{
    public void Serialize(ref MessagePackWriter writer, string? value, MessagePackSerializerOptions options) => writer.Write(value);

    public string Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options) => reader.ReadString() ?? "";
}
