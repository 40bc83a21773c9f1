using MessagePack;
using model.config;

namespace model.content;

/// <summary>A level a day, from a list of their own.</summary>
[MessagePackObject]
public sealed class DailyLevelsModel : BaseModel
{
    [Key(0)] public bool available;
    [Key(1)] public int availableAtLevel;
    [Key(2)] public string levelsPrefix = "";
    [Key(3)] public int maxLevelCount;

    /// <summary>How many of the last levels are played again after the very last one.</summary>
    [Key(4)] public int repeatByLastLevelCount;

    [Key(5)] public RewardModel? rewardModel;

    /// <summary>For each item of the reward, the goals of a level that earn one of it; without an entry the amount stays.</summary>
    [Key(6)] public List<int> rewardsCountByGoal = [];

    /// <summary>Content that has to be there.</summary>
    [Key(7)] public List<ResourceGroup> packsId = [];

    /// <summary>The number of skipped levels after which there are none for some days.</summary>
    [Key(8)] public int skipCountForDisable;
    [Key(9)] public int waitingDayCountAfterSkip;
}
