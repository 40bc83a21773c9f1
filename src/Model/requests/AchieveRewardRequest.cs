namespace model.requests;

/// <summary>Reports that the player has taken the rewards of some stages.</summary>
public sealed class AchieveRewardRequest : BaseEventRequest, IAnsweredBy<string>
{
    /// <summary>A bit for each stage.</summary>
    public int achieved_reward;

    public override string Path => "/achieve-reward";
}
