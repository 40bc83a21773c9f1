/*
 * Supplies what the shared tournament base needs for an event that counts apples: windows,
 * priorities, statistic names and pictures. GetReachedRewardCount reads the apples of the current
 * level, and the prelose members build on it to show what the player would lose by quitting. The
 * HUD gain instead uses the count stored in the event data for the last level.
 */
using core;
using events.server;
using hud;
using level;
using level.prelose;
using match3.model;
using model.config;
using model.events.server;
using popups;
using views.kit.characters;

namespace events.tournament;

/// <summary>The Apple Cup: counts every apple that is collected in a won level.</summary>
[Runs(ServerEventType.ServerTournament)]
public sealed class TournamentEventController(TournamentEventModel proto) : TournamentEventControllerBase<TournamentEventData, TournamentEventModel>(proto),
    IHaveMultiplyRewards, IPreloseRegularPointProvider
{
    const LevelData.AdditionalGoalType GoalType = LevelData.AdditionalGoalType.Apple;
    const string ApplePicture = "tournament_prelose_icon";

    /// <summary>By difficulty of the level.</summary>
    static readonly string[] GainPictures = [ApplePicture, "tournament_gain_2", "tournament_gain_3"];

    public override Window MainWindow => Window.Tournament;
    public override Window PreviewWindow => Window.TournamentPreview;
    public override Window HelpWindow => Window.TournamentHelp;

    protected override string StatisticName => "Tournament";
    protected override string IconStatisticName => "tournament";
    protected override string StatisticGoal => nameof(LevelData.AdditionalGoalType.Apple);
    protected override Priority FinishPriority => Priority.TournamentFinish;
    protected override Priority PreviewPriority => Priority.TournamentPreview;
    public override string TitleTerm => "tournament_window_title";
    protected override int OvertakeScore => 500;

    /// <summary>
    /// Gives 0 while no level data exists, which also keeps the prelose point hidden.
    /// </summary>
    public override int GetReachedRewardCount() => SystemController.User.LevelData?.AdditionalGoalCount(GoalType) ?? 0;

    /// <summary>
    /// The difficulty is the index of the picture, capped at the last one: 0 gives the plain apple,
    /// 1 the second picture, and 2 or more the third.
    /// </summary>
    public override HudGain GetHudGain() => new(
        GainPictures[Math.Min(SystemController.User.PreviousLevelDifficult, GainPictures.Length - 1)], Proto.ResourceGroup, Data.lastLevelCollectedGoals);

    /// <summary>
    /// Null once the event has ended, so no multiplied reward is offered then.
    /// </summary>
    public MultiplyRewardItem? GetMultiplyRewardItem() => CheckEventEnd() ? null : new MultiplyRewardItem("TournamentMultiplyIcon", Proto.ResourceGroup);

    public PreloseProgress PreloseProgress => PreloseProgress.Tournament;
    public bool CanShowPreloseRegularPoint() => IsCounting && GetReachedRewardCount() > 0;

    /// <summary>
    /// Shows the apples after multiplication: 12 collected apples with a multiplier of 2 appear as
    /// 24.
    /// </summary>
    public PrelosePointData GetPreloseRegularPointData(int levelDifficulty) => new(
        ApplePicture, LocalizationManager.FormatNumber(GetReachedRewardCount() * GetMultiplier()),
        LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_LostRewards_op_apples"));

    protected override TournamentEventData NewDataCreator(TournamentEventModel model) => new(model);

    /// <summary>
    /// Places count from 0 here, so the first three get the character; a negative place gets none.
    /// </summary>
    protected override RewardCharacterAsset? GetRewardCharacterAsset(int place) =>
        place is >= 0 and <= 2 ? SkeletonCharAssetsData.HappyVuzCharacterAsset : null;

    protected override string GetRewardsAdditionalDescription(int place) =>
        place == 1 ? LocalizationManager.GetTranslation("reward_tournament_apple_text_bottom_2st") : "";
}
