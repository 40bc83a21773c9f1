using model.user;

namespace server;

/// <summary>What the game has found of its player when it starts.</summary>
/// <param name="User">Null for a new player, or when nothing of the old one can be read.</param>
/// <param name="Texts">What lies in the files, when one of them is damaged: it tells who the player is.</param>
public sealed record FoundState(UserData? User, StateLoss Loss, IReadOnlyList<string> Texts);

public enum StateLoss
{
    None = 0,

    /// <summary>What came after the last whole save.</summary>
    Latest = 1,

    /// <summary>No whole save was found anywhere.</summary>
    Parts = 2,
}
