using model.content;
using Newtonsoft.Json;

namespace model.user;

/// <summary>The quests of the day.</summary>
public sealed class DailyQuestsData
{
    /// <summary>The id of the period that the tasks belong to.</summary>
    public string? id;

    /// <summary>Server time at which the period ends.</summary>
    public long resetQuestTime;

    public List<DailyQuestData> quests = [];
    public bool IsNew;
    public long lastBubblesShowTime;
    public bool notificationBubbleShown;

    /// <summary>Completed quests of the last periods in percent, the oldest first.</summary>
    public List<float> progressForPrevQuests = [];
}

public sealed class DailyQuestData
{
    public DailyQuestType type;
    public int targetCount;

    /// <summary>The progress last shown.</summary>
    public int oldCollectedCount;

    /// <summary>How much the player has done, never more than the task asks for.</summary>
    public int collectedCount;

    public string? locale;
    public string? image;
    public bool canShowOnPrelose;
    public string? preloseLocale;
    public RewardModel? reward;

    /// <summary>Complete, with the reward still to collect.</summary>
    public bool HasReward;

    /// <summary>The progress beyond the target too.</summary>
    public int notClampedCollectedCount;

    /// <summary>The picture once it is loaded, kept for whoever displays the quest.</summary>
    [JsonIgnore] public object? loadedImage;

    /// <summary>The task as it is now. Picture and reward are shared.</summary>
    public DailyQuestData Copy() => (DailyQuestData)MemberwiseClone();
}
