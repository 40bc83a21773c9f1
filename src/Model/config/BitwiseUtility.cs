namespace model.config;

/// <summary>Single bits of a mask, such as the one in which a server keeps the rewards that were taken.</summary>
public static class BitwiseUtility
{
    public static bool ReadBit(int number, int bitIndex) => (number & 1 << bitIndex) != 0;

    /// <summary>Sets a bit. One that is set already stays, whatever is asked.</summary>
    public static int WriteBit(int number, int bitIndex, bool bit) => bit ? number | 1 << bitIndex : number;
}
