using model.config;

namespace model.requests;

/// <summary>Changes a clan. Only its leader may do this.</summary>
public sealed class SaveClanRequest : MemberRequest, IAnsweredBy<string>
{
    public string name = "";

    [Parameter(Longest = 1000)]
    public string description = "";

    public string emblem = "";
    public ClanType type;
    public int min_level;

    public override string Path => "/save";
}
