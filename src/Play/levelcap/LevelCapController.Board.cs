using engine;
using leaderboards;
using model.content;
using model.user;

namespace levelcap;

/// <summary>The board of the high road, and the crowns that the server has to hear of.</summary>
partial class LevelCapController
{
    /// <summary>The board was fetched, or forgotten.</summary>
    public event Action? LeaderboardUpdated;

    public LeaderboardPlayer? Player => Data.players.Find(static player => player.God);

    public LeaderboardEventReward? GetRewardByPos(int position) => Model.Rewards.Find(reward => reward.Contains(position));

    /// <summary>Hears from the server where everybody stands. Without an answer the last board stays.</summary>
    public async Task GetLeaderboard()
    {
        if (CheckLevelCapEnd()) return;
        if (Data.Player?.score != Data.Crowns) await SyncProgress();
        string? session = Data.sessionId;
        var rows = await _requests.GetEventLeaderboardAsync();
        // The run may have ended meanwhile.
        if (session != Data.sessionId) return;
        if (rows.IsSound()) Data.EventBoard = AddTestRivals(rows!);
        ShowCrowns();
        LeaderboardUpdated.Tell();
    }

    /// <summary>Tells the server of crowns that it does not know yet.</summary>
    public Task SyncProgress() => _syncing is { IsCompleted: false } ? _syncing : _syncing = SendCrowns();

    async Task SendCrowns()
    {
        if (CheckLevelCapEnd() || !IsOnline) return;
        string? session = Data.sessionId;
        var answer = await _requests.GetEventProfileAsync();
        if (answer == null || session != Data.sessionId) return;
        if (answer.data is not { } row)
        {
            // The player has gone on with the next run on another computer.
            Reset();
            await TryStartLevelCap(restart: true);
            return;
        }
        Data.Player = row;
        int difference = Data.Crowns - row.score;
        SendStatistics("level_cap_rating", "saving_score", difference, Data.Crowns, row.score);
        if (difference < 1 || !await _requests.SetProgressAsync(difference, row)) return;
        row.score += difference;
        SetProfileLevelCapScore(difference);
    }

    /// <summary>The player's own crowns count at once, whatever the server knows.</summary>
    void ShowCrowns()
    {
        if (Data.EventBoard is not { } board) return;
        Data.players = Standings.Create(board, Data.Crowns - Array.Find(board, static row => row.god)!.score);
        Data.players.CalcPositions();
        Data.players.SortForUser(Player);
        Data.LastGuiIconPos = Player!.Index + 1;
    }
}
