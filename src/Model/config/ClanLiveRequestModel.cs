namespace model.config;

/// <summary>A member, with the lives that others have sent and the members who answered the last call for lives.</summary>
public sealed class ClanLiveRequestModel : IClanPlayer
{
    public string Id { get; set; } = "";
    public string Name { get; set; } = "";
    public string Icon { get; set; } = "";
    public UserFrame UserFrame { get; set; }

    /// <summary>The members who sent the lives that have not been taken yet, one entry per life.</summary>
    public string[] Lives { get; set; } = [];

    /// <summary>The members who answered the call.</summary>
    public string[] LiveRequests { get; set; } = [];

    /// <summary>Server time of the call in seconds; 0 without a call.</summary>
    public long LiveRequestDate { get; set; }

    public int SkillLevel { get; set; }
    public int Helps { get; set; }
    public bool Online { get; set; }
    public long EnterDate { get; set; }
}
