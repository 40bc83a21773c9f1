using model.content;

namespace daily.quests;

/// <summary>A level or a gift has brought something that a task of the day may ask for.</summary>
public sealed record DailyItemsCollected(DailyQuestType Quest, int Count);
