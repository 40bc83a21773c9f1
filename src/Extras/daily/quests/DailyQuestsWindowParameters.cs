using model.user;

namespace daily.quests;

/// <summary>What the player has to see when the window of the tasks opens next. The window takes it back once it shows it.</summary>
public sealed class DailyQuestsWindowParameters
{
    /// <summary>The board is done: its rewards are collected.</summary>
    public bool ShowQuestsChangeAnimation { get; set; }

    /// <summary>A new day: the old tasks go and the new ones come.</summary>
    public bool ShowQuestsResetAnimation { get; set; }

    /// <summary>The tasks of the day before, as they were at its end.</summary>
    public IReadOnlyList<DailyQuestData> OldQuests { get; init; } = [];
}
