using core;
using level;
using model.config;
using model.user;

namespace daily.quests;

/// <summary>Won levels, or only those won in a certain way. What is not asked for is null.</summary>
public sealed class WinLevelDailyQuestController(DailyQuestData quest) : BaseDailyQuestController(quest)
{
    /// <summary>1 for hard levels, 2 for very hard ones.</summary>
    public int? NeededDifficult { get; init; }

    /// <summary>1 for a win at the first try.</summary>
    public int? NeededAttempts { get; init; }

    /// <summary>At least so many moves are left.</summary>
    public int? WithXMovesLeft { get; init; }

    /// <summary>A lost level begins the count anew.</summary>
    public bool InRow { get; init; }

    public override int GetLevelProgress() =>
        (NeededDifficult is not { } difficulty || difficulty == Features.Get<StartLevelController>().GetLevelDifficult())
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
