using match3.model;
using model.user;

namespace daily.quests;

/// <summary>Counts events on the boards of won levels.</summary>
/// <param name="append">Whether to add up all levels, instead of using the best one.</param>
public sealed class CollectInMatch3DailyQuestController(DailyQuestData quest, LevelData.AdditionalGoalType type, bool append = true)
    : BaseDailyQuestController(quest)
{
    public override int GetLevelProgress() => User.LevelData?.AdditionalGoalCount(type) ?? 0;

    public override void Dispose() => User.gameData!.MaxCompletedMatch3LevelChanged -= CountLevel;

    protected override void Follow() => User.gameData!.MaxCompletedMatch3LevelChanged += CountLevel;

    void CountLevel(int before, int now) => Apply(append ? GetLevelProgress() : Math.Max(GetLevelProgress() - Quest.collectedCount, 0));
}
