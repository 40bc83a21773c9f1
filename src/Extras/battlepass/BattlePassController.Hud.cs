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

/// <summary>What the world and the windows before and after a level show of the season.</summary>
partial class BattlePassController
    : IHaveHudIcons, IOpenedByIcon, INotificatorStateProvider, IHudMTController, IHaveMultiplyRewards, IPreloseRegularPointProvider, IPreloseWinPointProvider
{
    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    /// <summary>A step was passed that the player has not looked at.</summary>
    public bool HasUnseenRewards { get; private set; }

    public string StatisticName => Data.id ?? "";

    /// <summary>The player has opened the track.</summary>
    public void SetRewardsSeen() => HasUnseenRewards = false;

    /// <summary>After the end the icon stays as long as there is something to fetch. A player who is out of moves sees an offer instead, or nothing.</summary>
    public IEnumerable<HudIcon> GetHudIcons()
    {
        if (!IsActive() || CheckTimesUp() && !Track.ContainsNotReceivedReward()) return [];
        bool isOffer = PreloseController.IsShown;
        if (isOffer && !CanShowIntegratedPanel()) return [];
        return [new HudIcon("BattlePass", isOffer ? Model!.battlePassQuitLevelPanel.ToString() : Model!.iconPrefab, Model.packsId[0], this)];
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
        if (!Data.progressWindowShown || ActionSystemController.HasAction(Priority.BattlePassShowFirstWindow)) return NotificatorState.ActivityBig;
        count = Track.NotTakenRewardsCount;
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
        HasUnseenRewards = Data.oldStep < Data.passedStep;
        Data.oldStep = Data.passedStep;
    }
}
