using System.Reflection;
using MessagePack;
using MessagePack.Resolvers;

namespace model.config;

/// <summary>
/// Reads and writes stored records. Most are arrays with one element per key: missing elements leave the member's default value, and extra elements
/// are skipped. Some are maps by member name. Records of several kinds are stored as a pair of the kind's number and the record. Unknown kinds read
/// as null, and lists skip them. Lists, maps and texts are never null.
/// </summary>
public static class RecordCodec
{
    static readonly MessagePackSerializerOptions Options = MessagePackSerializerOptions.Standard.WithResolver(
        CompositeResolver.Create([new Vector2Formatter(), new Vector3Formatter()], [new FilledResolver(), StandardResolver.Instance]));

    // The library's own method for runtime types takes about ten milliseconds per type.
    static readonly MethodInfo ReadMethod = typeof(RecordCodec).GetMethod(nameof(ReadObject), BindingFlags.NonPublic | BindingFlags.Static)!;

    public static byte[] Write<T>(T record) => MessagePackSerializer.Serialize(record, Options);

    public static byte[] Write(Type type, object record) => MessagePackSerializer.Serialize(type, record, Options);

    /// <summary>Throws if any part does not match the record.</summary>
    public static T Read<T>(ReadOnlyMemory<byte> bytes) => MessagePackSerializer.Deserialize<T>(bytes, Options);

    /// <summary>Throws if any part does not match the record.</summary>
    public static object? Read(Type type, ReadOnlyMemory<byte> bytes) =>
        ReadMethod.MakeGenericMethod(type).CreateDelegate<Func<ReadOnlyMemory<byte>, object?>>()(bytes);

    static object? ReadObject<T>(ReadOnlyMemory<byte> bytes) => Read<T>(bytes);
}
