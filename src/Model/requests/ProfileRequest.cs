namespace model.requests;

/// <summary>A request about the players' public profiles.</summary>
public abstract class ProfileRequest : Request
{
    public string? user_id;
    public string app_version = "";

    /// <summary>Version of the downloaded records that the game uses; 0 for none.</summary>
    public int soft_version;
}
