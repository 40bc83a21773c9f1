namespace model.requests;

/// <summary>A request to the people who help players.</summary>
public abstract class SupportRequest : Request
{
    public string? user_id;
}
