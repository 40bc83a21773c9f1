namespace model.requests;

/// <summary>Asks whether there are newer texts: "yes" or "no".</summary>
public sealed class NewerTextsRequest : LocaleRequest, IAnsweredBy<string>
{
    /// <summary>Unix seconds of the last update.</summary>
    public long date;

    public override string Path => "/has-update";
}
