using model.config;

namespace server;

/// <summary>The addresses of the game's servers: scheme, host and port.</summary>
/// <param name="Game">Stores states and profiles.</param>
/// <param name="Events">Also provides the languages.</param>
/// <param name="Content">Provides the time and updates.</param>
public sealed record ServerAddresses(string Game, string Events, string Clans, string Segmentation, string Content, string Statistics)
{
    static readonly PerGame<ServerAddresses?> Chosen = new(static () => null);

    /// <summary>Set before the game starts. Without addresses, the game sends no requests and assumes that it is connected.</summary>
    public static ServerAddresses? Current { get => Chosen.Value; set => Chosen.Value = value; }

    /// <summary>Whether the content server has newer texts, records and packs than the game.</summary>
    public bool OffersContent { get; init; }

    /// <summary>Whether other computers use the same servers, so that players can continue there.</summary>
    public bool AreShared { get; init; }

    /// <summary>Identifies testers to the servers; null if not needed.</summary>
    public string? TestersKey { get; init; }

    /// <summary>Uses one address for all servers.</summary>
    public static ServerAddresses At(string address) => new(address, address, address, address, address, address);
}
