using model.config;

namespace model.requests;

/// <summary>A request that also contains the player's current name, picture and skill level.</summary>
public abstract class LookRequest : BaseClanRequest
{
    /// <summary>Name of the player's picture.</summary>
    public string icon = "";
    public string name = "";
    public UserFrame user_frame;
    public int skill_level;
}
