namespace model.requests;

/// <summary>Asks whether something about the clan has changed: "yes" or "no".</summary>
public sealed class ClanUpdatesRequest : MemberRequest, IAnsweredBy<string>
{
    /// <summary>Unix seconds of the last "yes".</summary>
    public long date;

    public override string Path => "/check-updates";
}
