namespace daily.levels;

/// <param name="GoalsCount">What was collected.</param>
/// <param name="RewardCount">Minutes of lives without end.</param>
/// <param name="OnComplete">Called once, at the end or when the player has seen enough.</param>
public sealed record DailyLevelMtWindowParams(int GoalsCount, int RewardCount, Action OnComplete);
