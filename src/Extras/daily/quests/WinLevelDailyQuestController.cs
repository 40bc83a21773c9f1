using core;
using level;
using model.config;
using model.user;

namespace daily.quests;

/// <summary>Counts won levels, optionally only those that meet certain conditions. Null means no condition.</summary>
public sealed class WinLevelDailyQuestController(DailyQuestData quest) : BaseDailyQuestController(quest)
{
    /// <summary>The difficulty: 1 for hard levels, 2 for very hard ones.</summary>
    public int? NeededDifficult { get; init; }

    /// <summary>1 for a win at the first attempt.</summary>
    public int? NeededAttempts { get; init; }

    /// <summary>Minimum number of remaining moves.</summary>
    public int? WithXMovesLeft { get; init; }

    /// <summary>Whether a lost level resets the count.</summary>
    public bool InRow { get; init; }

    public override int GetLevelProgress() =>
        (NeededDifficult is not { } difficulty || Features.Get<StartLevelController>().GetLevelDifficult() == difficulty)
        && (NeededAttempts is not { } attempts || attempts == User.gameData!.LevelAttempts)
        && (WithXMovesLeft is not { } moves || User.LevelData?.MovesCount >= moves) ? 1 : 0;

    public override void Dispose()
    {
        User.gameData!.MaxCompletedMatch3LevelChanged -= CountLevel;
        SystemController.ViewManager.SceneShown -= CheckRow;
    }

    protected override void Follow()
    {
        User.gameData!.MaxCompletedMatch3LevelChanged += CountLevel;
        if (InRow) SystemController.ViewManager.SceneShown += CheckRow;
    }

    void CountLevel(int before, int now)
    {
        if (now > before) Apply(GetLevelProgress());
    }

    void CheckRow(Scene scene)
    {
        if (User.gameData!.LevelAttempts > 1) Quest.collectedCount = 0;
    }
}
