namespace model.config;

/// <summary>A member of a clan as the server describes it.</summary>
public sealed class ClanPlayerModel
{
    public string Id = "";
    public string Name = "";
    public string Icon = "";
    public int Position;

    /// <summary>Lives given to other members.</summary>
    public int Helps;

    public int Levels;
    public int Crowns;
    public ClanPlayerRole PlayerRole;
    public UserFrame UserFrame;
    public string ClanId = "";
    public int SkillLevel;

    /// <summary>The clans that the player asked to join.</summary>
    public List<string> Requests = [];

    public bool Online;
    public long EnterDate;
    public string Ccode = "";
    public string app_version = "";
}

public enum ClanPlayerRole
{
    Default = 0,
    Leader = 1,
    Deputy = 2,
}
