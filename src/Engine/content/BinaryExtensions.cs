/*
 * Adds vectors, rectangles and counted lists to what BinaryWriter and BinaryReader can handle, in
 * matching pairs. The stream holds bare values without tags, so a read method must take them in
 * the order in which its write method put them; changing one side means changing the other.
 */
using System.Numerics;

namespace engine.content;

static class BinaryExtensions
{
    extension(BinaryWriter to)
    {
        public void Write(Vector2 value)
        {
            to.Write(value.X);
            to.Write(value.Y);
        }

        public void Write(Vector4 value)
        {
            to.Write(value.X);
            to.Write(value.Y);
            to.Write(value.Z);
            to.Write(value.W);
        }

        // Takes 16 bytes: two floats for the minimum, then two for the size.
        public void Write(Rect value)
        {
            to.Write(value.Min);
            to.Write(value.Size);
        }

        public void WriteAll<T>(IReadOnlyCollection<T> items, Action<BinaryWriter, T> write)
        {
            to.Write(items.Count);
            foreach (var item in items) write(to, item);
        }
    }

    extension(BinaryReader from)
    {
        public Vector2 ReadVector2() => new(from.ReadSingle(), from.ReadSingle());
        public Vector4 ReadVector4() => new(from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle());
        public Rect ReadRect() => new(from.ReadVector2(), from.ReadVector2());

        // Needs a stream that knows its length and position. With 10 bytes left after the count, a
        // count of 11 throws, while 0 gives an empty list.
        public List<T> ReadAll<T>(Func<BinaryReader, T> read)
        {
            int count = from.ReadInt32();
            // Each item takes at least a byte. This prevents an invalid count from filling the memory.
            if (count > from.BaseStream.Length - from.BaseStream.Position) throw new InvalidDataException($"The file is too short for its {count} items");
            var items = new List<T>(count);
            for (int i = 0; i < count; i++) items.Add(read(from));
            return items;
        }
    }
}
