namespace model.requests;

/// <summary>Asks for the texts of a language. The answer is a file.</summary>
public sealed class TextsRequest : LocaleRequest, IAnsweredBy<byte[]>
{
    public override string Path => "/get-locale";
}
