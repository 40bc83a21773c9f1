namespace model.user;

/// <summary>A line of the conversation between a player and those who help him.</summary>
public sealed class SupportMessage
{
    /// <summary>Unix seconds.</summary>
    public long time;

    /// <summary>The player has written it.</summary>
    public bool isOwn;

    /// <summary>The player's words, or the term of an answer: the game knows how to say it in his language.</summary>
    public string text = "";
}
