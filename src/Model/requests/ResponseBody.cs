namespace model.requests;

/// <summary>The envelope in which most answers come.</summary>
public sealed class ResponseBody<T>
{
    /// <summary>Each request has its own meanings for it.</summary>
    public int status;

    public T? data;
}
