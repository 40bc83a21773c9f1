/*
 * Runs a competition in which a step, kept in Data.consecutiveCompletedLevels, selects the
 * multiplier for the collected items. OnLevelCompleted raises the step up to LastStep, and
 * OnLevelLost puts it back to 0 and marks the icon for an update. The same step selects the
 * warning shown before a level is given up. A separate saved state, isPreviewState, holds back the
 * main and first windows until a win clears it.
 */
using System.Globalization;
using core;
using daily.quests;
using engine.text;
using events.server;
using hud;
using level;
using level.prelose;
using model.config;
using model.content;
using model.events.server;
using popups;
using views.kit.characters;
using world;

namespace events.tournament;

/// <summary>The Pineapple Cup and the Pineapple Party: each consecutive win brings more pineapples. A lost level resets this.</summary>
[Runs(ServerEventType.ServerTournament2)]
[Runs(ServerEventType.AnanasTournament)]
public sealed class Tournament2EventController(Tournament2EventModel proto) : TournamentEventControllerBase<Tournament2EventData, Tournament2EventModel>(proto),
    IHaveMultiplyRewards, IHavePreloseStrikes, IHaveDailyItems
{
    /// <summary>By number of consecutive wins: the picture, and the importance of the loss.</summary>
    static readonly (string Sprite, PreloseStrike Strike)[] Rows =
    [
        ("pinapple_x1", PreloseStrike.TournamentOne), ("pinapple_x5", PreloseStrike.TournamentTwo), ("pinapple_x10", PreloseStrike.TournamentThree),
        ("pinapple_x20", PreloseStrike.TournamentFour), ("pinapple_x100", PreloseStrike.TournamentFive),
    ];

    /// <summary>Whether the series has ended, and the icon has not shown it yet.</summary>
    bool _mulUpdated;

    public override Window MainWindow => Window.Tournament2;
    public override Window PreviewWindow => Window.Tournament2Preview;
    public override Window HelpWindow => Window.Tournament2Help;

    public DailyQuestType ItemsQuest => DailyQuestType.GetTournament2Items;

    /// <summary>The first step has nothing to lose.</summary>
    public IEnumerable<IPreloseStrikePointProvider> PreloseStrikes => Rows.Select((row, i) => new Tournament2PreloseStrikeProvider(
        IsCounting && i > 0 && i == Data.consecutiveCompletedLevels, row.Sprite, Proto.GetMultiplicator(i), row.Strike));

    protected override string StatisticName => "Tournament2";
    protected override string IconStatisticName => "tournament";
    protected override string StatisticGoal => "Pineapple";
    protected override Priority FinishPriority => Priority.Tournament2Finish;
    protected override Priority PreviewPriority => Priority.Tournament2Preview;
    /// <summary>
    /// Both event types run through this class, and the configured type decides which of the two
    /// titles is shown.
    /// </summary>
    public override string TitleTerm => Proto.Type == ServerEventType.AnanasTournament ? "pineapple_party_title" : "tournament_2_window_title";
    protected override int OvertakeScore => 5;

    /// <summary>
    /// A level is left out if its prefix contains one of the configured texts at any position, with
    /// case respected. A win there does not raise the step.
    /// </summary>
    protected override bool IsCounting =>
        base.IsCounting && !Proto.IgnoreLevels.Exists(static prefix => SystemController.User.gameData!.LevelPrefix.Contains(prefix, StringComparison.Ordinal));

    /// <summary>
    /// Index of the highest multiplier: 4 for a list of five. The lower limit keeps the step at 0
    /// instead of -1 when the list is empty.
    /// </summary>
    int LastStep => Math.Max(Proto.multiplicators.Count - 1, 0);

    public override void Init()
    {
        base.Init();
        // Brings the steps last shown by the icon and the window in line with the saved one, so
        // they start without a difference to show.
        Data.consecutiveCompletedLevelsLastVisualIcon = Data.consecutiveCompletedLevelsLastVisualWindow = Data.consecutiveCompletedLevels;
    }

    /// <summary>Shows the title of the cup or the party, which share their windows.</summary>
    /// <param name="shown">The one that the window is about; null for the one that is running.</param>
    public static void ShowTitle(Label title, ICompetitiveEventController? shown = null)
    {
        // The cast gives null for a competition of another kind as well as for null, and both fall
        // back to the running event. If there is none either, the label keeps its text.
        if ((shown as Tournament2EventController ?? Features.Find<Tournament2EventController>()) is { } cup)
            title.Text = LocalizationManager.GetTranslation(cup.TitleTerm);
    }

    /// <summary>Opens the invitation again until the player wins a level.</summary>
    public void SetPreviewState() => Data.isPreviewState = true;

    /// <summary>
    /// Exactly the given time remaining is still enough.
    /// </summary>
    public bool CanCollect(int count, long time) => !Data.IsFakeEnd && GetRemainingTime() >= time;

    /// <summary>
    /// Returns the multiplier of the current step, not a number of rewards. GetStreakMultiplier
    /// passes on the same value, so a change here affects both.
    /// </summary>
    public override int GetReachedRewardCount() => Proto.GetMultiplicator(Data.consecutiveCompletedLevels);

    /// <summary>
    /// A lost series also counts as a reason for the HUD, even if the base conditions are not met.
    /// OnLevelLost sets the mark and ResetHudMTConditions removes it.
    /// </summary>
    public override bool MeetsHudMTConditions() => base.MeetsHudMTConditions() || _mulUpdated;

    public override void ResetHudMTConditions()
    {
        base.ResetHudMTConditions();
        _mulUpdated = false;
    }

    /// <summary>Harder levels have a larger picture.</summary>
    public override HudGain? GetHudGain() => Data.lastLevelCollectedGoals > 0
        ? new(Rows[Math.Min(SystemController.User.PreviousLevelDifficult, 2)].Sprite, Proto.ResourceGroup, Data.lastLevelCollectedGoals)
        : null;

    public MultiplyRewardItem? GetMultiplyRewardItem() => CheckEventEnd() ? null : new MultiplyRewardItem("Tournament2MultiplyIcon", Proto.ResourceGroup);

    protected override Tournament2EventData NewDataCreator(Tournament2EventModel model) => new(model);
    protected override int GetStreakMultiplier() => GetReachedRewardCount();
    /// <summary>
    /// While the invitation is active, neither this window nor the first one is wanted.
    /// SetPreviewState starts that phase.
    /// </summary>
    protected override bool NeedToShowMainWindow() => base.NeedToShowMainWindow() && !Data.isPreviewState;
    protected override bool NeedShowFirstWindow() => base.NeedShowFirstWindow() && !Data.isPreviewState;

    protected override void OnLevelCompleted(int oldValue, int newValue)
    {
        // Runs before the step is raised, so a multiplier read during this call is still the one
        // that applied to the level just won.
        base.OnLevelCompleted(oldValue, newValue);
        if (!IsCounting) return;
        // Stays within the list of multipliers: with five of them, 3 becomes 4 and 4 stays 4.
        Data.consecutiveCompletedLevels = Math.Min(Data.consecutiveCompletedLevels + 1, LastStep);
        if (Data.consecutiveCompletedLevels == LastStep) Say(Proto.reachMaxMultiplicatorBubble);
        // Winning a challenge level raises the step but does not end the invitation phase.
        if (!SystemController.User.gameData!.IsChallenge()) Data.isPreviewState = false;
        SaveData();
    }

    protected override void OnLevelLost()
    {
        // At step 0 there is no series to end, so nothing is saved and the icon gets no update.
        // After the event has ended or while it is paused, the step stays as it was.
        if (OnPause() || Data.IsFakeEnd || CheckEventEnd() || Data.consecutiveCompletedLevels == 0) return;
        // The comparison has to come before the reset below, which erases the step that was lost.
        if (Data.consecutiveCompletedLevels == LastStep) Say(Proto.loseMaxMultiplicatorBubble);
        _mulUpdated = true;
        Data.consecutiveCompletedLevels = 0;
        SaveData();
    }

    protected override RewardCharacterAsset? GetRewardCharacterAsset(int place) => place <= 2 ? SkeletonCharAssetsData.VozezaRewardCharacterAsset : null;

    protected override string GetRewardsAdditionalDescription(int place) =>
        place == 1 ? LocalizationManager.GetTranslation("reward_tournament_pineapple_text_bottom_2st") : "";

    /// <summary>
    /// Bubbles are optional in the configuration, and a missing one is passed over silently.
    /// </summary>
    static void Say(BubbleNotification? bubble)
    {
        if (bubble != null) Features.Get<BubblesController>().AddNotificationBubble([bubble]);
    }

    /// <summary>
    /// Holds values worked out when PreloseStrikes is enumerated, so a provider does not follow
    /// later changes of the step; enumerate again for the current state. At step 3, only the
    /// provider of row 3 can show, with the picture of that row and the multiplier configured for
    /// step 3.
    /// </summary>
    sealed class Tournament2PreloseStrikeProvider(bool canShow, string sprite, int pineapples, PreloseStrike strike) : IPreloseStrikePointProvider
    {
        public PreloseStrike PreloseStrike => strike;

        public bool CanShowPreloseStrikePoint() => canShow;

        /// <summary>
        /// The number in the text comes from the configuration, while the picture is fixed in Rows,
        /// so changed multipliers need matching pictures there.
        /// </summary>
        public PrelosePointData GetPreloseStrikePointData(int levelDifficulty) => new(
            sprite, string.Create(CultureInfo.InvariantCulture, $"x{pineapples}"),
            LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_LostRewards_op_pineapples"),
            CustomStagePrefab: "PreloseProgressPointStageItemMovedText");
    }
}
