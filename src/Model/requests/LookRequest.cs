using model.config;

namespace model.requests;

/// <summary>A request that also says how the player looks now and how far they have got.</summary>
public abstract class LookRequest : BaseClanRequest
{
    /// <summary>A picture that the game knows.</summary>
    public string icon = "";
    public string name = "";
    public UserFrame user_frame;
    public int skill_level;
}
