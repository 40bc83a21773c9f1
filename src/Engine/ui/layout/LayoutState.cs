using System.Numerics;

namespace engine.ui.layout;

/// <summary>Hashes everything that a layout depends on, to detect changes.</summary>
struct LayoutState(int start)
{
    public long Value { get; private set; } = start;

    public void Add(int value) => Value = (Value ^ value) * 0x100000001b3 + (Value >> 29);

    public void Add(Vector2 value)
    {
        Add(BitConverter.SingleToInt32Bits(value.X));
        Add(BitConverter.SingleToInt32Bits(value.Y));
    }
}
