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
