using MessagePack;
using MessagePack.Formatters;

namespace model.config;

/// <summary>Reads a list, a map or a text that is nil as an empty one, so that records need not ask whether they have it.</summary>
sealed class FilledResolver : IFormatterResolver
{
    public IMessagePackFormatter<T>? GetFormatter<T>() => Cache<T>.Formatter;

    static object? Create(Type type)
    {
        if (type == typeof(string)) return new FilledTextFormatter();
        if (!type.IsGenericType) return null;
        var inner = type.GetGenericTypeDefinition() switch
        {
            var open when open == typeof(List<>) => typeof(ListFormatter<>),
            var open when open == typeof(Dictionary<,>) => typeof(DictionaryFormatter<,>),
            _ => null,
        };
        if (inner == null) return null;
        var formatter = Activator.CreateInstance(inner.MakeGenericType(type.GenericTypeArguments));
        return Activator.CreateInstance(typeof(FilledFormatter<>).MakeGenericType(type), formatter);
    }

    static class Cache<T>
    {
        public static readonly IMessagePackFormatter<T>? Formatter = (IMessagePackFormatter<T>?)Create(typeof(T));
    }
}

sealed class FilledFormatter<T>(IMessagePackFormatter<T?> inner) : IMessagePackFormatter<T> where T : class, new()
{
    public void Serialize(ref MessagePackWriter writer, T value, MessagePackSerializerOptions options) => inner.Serialize(ref writer, value, options);

    public T Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options) => inner.Deserialize(ref reader, options) ?? new T();
}

sealed class FilledTextFormatter : IMessagePackFormatter<string>
{
    public void Serialize(ref MessagePackWriter writer, string value, MessagePackSerializerOptions options) => writer.Write(value);

    public string Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options) => reader.ReadString() ?? "";
}
