/*
 * Stores display state in plain fields; only the list of quest ids is derived, from lastDayGoals.
 */
namespace model.user;

/// <summary>Data last shown in the windows of quests and tournaments.</summary>
public sealed class GuiState
{
    public int lastDisplayedDay = -1;
    public int lastDisplayedCompletedQuestsCount;
    public List<string> lastDisplayedQuests = [];
    public List<DayGoalProgress> lastDayGoals = [];
    public List<LeaderboardPlayer> TournamentPlayerScores = [];
    public List<LeaderboardPlayer> Tournament2PlayerScores = [];
    public List<string>? Requests;

    /// <summary>
    /// A goal whose QuestIds is null adds nothing; an id in two goals appears twice.
    /// </summary>
    public List<string> LastDisplayedQuestsProgress() => [.. lastDayGoals.SelectMany(goal => goal.QuestIds ?? [])];
}
