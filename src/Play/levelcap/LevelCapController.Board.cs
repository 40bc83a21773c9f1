using engine;
using leaderboards;
using model.content;
using model.user;

namespace levelcap;

/// <summary>Loads the leaderboard of the High Road, and sends the player's crowns to the server.</summary>
partial class LevelCapController
{
    /// <summary>Raised when the board was loaded or reset.</summary>
    public event Action? LeaderboardUpdated;

    public LeaderboardPlayer? Player => Data.players.Find(static player => player.God);

    public LeaderboardEventReward? GetRewardByPos(int position) => Model.Rewards.Find(reward => reward.Contains(position));

    /// <summary>Loads the board from the server. Keeps the last one if there is no answer.</summary>
    public async Task GetLeaderboard()
    {
        if (CheckLevelCapEnd()) return;
        if (Data.Player?.score != Data.Crowns) await SyncProgress();
        string? session = Data.sessionId;
        var rows = await _requests.GetEventLeaderboardAsync();
        // The run may have ended in the meantime.
        if (session != Data.sessionId) return;
        if (rows.IsSound()) Data.EventBoard = AddTestRivals(rows!);
        ShowCrowns();
        LeaderboardUpdated.Tell();
    }

    /// <summary>Sends crowns that the server does not know yet.</summary>
    public Task SyncProgress() => _syncing is { IsCompleted: false } ? _syncing : _syncing = SendCrowns();

    async Task SendCrowns()
    {
        if (CheckLevelCapEnd() || !IsOnline) return;
        string? session = Data.sessionId;
        var answer = await _requests.GetEventProfileAsync();
        if (answer == null || session != Data.sessionId) return;
        if (answer.data is not { } row)
        {
            if (await TakeOtherRun()) return;
            // The player has continued with the next run on another computer.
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

    /// <summary>
    /// Keeps the run that these servers do not know, and continues the one that was kept before, if they know that one. Returns false if they do not.
    /// </summary>
    async Task<bool> TakeOtherRun()
    {
        var run = new LevelCapRun { sessionId = Data.sessionId!, StartTimestamp = Data.StartTimestamp, Duration = Data.Duration, Crowns = Data.Crowns };
        var kept = Data.OtherRun;
        Data.OtherRun = Data.GetReward ? null : run;
        if (kept == null) return false;
        Continue(kept);
        if (await _requests.GetEventProfileAsync() is { data: not null })
        {
            Save();
            return true;
        }
        Continue(run);
        return false;
    }

    void Continue(LevelCapRun run) =>
        (Data.sessionId, Data.StartTimestamp, Data.Duration, Data.Crowns) = (run.sessionId, run.StartTimestamp, run.Duration, run.Crowns);

    /// <summary>Shows the player's own crowns at once, even if the server does not know them yet.</summary>
    void ShowCrowns()
    {
        if (Data.EventBoard is not { } board) return;
        Data.players = Standings.Create(board, Data.Crowns - Array.Find(board, static row => row.god)!.score);
        Data.players.CalcPositions();
        Data.players.SortForUser(Player);
        Data.LastGuiIconPos = Player!.Index + 1;
    }
}
