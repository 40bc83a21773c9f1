namespace server;

/// <summary>Where each of the game's servers answers: scheme, host and port.</summary>
/// <param name="Game">Keeps states and profiles.</param>
/// <param name="Events">Also has the languages.</param>
/// <param name="Content">Tells the time and offers updates.</param>
public sealed record ServerAddresses(string Game, string Events, string Clans, string Segmentation, string Content, string Statistics)
{
    /// <summary>Set before the game starts. Without any, the game has nobody to ask and takes itself for connected.</summary>
    public static ServerAddresses? Current { get; set; }

    /// <summary>The content server has newer texts, records and packs than those that came with the game.</summary>
    public bool OffersContent { get; init; }

    /// <summary>Tells the servers that testers play. Null where they need not know.</summary>
    public string? TestersKey { get; init; }

    /// <summary>All of them are one.</summary>
    public static ServerAddresses At(string address) => new(address, address, address, address, address, address);
}
