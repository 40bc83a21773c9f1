namespace model.requests;

/// <summary>Asks which variant of something the player gets.</summary>
public abstract class SegmentRequest : Request
{
    public int app_version;

    /// <summary>Version of the downloaded records that the game uses; 0 for none.</summary>
    public int soft_version;
}
