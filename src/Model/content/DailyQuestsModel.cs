using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.content;

/// <summary>The quests of the day.</summary>
[MessagePackObject]
public sealed class DailyQuestsModel : BaseModel
{
    [Key(0)] public bool available;
    [Key(1)] public int availableAtLevel;

    /// <summary>The hour of the server's day at which they change.</summary>
    [Key(2)] public int resetInHour;

    /// <summary>Content that must be downloaded.</summary>
    [Key(4)] public List<ResourceGroup> packsId = [];

    /// <summary>The view of their button, and the group that holds it.</summary>
    [Key(5)] public string hudButtonName = "";
    [Key(6)] public ResourceGroup hudButtonGroup;

    /// <summary>The target of each quest of the day, before the quest's own factor.</summary>
    [Key(7)] public List<int> baseQuestsTarget = [];

    [Key(8)] public List<PossibleRewardsForDailyQuest> possibleRewardsForQuest = [];
    [Key(9)] public int stagesCount;
    [Key(10)] public List<DailyQuestsByTheme> questsByThemes = [];

    /// <summary>Number of levels that must remain in addition to the target of a quest for hard levels.</summary>
    [Key(11)] public int winHardLevelOffset;

    [Key(12)] public int bubblesAutoShowDelay;
}

/// <summary>Possible rewards for one of the daily quests.</summary>
[MessagePackObject]
public sealed class PossibleRewardsForDailyQuest : BaseModel
{
    /// <summary>The quest's position among those of the day, from 0.</summary>
    [Key(0)] public int questIndex;

    [Key(1), JsonConverter(typeof(RewardItemConvertor))]
    public List<IReward> rewards = [];
}

[MessagePackObject]
public sealed class DailyQuestsByTheme
{
    [Key(0)] public string name = "";
    [Key(1)] public List<DailyQuestModel> quests = [];
}

[MessagePackObject]
public sealed class DailyQuestModel
{
    [Key(0)] public DailyQuestType type;
    [Key(1)] public string locale = "";
    [Key(2)] public string image = "";

    /// <summary>The factor on the target.</summary>
    [Key(3)] public float coefficient = 1;

    /// <summary>Reasons not to offer it.</summary>
    [Key(4)] public List<DailyQuestBlockerType> blockers = [];

    [Key(5)] public bool canShowOnPrelose = true;
    [Key(6)] public string preloseLocale = "";
}
