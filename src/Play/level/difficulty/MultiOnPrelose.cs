using analytics;
using core;
using match3.model;

namespace level.difficulty;

/// <summary>Adds a crystal ball when the moves run out, once per level, for players who fail repeatedly.</summary>
sealed class MultiOnPrelose : AttemptFollower
{
    const string MainSeries = "main";
    const int LeastAttempts = 3;

    static Dictionary<string, int> LastLevels => SystemController.User.gameFieldHubData.LastMultiOnPreLoseLevel;

    static string Series => SystemController.User.gameData!.LevelPrefix is { Length: > 0 } prefix ? prefix : MainSeries;

    static int CompletedLevel => SystemController.User.gameData!.MaxCompletedMatch3Level;

    protected override bool BeginAttempt(LevelData level) =>
        SystemController.User.gameData!.LevelAttempts >= LeastAttempts && LastLevels.GetValueOrDefault(Series, -1) != CompletedLevel;

    protected override void ChangeMoves(LevelData level, int movesLeft)
    {
        if (movesLeft != 1 || Features.Get<LevelDifficultController>().IsActive()) return;
        if (GameFieldConfigurationController.LogicController is not { Ending: { MultiPreLoseActive: false } ending }) return;
        StatisticController.SendActionsEvent("prelose_pinwheel", "activate");
        ending.MultiPreLoseActive = true;
        ending.MultiPreLoseActivationResult -= Finish;
        ending.MultiPreLoseActivationResult += Finish;
    }

    /// <param name="isFound">Whether there was a cell for the crystal ball. If not, it is added the next time the moves run out.</param>
    void Finish(bool isFound)
    {
        GameFieldConfigurationController.LogicController?.Ending.MultiPreLoseActivationResult -= Finish;
        if (!isFound) return;
        StatisticController.SendActionsEvent("prelose_pinwheel", "deactivate");
        LastLevels[Series] = CompletedLevel;
        StopFollowing();
    }
}
