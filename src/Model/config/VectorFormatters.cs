/*
 * Stores vectors compactly as MessagePack arrays of floats, X first. Each formatter writes its own
 * fixed length, and both read through VectorReader, which accepts arrays of any length.
 */
using System.Numerics;
using MessagePack;
using MessagePack.Formatters;

namespace model.config;

/// <summary>Reads and writes a point as an array of its components. Missing ones are 0.</summary>
sealed class Vector2Formatter : IMessagePackFormatter<Vector2>
{
    public void Serialize(ref MessagePackWriter writer, Vector2 value, MessagePackSerializerOptions options)
    {
        writer.WriteArrayHeader(2);
        writer.Write(value.X);
        writer.Write(value.Y);
    }

    public Vector2 Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        var read = VectorReader.Read(ref reader, 2);
        return new Vector2(read.X, read.Y);
    }
}

/// <inheritdoc cref="Vector2Formatter"/>
sealed class Vector3Formatter : IMessagePackFormatter<Vector3>
{
    public void Serialize(ref MessagePackWriter writer, Vector3 value, MessagePackSerializerOptions options)
    {
        writer.WriteArrayHeader(3);
        writer.Write(value.X);
        writer.Write(value.Y);
        writer.Write(value.Z);
    }

    public Vector3 Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options) => VectorReader.Read(ref reader, 3);
}

static class VectorReader
{
    public static Vector3 Read(ref MessagePackReader reader, int components)
    {
        var read = Vector3.Zero;
        var length = reader.ReadArrayHeader();
        // Goes through the whole array, because elements left unread would be taken for the value
        // that follows the vector. For two components, [1, 2, 3] gives (1, 2) and skips the 3,
        // while for three, [1] gives (1, 0, 0).
        for (int i = 0; i < length; i++)
            if (i < components) read[i] = reader.ReadSingle();
            else reader.Skip();
        return read;
    }
}
