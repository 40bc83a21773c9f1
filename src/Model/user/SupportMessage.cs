namespace model.user;

/// <summary>A message between a player and the support.</summary>
public sealed class SupportMessage
{
    /// <summary>Unix seconds.</summary>
    public long time;

    /// <summary>Whether the player wrote it.</summary>
    public bool isOwn;

    /// <summary>The player's text, or the term of an answer, which the game translates.</summary>
    public string text = "";
}
