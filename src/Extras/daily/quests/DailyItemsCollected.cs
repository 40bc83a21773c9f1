using model.content;

namespace daily.quests;

/// <summary>Sent when a level or gift has brought something that a daily task may count.</summary>
public sealed record DailyItemsCollected(DailyQuestType Quest, int Count);
