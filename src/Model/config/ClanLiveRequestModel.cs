namespace model.config;

/// <summary>A member, the lives that wait for him and those who answered his last call for lives.</summary>
public sealed class ClanLiveRequestModel : IClanPlayer
{
    public string Id { get; set; } = "";
    public string Name { get; set; } = "";
    public string Icon { get; set; } = "";
    public UserFrame UserFrame { get; set; }

    /// <summary>The members who sent the lives that he has not taken yet, one for each.</summary>
    public string[] Lives { get; set; } = [];

    /// <summary>The members who answered his call.</summary>
    public string[] LiveRequests { get; set; } = [];

    /// <summary>Server time in seconds of his call; 0 while he does not call.</summary>
    public long LiveRequestDate { get; set; }

    public int SkillLevel { get; set; }
    public int Helps { get; set; }
    public bool Online { get; set; }
    public long EnterDate { get; set; }
}
