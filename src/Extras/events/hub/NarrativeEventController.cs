/*
 * Runs a story event in which pages won in levels pay for scenes. The base class adds the pages,
 * and TryPlayScreenPlay takes them, counts the scene and applies its reward before Play shows
 * anything. Progress lives in Data: completedScreenPlaysCount goes up when a scene starts, while
 * isPlaying and seen tell where an unfinished one goes on. SceneShown resumes such a scene, leaves
 * a finished story or notifies tutorials, and Update closes the event once the player is back
 * outside.
 */
using analytics;
using core;
using engine;
using engine.tasks;
using hud;
using model.config;
using model.content;
using model.events.hub;
using model.user;
using rewards;
using scenario;
using views;
using world.organizer;

namespace events.hub;

/// <summary>A story whose scenes cost pages, which its own levels give. An interrupted scene continues where the player left.</summary>
[Runs(HubEventType.Narrative)]
public sealed class NarrativeEventController(NarrativeEventModel proto)
    : HubLevelsControllerBase<NarrativeEventData, NarrativeEventModel, NarrativeEventStage>(proto), IHaveCheats
{
    public override Scene Place => Scene.Narrative;

    /// <summary>
    /// Raises only the stored count. WonItems stays as it was, so these pages do not by themselves
    /// meet the condition of the HUD.
    /// </summary>
    public IEnumerable<Cheat> Cheats => [Cheat.Counted("pages", "NUMBER gives pages for the story", count => Data.itemCount += count)];

    public override Window HelpWindow => Window.NarrativeEventHelpWindow;

    /// <summary>
    /// False without a stage, so a missing episode does not count as a finished one.
    /// </summary>
    public bool AllStepsCompleted => Stage is { } stage && Data.completedScreenPlaysCount >= stage.GetMaxStep();

    /// <summary>Whether the player can afford the next scene.</summary>
    public bool IsCanPlayScreenPlay => !AllStepsCompleted && Data.itemCount >= NextStep.Cost;

    /// <summary>The next scene, or the last one if there is none.</summary>
    public NarrativeStepModel NextStep => Stage!.GetStepModel(Data.completedScreenPlaysCount);

    protected override int CompletedLevels
    {
        get => Data.completedLevelCount;
        set => Data.completedLevelCount = value;
    }

    static ViewManager Views => SystemController.ViewManager;

    /// <summary>
    /// The count is one ahead of the index: after 3 scenes this is step 2. With none played, Max
    /// keeps it at step 0.
    /// </summary>
    NarrativeStepModel LastPlayed => Stage!.GetStepModel(Math.Max(Data.completedScreenPlaysCount - 1, 0));

    /// <summary>Returns the background for the current point of the story.</summary>
    public string FindPlace()
    {
        if (SystemModel.ScreenplaysModel.GetScreenplay(LastPlayed.ScreenplayKey) is not { } screenplay) return "";
        // Nothing has been played yet, so LastPlayed is the first step and the story opens on the
        // place where that scene begins.
        if (Data.completedScreenPlaysCount == 0) return screenplay.initLocationBack;
        return Data.isPlaying ? screenplay.FindPlace(Data.seen) : screenplay.targetLocationBack;
    }

    /// <summary>Pays for the next scene and plays it. Does nothing if the player cannot afford it.</summary>
    public async Task TryPlayScreenPlay()
    {
        if (!IsCanPlayScreenPlay || Data.isPlaying) return;
        var step = NextStep;
        if (!SystemModel.ScreenplaysModel.HasScreenplay(step.ScreenplayKey))
        {
            Log.Error($"There is no screenplay '{step.ScreenplayKey}'");
            return;
        }
        // Payment, count and playing mark are all set before anything is awaited, so an
        // interrupted scene is already paid for. With 5 pages and a cost of 3, 2 remain, the count
        // goes from 0 to 1, and LastPlayed is step 0, the scene to resume.
        Data.itemCount -= step.Cost;
        Data.completedScreenPlaysCount++;
        (Data.isPlaying, Data.seen) = (true, default);
        if (step.RewardModel is { } reward)
        {
            // Counts from one, as the count has already gone up: the reward of step 0 is stored as
            // 1. A resumed scene enters through Play and does not pass here again.
            Data.lastReceivedRewardStep = Data.completedScreenPlaysCount;
            Features.Get<RewardController>().ApplyReward(reward, RewardSource.NARRATIVE, new RewardStatisticData("narrative", Stage!.Id));
        }
        await Play(step);
    }

    public override void ReportPlace(string action) => SendStatistic("narrative_event_location", action);

    public override HudGain? GetHudGain() => new("story_page", ResourceGroup.expansion_19_narrative_gui, WonItems);

    /// <summary>Marks all scenes of the episode as played, without rewards. For testers.</summary>
    public override void SkipToEnd() => Data.completedScreenPlaysCount = Stage?.GetMaxStep() ?? 0;

    protected override LevelSeries GetLevels(NarrativeEventStage stage) => new(stage.LevelsPrefix, stage.LevelsCount, stage.ItemCountByWin);

    protected override NarrativeEventData NewDataCreator(NarrativeEventModel model) => new(model);

    /// <summary>
    /// Keys are indexes from zero, matching IsRewardReceived: with 2 scenes played, steps 0 and 1
    /// count as received and step 2 does not. Steps without a reward have no entry.
    /// </summary>
    protected override IReadOnlyDictionary<int, RewardModel> GetRewardsBySteps() =>
        (Stage?.Steps ?? []).Index().Where(static entry => entry.Item.RewardModel != null)
            .ToDictionary(static entry => entry.Index, static entry => entry.Item.RewardModel!);

    protected override bool IsRewardReceived(int step) => step < Data.completedScreenPlaysCount;

    /// <summary>
    /// A percentage from 0 to 100. Halves round to the even number: 1 of 8 scenes is 12.5 and gives
    /// 12, 3 of 8 is 37.5 and gives 38.
    /// </summary>
    protected override float GetStageProgress() => Stage == null ? 0 : MathF.Round(100f * Data.completedScreenPlaysCount / Stage.GetMaxStep());

    protected override void SceneShown(Scene scene)
    {
        if (scene != Place || Stage == null) return;
        // This must be tested first. The last scene is counted when it starts, so
        // AllStepsCompleted is already true while it is unfinished, and the player would be sent
        // away without seeing its end.
        if (Data.isPlaying) Play(LastPlayed).Forget();
        else if (AllStepsCompleted) Leave();
        else TellPlayed();
    }

    protected override void Update()
    {
        // Waits until the player is in one of these two scenes, so the event does not end under
        // the last scene or its reward window.
        if (!AllStepsCompleted || Data.isPlaying || Views.CurrentScene is not (Scene.World or Scene.LevelCap)) return;
        SendStatistic("narrative", "complete_event");
        CompleteEvent();
    }

    static void Leave() => Views.SwitchScene(ViewManager.BaseMetaScene);

    /// <summary>Plays a scene, and blocks other windows until the player has seen it and its reward.</summary>
    async Task Play(NarrativeStepModel step)
    {
        Features.Get<QuestController>().SetQuestInProcessLock(true);
        Views.HidePanels(instant: false);
        Views.ShowPanels = false;
        try
        {
            // Preparation belongs to a scene that starts from the beginning. A resumed one has a
            // stored position and goes straight on from there.
            if (Data.seen == default) await ScreenplayController.InitScreenPlay(step.ScreenplayKey);
            await Features.Get<ScreenplayController>().StartScreenplay(step.ScreenplayKey, Data.seen, place => Data.seen = place);
            // Reached only when the scene ran to its end. If it throws, the mark stays and
            // SceneShown plays it again from the last stored position.
            Data.isPlaying = false;
        }
        finally
        {
            // Runs after a failure too, so the panels and quests do not stay blocked. Both are
            // released before the reward is presented.
            Views.ShowPanels = true;
            Features.Get<QuestController>().SetQuestInProcessLock(false);
        }
        if (step.RewardModel is { } reward)
            await RewardController.Present(new RewardWindowParameter
            {
                RewardModel = reward, RewardSource = RewardSource.NARRATIVE,
                RewardTextType = AllStepsCompleted ? RewardTextType.EpisodeCompleted : RewardTextType.Reward,
                RewardsWindowVFXTypes = AllStepsCompleted ? RewardWindowParameter.DefaultRewardsWindowVFXes : [],
            });
        Views.UpdatePanelsForCurrentScene();
        if (AllStepsCompleted) Leave();
        else TellPlayed();
    }

    /// <summary>Notifies tutorials that a scene was played.</summary>
    void TellPlayed() => BaseUIController.TriggerCustomEvent($"NarrativeCompletedScreenPlays_{Data.completedScreenPlaysCount}");

    void SendStatistic(string name, string action) => StatisticController.SendActionsEvent(
        name, action, 0, Data.completedLevelCount, SystemController.User.additionalLives.GetLifeData(LifeDataType.Event).Value,
        Stage?.LevelsCount ?? 0, 0, Proto.Id, "");
}
