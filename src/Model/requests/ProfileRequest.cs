namespace model.requests;

/// <summary>A request about the profiles in which players see each other.</summary>
public abstract class ProfileRequest : Request
{
    public string? user_id;
    public string app_version = "";

    /// <summary>The update of the records that the game uses.</summary>
    public int soft_version;
}
