namespace model.requests;

/// <summary>A request about the texts of a language.</summary>
public abstract class LocaleRequest : Request
{
    /// <summary>The game's version.</summary>
    public int version;

    public required string locale;
}
