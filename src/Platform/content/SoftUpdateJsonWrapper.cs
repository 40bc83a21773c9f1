namespace content;

/// <summary>The content server's description of an update.</summary>
public sealed class SoftUpdateJsonWrapper
{
    /// <summary>The number of the update, which is also the name of its archive.</summary>
    public int version;

    /// <summary>Whether the player's state must be adapted to it.</summary>
    public bool needValidate;

    /// <summary>The CRC-32 of the archive in hexadecimal digits.</summary>
    public string crc = "";
}
