using System.Globalization;
using core;
using hud;
using level;
using level.prelose;
using model.config;
using model.content;
using popups;
using views.kit.badges;

namespace battlepass;

/// <summary>The season's icons in the world and in the windows around a level.</summary>
partial class BattlePassController
    : IHaveHudIcons, IOpenedByIcon, INotificatorStateProvider, IHudMTController, IHaveMultiplyRewards, IPreloseRegularPointProvider, IPreloseWinPointProvider
{
    /// <summary>The step that the icons of the current scene announce. Saved as seen with the next scene, so that a restart does not hide it.</summary>
    int _announcedStep;

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    /// <summary>Whether the player has reached a step since they last looked at the track.</summary>
    public bool HasUnseenRewards { get; private set; }

    public string StatisticName => Data.id ?? "";

    /// <summary>Called when the player has opened the track.</summary>
    public void SetRewardsSeen()
    {
        HasUnseenRewards = false;
        Data.oldStep = Data.passedStep;
    }

    /// <summary>After the end, keeps the icon until all rewards are collected. A player who is out of moves gets an offer instead, or nothing.</summary>
    public IEnumerable<HudIcon> GetHudIcons()
    {
        if (!IsActive() || CheckTimesUp() && !Track.ContainsNotReceivedReward()) return [];
        bool isOffer = PreloseController.IsShown;
        if (isOffer && !CanShowIntegratedPanel()) return [];
        return
        [
            isOffer
                ? new HudIcon("BattlePassOffer", Model!.battlePassQuitLevelPanel.ToString(), Model.packsId[0], this)
                : new HudIcon("BattlePass", Model!.iconPrefab, Model.packsId[0], this),
        ];
    }

    public void OpenByIcon()
    {
        SendStatistic("battle_pass_icon", "click");
        Views.Show(Model!.progressWindow);
    }

    public NotificatorState GetNotificatorState(out int count)
    {
        count = 0;
        if (HasUnseenRewards) return NotificatorState.Open;
        // Rewards are also counted for players who have never opened the track.
        count = Track.NotTakenRewardsCount;
        if (!Data.progressWindowShown || ActionSystemController.HasAction(Priority.BattlePassShowFirstWindow)) return NotificatorState.ActivityBig;
        return count > 0 ? NotificatorState.Reward
            : ActionSystemController.HasAction(Priority.BattlePassShowCompletedWindow) ? NotificatorState.ActivityBig
            : NotificatorState.Disabled;
    }

    public bool MeetsHudMTConditions() => Data.lastLevelReceivedMedals > 0;
    public void ResetHudMTConditions() => Data.lastLevelReceivedMedals = 0;
    public HudGain? GetHudGain() => Model is { } season
        ? new HudGain(season.preloseIcons[SystemController.User.PreviousLevelDifficult], season.packsId[0], Data.lastLevelReceivedMedals)
        : null;

    public MultiplyRewardItem? GetMultiplyRewardItem() =>
        _levels.IsChallenge() || !IsActive() || CheckTimesUp() || Track.CantEarnMedal()
            ? null
            : new MultiplyRewardItem("BattlePassMultiplyIcon", ResourceGroup.expansion_22_battle_pass);

    public PreloseProgress PreloseProgress => PreloseProgress.BattlePass;
    public bool CanShowPreloseRegularPoint() => !_levels.IsChallenge() && IsActive() && !CheckTimesUp() && !Track.CantEarnMedal();

    public PrelosePointData GetPreloseRegularPointData(int levelDifficulty) => new(
        Model!.preloseIcons[levelDifficulty], GetRewardCount().ToString(CultureInfo.InvariantCulture),
        LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_LostRewards_op_bp"), HideCountText: true);

    public bool CanShowPreloseWinPoint() => CanShowPreloseRegularPoint() && Track.HasPossibleReward();

    public PreloseWinPointData GetPreloseWinPointData()
    {
        var step = Model!.GetStepModel(Track.GetPossibleRewardStep());
        return new PreloseWinPointData(
            Model.preloseIcons[0], GetRewardCount(), LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_LostRewards_wp_bp"),
            (HasBoughtPass() ? step.RewardModelPremium : step.RewardModelFree) ?? new RewardModel());
    }

    void OnSceneShowing(Scene scene)
    {
        if (scene is Scene.DressUpMiniGame or Scene.BattleRoyal) return;
        Data.oldStep = Math.Max(Data.oldStep, _announcedStep);
        _announcedStep = Data.passedStep;
        HasUnseenRewards = Data.oldStep < Data.passedStep;
    }
}
