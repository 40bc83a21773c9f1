using System.Reflection;
using MessagePack;
using MessagePack.Resolvers;

namespace model.config;

/// <summary>
/// Records as the game stores them. Most are arrays with an element for each key: elements that are missing leave a
/// member as its constructor made it, and elements that are too many are skipped. Some are maps by member name. Where a
/// record may be of several kinds it is a pair of the kind's number and the record; an unrecognised kind reads as null, and
/// lists leave it out. A list, a map or a text is never null, only empty.
/// </summary>
public static class RecordCodec
{
    static readonly MessagePackSerializerOptions Options = MessagePackSerializerOptions.Standard.WithResolver(
        CompositeResolver.Create([new Vector2Formatter(), new Vector3Formatter()], [new FilledResolver(), StandardResolver.Instance]));

    // The library's own way for a type that is only known at run time takes some ten milliseconds for each type.
    static readonly MethodInfo ReadMethod = typeof(RecordCodec).GetMethod(nameof(ReadObject), BindingFlags.NonPublic | BindingFlags.Static)!;

    public static byte[] Write<T>(T record) => MessagePackSerializer.Serialize(record, Options);

    public static byte[] Write(Type type, object record) => MessagePackSerializer.Serialize(type, record, Options);

    /// <summary>Fails when any part does not fit its record.</summary>
    public static T Read<T>(ReadOnlyMemory<byte> bytes) => MessagePackSerializer.Deserialize<T>(bytes, Options);

    /// <summary>Fails when any part does not fit its record.</summary>
    public static object? Read(Type type, ReadOnlyMemory<byte> bytes) =>
        ReadMethod.MakeGenericMethod(type).CreateDelegate<Func<ReadOnlyMemory<byte>, object?>>()(bytes);

    static object? ReadObject<T>(ReadOnlyMemory<byte> bytes) => Read<T>(bytes);
}
