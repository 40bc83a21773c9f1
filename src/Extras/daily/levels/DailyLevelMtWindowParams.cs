namespace daily.levels;

/// <param name="GoalsCount">Number of collected cups.</param>
/// <param name="RewardCount">Minutes of unlimited lives.</param>
/// <param name="OnComplete">Called once, at the end or when the player skips it.</param>
public sealed record DailyLevelMtWindowParams(int GoalsCount, int RewardCount, Action OnComplete);
