using model.config;

namespace model.user;

/// <summary>Lives in the old format, from before there were pools. They are converted into the main pool.</summary>
public sealed class LifeData : BaseModel
{
    public long LastSpentLifeTimer { get; set; }
    public long EndlessTimer;
    public int Value;

    /// <summary>Whether these lives have been converted.</summary>
    public bool IsConverted;
}
