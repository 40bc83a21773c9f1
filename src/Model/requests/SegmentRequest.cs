namespace model.requests;

/// <summary>Asks which variant of something the player gets.</summary>
public abstract class SegmentRequest : Request
{
    public int app_version;

    /// <summary>The update of the records that the game uses.</summary>
    public int soft_version;
}
