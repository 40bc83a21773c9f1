/*
 * Carries the settings of the new clan together with the founder's name, icon and levels. It goes
 * out as a web form, and the answer is a list of clans.
 */
using model.config;

namespace model.requests;

/// <summary>Founds a clan.</summary>
public sealed class CreateClanRequest : BaseClanRequest, IAnsweredBy<List<ClanRequestModel>>
{
    public string clan_name = "";

    [Parameter(Longest = 1000)]
    public string description = "";

    public string emblem = "";
    public ClanType type;
    public int min_level;
    public string user_icon = "";
    public string user_name = "";
    public int user_levels;
    public UserFrame user_frame;
    public int skill_level;

    public override string Path => "/create";
    public override bool IsForm => true;
}
