namespace model.config;

/// <summary>Bits of a mask, such as the server's record of claimed rewards.</summary>
public static class BitwiseUtility
{
    public static bool ReadBit(int number, int bitIndex) => (number & 1 << bitIndex) != 0;

    /// <summary>Sets a bit. A bit that is already set is never cleared.</summary>
    public static int WriteBit(int number, int bitIndex, bool bit) => bit ? number | 1 << bitIndex : number;
}
