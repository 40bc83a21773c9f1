using model.content;

namespace daily.quests;

/// <summary>A feature with items that a daily task can count. It reports every gain with <see cref="DailyItemsCollected" />.</summary>
public interface IHaveDailyItems
{
    /// <summary>The type of task that counts them.</summary>
    DailyQuestType ItemsQuest { get; }

    /// <summary>Whether the player can get this many more, and has at least this much time for it.</summary>
    /// <param name="time">In milliseconds.</param>
    bool CanCollect(int count, long time);
}
