namespace model.requests;

/// <summary>The envelope of most answers.</summary>
public sealed class ResponseBody<T>
{
    /// <summary>Its meaning depends on the request.</summary>
    public int status;

    public T? data;
}
