using model.config;

namespace model.user;

/// <summary>The lives of states from before there were pools; an old state's are carried over into its main pool.</summary>
public sealed class LifeData : BaseModel
{
    public long LastSpentLifeTimer { get; set; }
    public long EndlessTimer;
    public int Value;

    /// <summary>These lives have already been carried over into the main pool.</summary>
    public bool IsConverted;
}
