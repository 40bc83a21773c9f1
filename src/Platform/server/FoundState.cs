using model.user;

namespace server;

/// <summary>The player's data found at the start.</summary>
/// <param name="User">Null for a new player, or if nothing can be read.</param>
/// <param name="Texts">The contents of the files if one is damaged; they still identify the player.</param>
public sealed record FoundState(UserData? User, StateLoss Loss, IReadOnlyList<string> Texts);

public enum StateLoss
{
    None = 0,

    /// <summary>Progress since the last intact save was lost.</summary>
    Latest = 1,

    /// <summary>There is no intact save.</summary>
    Parts = 2,
}
