using System.Globalization;
using analytics;
using core;
using engine;
using level;
using level.kinds;
using match3.model;
using model.config;
using model.content;
using rewards;
using world.territories;

namespace levelcap;

/// <summary>The rewards of levels and places, and the end of a run.</summary>
partial class LevelCapController : IPayForWin
{
    static readonly RewardTextType[] Titles = [RewardTextType.FirstPlace, RewardTextType.SecondPlace, RewardTextType.ThirdPlace];

    /// <summary>Returns a crown for every level that is won in time.</summary>
    public IEnumerable<IReward> GetRewardsForWin(LevelData level) =>
        LevelKind.Current is LevelCapLevel && !CheckLevelCapEnd() && (_isWonInTime || !IsTimeOut())
            ? [new LevelCapCrownsRewardItem { type = RewardType.levelcap_crowns, count = 1 }]
            : [];

    /// <summary>Pays the reward of the place once, and ends the run.</summary>
    /// <param name="position">From 0.</param>
    /// <param name="callback">Called when the player has seen the reward.</param>
    public void ShowTournamentReward(int position, Action callback)
    {
        if (CheckLevelCapEnd() || Data.GetReward) return;
        Data.GetReward = true;
        if (GetRewardByPos(position)?.rewardModel is { } reward)
        {
            if (position == 0) User.userProfile.LevelCapWinCount++;
            SendStatistics("level_cap_rating", "reward");
            Features.Get<RewardController>().ApplyReward(
                new RewardWindowParameter
                {
                    RewardModel = new RewardModel { id = "LevelCap", rewards = reward.rewards }, RewardSource = RewardSource.LEVEL_CAP,
                    CloseCallback = callback,
                    RewardTextType = position < Titles.Length ? Titles[position] : RewardTextType.Reward,
                    AdditionalDescription = position == 1 ? ScriptLocalization.reward_lvl_cup_text_bottom_2st : "",
                    RewardsWindowVFXTypes = position switch
                    {
                        0 or 1 => [RewardsWindowVFXType.Fireworks, RewardsWindowVFXType.Confetti],
                        2 => [RewardsWindowVFXType.FireworksSingle],
                        _ => [],
                    },
                }, needWindow: true, new RewardStatisticData("level_cap", "levelcap_complete"));
        }
        EndLevelCap();
        if (GetRewardByPos(position) == null) callback();
    }

    /// <summary>Called after the prize. Starts the next run, or returns to the world if there are new tasks or levels.</summary>
    public async Task GoOn()
    {
        if (StartConditionsCompleted())
        {
            await TryStartLevelCap(restart: true);
            await GetLeaderboard();
            return;
        }
        Features.Get<TerritoriesController>().SetLastAvailableLocation();
        User.worldState.SetCurrentTerritory(Features.Get<TerritoriesController>().CurrentShowingTerritory);
        await Views.SwitchSceneAsync(Scene.World);
        ReleaseGuiResources();
    }

    /// <summary>Includes the player's place.</summary>
    public void SendStatistics(string actionName, string actionType, int playerRewardScore = 0, int int7 = 0, int int8 = 0) =>
        StatisticController.SendActionsEvent(
            actionName, actionType, Data.Player?.score ?? 0, Data.LastGuiIconPos, unchecked((int)GetRemainingTime()),
            0, playerRewardScore, unchecked((int)Data.Duration), int7, int8, User.userProfile.CurrentLevelCapScore,
            Math.Min(User.MaxCompletedMatch3Level, SystemModel.Match3Levels.Quantity) + User.userProfile.CurrentLevelCapScore,
            Model.EventId, Data.sessionId ?? "", "", Data.BotComplexity.ToString(CultureInfo.InvariantCulture));

    void EndLevelCap()
    {
        if (_ending is not { IsCompleted: false }) _ending = End();
    }

    /// <summary>Ends the run even if the server cannot be reached: the next run replaces it there too.</summary>
    async Task End()
    {
        if (!StartConditionsCompleted()) User.userProfile.SetCurrentLevelCapScore(0);
        SendStatistics("level_cap_rating", "times_up");
        await _requests.CompleteEventAsync();
        Reset();
    }

    /// <summary>Resets the run, but not the position in the series of levels.</summary>
    void Reset()
    {
        (Data.GetReward, Data.sessionId, Data.Crowns, Data.LastGuiIconPos) = (false, "", 0, 1);
        (Data.EventBoard, Data.FakeEventBoard, Data.Player) = (null, null, null);
        (Data.players, Data.guiPlayers) = ([], []);
        Engine.Current.Preferences.Delete(FAKE_LEADERBOARD_KEY);
        LeaderboardUpdated.Tell();
        Save();
    }

    /// <summary>Counts a won level. It only brings a crown while the run lasts, but always counts for the player's public score.</summary>
    void CountLevel()
    {
        SendStatistics("level_cap_rating", "fill", 1);
        if (_isWonInTime || !IsTimeOut()) _hasNewCrown = true;
        else SetProfileLevelCapScore(1);
    }

    static void SetProfileLevelCapScore(int score)
    {
        var profile = User.userProfile;
        profile.TotalLevelCapScore += score;
        if (profile.SetCurrentLevelCapScore(profile.CurrentLevelCapScore + score) > profile.MaxSessionLevelCapScore) profile.MaxSessionLevelCapScore += score;
    }

    /// <summary>Forgets levels beyond the last one, because new levels have been added.</summary>
    static void ResetCurrentRating()
    {
        if (!LevelsConditionsCompleted()) User.userProfile.SetCurrentLevelCapScore(0);
    }
}
