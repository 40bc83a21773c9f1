namespace model.requests;

/// <summary>A request to the support team.</summary>
public abstract class SupportRequest : Request
{
    public string? user_id;
}
