namespace content;

/// <summary>What the content server says of an update.</summary>
public sealed class SoftUpdateJsonWrapper
{
    /// <summary>Its number, after which its archive is named.</summary>
    public int version;

    /// <summary>The player's state has to be brought in line with it.</summary>
    public bool needValidate;

    /// <summary>The CRC-32 of the archive, in hexadecimal digits.</summary>
    public string crc = "";
}
