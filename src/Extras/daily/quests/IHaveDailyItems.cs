using model.content;

namespace daily.quests;

/// <summary>A feature whose things a task of the day can ask for. Every gain is told with <see cref="DailyItemsCollected" />.</summary>
public interface IHaveDailyItems
{
    /// <summary>The task that counts them.</summary>
    DailyQuestType ItemsQuest { get; }

    /// <summary>The player can get so many more, and has at least that time for it.</summary>
    /// <param name="time">Milliseconds.</param>
    bool CanCollect(int count, long time);
}
