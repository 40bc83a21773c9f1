using System.Runtime.InteropServices;

namespace engine.draw;

/// <summary>
/// The pixels of a texture while they are on their way to the graphics device. They are not managed, because the runtime would keep such a large block
/// for a long time.
/// </summary>
public sealed unsafe class PixelMemory(int size) : IDisposable
{
    public void* Address { get; private set; } = NativeMemory.Alloc((nuint)size);

    public Span<byte> Bytes => new(Address, size);

    public void Dispose()
    {
        NativeMemory.Free(Address);
        Address = null;
    }
}
