using MessagePack;
using model.config;

namespace model.content;

/// <summary>A series with one level per day.</summary>
[MessagePackObject]
public sealed class DailyLevelsModel : BaseModel
{
    [Key(0)] public bool available;
    [Key(1)] public int availableAtLevel;
    [Key(2)] public string levelsPrefix = "";
    [Key(3)] public int maxLevelCount;

    /// <summary>Number of levels at the end that are repeated after the last one.</summary>
    [Key(4)] public int repeatByLastLevelCount;

    [Key(5)] public RewardModel? rewardModel;

    /// <summary>For each item of the reward, the number of goals that earn one of it. Items without an entry have a fixed amount.</summary>
    [Key(6)] public List<int> rewardsCountByGoal = [];

    /// <summary>Content that must be downloaded.</summary>
    [Key(7)] public List<ResourceGroup> packsId = [];

    /// <summary>Number of skipped levels after which the series pauses for some days.</summary>
    [Key(8)] public int skipCountForDisable;
    [Key(9)] public int waitingDayCountAfterSkip;
}
