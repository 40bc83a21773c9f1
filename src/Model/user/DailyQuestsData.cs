using model.content;
using Newtonsoft.Json;

namespace model.user;

/// <summary>The quests of the day.</summary>
public sealed class DailyQuestsData
{
    /// <summary>The id of the current period.</summary>
    public string? id;

    /// <summary>Server time at which the period ends.</summary>
    public long resetQuestTime;

    public List<DailyQuestData> quests = [];
    public bool IsNew;
    public long lastBubblesShowTime;
    public bool notificationBubbleShown;

    /// <summary>Completed quests of the last periods in percent, oldest first.</summary>
    public List<float> progressForPrevQuests = [];
}

public sealed class DailyQuestData
{
    public DailyQuestType type;
    public int targetCount;

    /// <summary>The progress last shown.</summary>
    public int oldCollectedCount;

    /// <summary>The progress, limited to the task's target.</summary>
    public int collectedCount;

    public string? locale;
    public string? image;
    public bool canShowOnPrelose;
    public string? preloseLocale;
    public RewardModel? reward;

    /// <summary>Whether it is complete and the reward can be claimed.</summary>
    public bool HasReward;

    /// <summary>The progress without that limit.</summary>
    public int notClampedCollectedCount;

    /// <summary>The loaded picture, shared by all displays.</summary>
    [JsonIgnore] public object? loadedImage;

    /// <summary>Creates a copy of the current state. Picture and reward are shared.</summary>
    public DailyQuestData Copy() => (DailyQuestData)MemberwiseClone();
}
