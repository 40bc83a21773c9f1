namespace model.config;

/// <summary>A member of a clan, as shown in the rows of the chat.</summary>
public interface IClanPlayer
{
    string Id { get; }
    string Name { get; }
    string Icon { get; }
    UserFrame UserFrame { get; }
    int SkillLevel { get; }

    /// <summary>Lives given to other members.</summary>
    int Helps { get; set; }

    bool Online { get; }

    /// <summary>Server time in seconds at which the member joined.</summary>
    long EnterDate { get; }
}

/// <summary>The writer of a message.</summary>
public sealed class PlayerMessageRequestModel(ClanPlayerModel playerModel, bool online) : IClanPlayer
{
    public string Id { get; set; } = playerModel.Id;
    public string Name { get; set; } = playerModel.Name;
    public string Icon { get; set; } = playerModel.Icon;
    public UserFrame UserFrame { get; set; } = playerModel.UserFrame;
    public int SkillLevel { get; set; } = playerModel.SkillLevel;
    public int Helps { get; set; } = playerModel.Helps;
    public bool Online { get; set; } = online;
    public long EnterDate { get; set; } = playerModel.EnterDate;
}
