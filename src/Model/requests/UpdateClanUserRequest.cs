namespace model.requests;

/// <summary>Reports the player's current appearance and progress. This also registers new players.</summary>
public sealed class UpdateClanUserRequest : LookRequest, IAnsweredBy<string>
{
    public int levels;

    /// <summary>Crowns won after the last level.</summary>
    public int crowns;

    public override string Path => "/update-user";
}
