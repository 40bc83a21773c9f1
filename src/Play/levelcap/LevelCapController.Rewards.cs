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

/// <summary>What levels and places bring, and how a run ends.</summary>
partial class LevelCapController : IPayForWin
{
    static readonly RewardTextType[] Titles = [RewardTextType.FirstPlace, RewardTextType.SecondPlace, RewardTextType.ThirdPlace];

    /// <summary>A crown for every level that is won in time.</summary>
    public IEnumerable<IReward> GetRewardsForWin(LevelData level) =>
        LevelKind.Current is LevelCapLevel && !CheckLevelCapEnd() && !IsTimeOut()
            ? [new LevelCapCrownsRewardItem { type = RewardType.levelcap_crowns, count = 1 }]
            : [];

    /// <summary>Pays the place, once, and ends the run.</summary>
    /// <param name="position">From 0.</param>
    /// <param name="callback">Follows when the player has seen what he was given.</param>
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

    /// <summary>After the prize: the next run, or back to the world if there is something new to do.</summary>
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

    /// <summary>With how the player stands.</summary>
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

    /// <summary>The run is forgotten even if the server hears nothing of its end: the next one replaces it there, too.</summary>
    async Task End()
    {
        if (!StartConditionsCompleted()) User.userProfile.SetCurrentLevelCapScore(0);
        SendStatistics("level_cap_rating", "times_up");
        await _requests.CompleteEventAsync();
        Reset();
    }

    /// <summary>The levels stay where they are.</summary>
    void Reset()
    {
        (Data.GetReward, Data.sessionId, Data.Crowns, Data.LastGuiIconPos) = (false, "", 0, 1);
        (Data.EventBoard, Data.FakeEventBoard, Data.Player) = (null, null, null);
        (Data.players, Data.guiPlayers) = ([], []);
        Engine.Current.Preferences.Delete(FAKE_LEADERBOARD_KEY);
        LeaderboardUpdated.Tell();
        Save();
    }

    /// <summary>In time a level brings a crown. Afterwards it still counts for what others see of the player.</summary>
    void CountLevel()
    {
        SendStatistics("level_cap_rating", "fill", 1);
        if (IsTimeOut()) SetProfileLevelCapScore(1);
        else _hasNewCrown = true;
    }

    static void SetProfileLevelCapScore(int score)
    {
        var profile = User.userProfile;
        profile.TotalLevelCapScore += score;
        if (profile.SetCurrentLevelCapScore(profile.CurrentLevelCapScore + score) > profile.MaxSessionLevelCapScore) profile.MaxSessionLevelCapScore += score;
    }

    /// <summary>There are new levels: what the player did beyond the last one belongs to the past.</summary>
    static void ResetCurrentRating()
    {
        if (!LevelsConditionsCompleted()) User.userProfile.SetCurrentLevelCapScore(0);
    }
}
