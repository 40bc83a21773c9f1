namespace model.requests;

/// <summary>Asks for the texts, which come as a file.</summary>
public sealed class TextsRequest : LocaleRequest, IAnsweredBy<byte[]>
{
    public override string Path => "/get-locale";
}
