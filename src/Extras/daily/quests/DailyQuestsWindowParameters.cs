using model.user;

namespace daily.quests;

/// <summary>The animations for the next time the window of the tasks opens. The window resets them when it shows them.</summary>
public sealed class DailyQuestsWindowParameters
{
    /// <summary>Whether all tasks are complete, and their rewards are collected.</summary>
    public bool ShowQuestsChangeAnimation { get; set; }

    /// <summary>Whether a new day has begun, and new tasks replace the old ones.</summary>
    public bool ShowQuestsResetAnimation { get; set; }

    /// <summary>The completed tasks of the previous day whose rewards the player had not collected.</summary>
    public IReadOnlyList<DailyQuestData> OldQuests { get; init; } = [];

    /// <summary>Whether the player has not yet seen the rewards of the previous day, which counters leave out until then.</summary>
    public bool HasUnseenRewards => ShowQuestsResetAnimation && OldQuests.Any(static quest => quest.HasReward);
}
