namespace model.requests;

/// <summary>Says how the player looks now. The server learns in this way that there is such a player.</summary>
public sealed class UpdateClanUserRequest : LookRequest, IAnsweredBy<string>
{
    public int levels;

    /// <summary>What the player has won beyond the last level.</summary>
    public int crowns;

    public override string Path => "/update-user";
}
