using analytics;
using core;
using engine;
using engine.tasks;
using model.config;
using model.content;
using model.user;
using rewards;
using scenario;
using views.dialogs;
using views.kit.characters;
using world.territories;

namespace world.organizer;

/// <summary>Handles a completed quest in its territory: records it, builds it, and ends the territory if it was the last one.</summary>
public sealed class CompleteQuestController(string questId) : BaseController
{
    /// <summary>Seconds between the last building and the reward for the territory.</summary>
    const float RewardDelay = 0.5f;

    public CoreQuestItemModel QuestInProgress { get; } = SystemModel.Quests.QuestModel.GetQuestById(questId)
        ?? throw new ArgumentException($"There is no quest {questId}");

    /// <summary>Whether to use the first looks, without asking the player.</summary>
    public bool AutoSelectVariants { get; set; }

    static WorldModel World => SystemModel.WorldModel;
    static WorldState State => SystemController.User.worldState;
    static TerritoryModel Territory => World.GetTerritoryByID(State.GetCurrentTerritory().ID)!;
    static BaseWorldController? Scene => SystemController.ViewManager.GetSceneController<BaseWorldController>();

    public void SetAutoSelectVariants() => AutoSelectVariants = true;

    /// <summary>Returns the building of this quest that has several looks, or null.</summary>
    public BuildingModel? GetBuildingWithVariants() =>
        QuestInProgress.animationObjects.Select(World.GetBuildingByID).FirstOrDefault(static building => building?.Variants != null);

    public bool NeedShowSelectObject() => GetBuildingWithVariants() != null;

    /// <summary>Records the changes of the quest. If the player still has to choose a look, it is recorded later.</summary>
    public void QuestCompleteLogic()
    {
        var buildings = QuestInProgress.animationObjects.Select(World.GetBuildingByID).OfType<BuildingModel>().ToList();
        State.GetCurrentTerritory().ProcessObjects(
            [
                .. buildings.Where(static building => building.Variants == null || building.IsVariantPreselected)
                    .Select(static building => building.Variants == null ? building.ID : building.GetPreselectedVariant()),
            ], QuestInProgress.hideAnimationObjects, QuestInProgress.updateIndices);
        State.GetCurrentTerritory().UntoldQuest = QuestInProgress.id;
        Save();
        if (SystemController.User.quests.IsTerritoryComplete(Territory.ID)) ApplyRewardTerritoryReward(Territory);
    }

    /// <summary>Records the look that the player has chosen.</summary>
    public void BuildingSelectedLogic(int variant)
    {
        if (FindVaried() is not var (building, territory)) return;
        string look = building.GetVariantName(variant);
        territory.OpenedBuildings.AddIfNotContains(look);
        territory.SelectedVariants[building.ID] = variant;
        Save();
    }

    /// <summary>Replaces the recorded look.</summary>
    public void ReselectBuildingLogic(int variant)
    {
        if (FindVaried() is not var (building, territory)) return;
        foreach (string look in building.Variants!) territory.OpenedBuildings.Remove(look);
        BuildingSelectedLogic(variant);
    }

    /// <summary>Shows the changes in the world, and continues with what the player sees next.</summary>
    /// <param name="resetCamera">Moves the camera back when the buildings are finished and characters have talked about them.</param>
    public Task StartQuestAnimation(WorldController world, int? variant = null, Func<Task>? resetCamera = null)
    {
        SystemController.ViewManager.ShowPanels = false;
        world.PrecessQuestComplete(CreateParams(variant), () => ProcessQuestCallback(fastInstantiateOnLocationEnd: true, resetCamera));
        return Task.CompletedTask;
    }

    /// <summary>Shows the changes in the world. Completes when that is done, so that other quests can follow.</summary>
    /// <inheritdoc cref="StartQuestAnimation"/>
    public Task SequencedStartQuestAnimation(WorldController world, int? variant = null, Func<Task>? resetCamera = null)
    {
        var done = new TaskCompletionSource();
        world.PrecessQuestComplete(CreateParams(variant), async () =>
        {
            try
            {
                // Otherwise the camera would leave for the next building too early.
                await Wait.Seconds(BaseWorldController.AdmirationTime);
                if (resetCamera != null) await resetCamera();
            }
            finally
            {
                done.SetResult();
            }
        });
        return done.Task;
    }

    /// <summary>Continues after the construction: with more tasks, or the end of the territory.</summary>
    /// <param name="fastInstantiateOnLocationEnd">Whether to replay the construction of a finished territory.</param>
    public async Task ProcessQuestCallback(bool fastInstantiateOnLocationEnd, Func<Task>? resetCamera = null)
    {
        var views = SystemController.ViewManager;
        await Wait.Seconds(BaseWorldController.AdmirationTime);
        await views.AsyncHide(Window.TapToClose);
        Engine.Current.Clock.Scale = 1;
        await TellStory(resetCamera);
        if (!SystemController.User.quests.IsTerritoryComplete(Territory.ID))
        {
            Features.Get<QuestController>().SetQuestInProcessLock(false);
            if (!ShowOrganizerWindow()) views.UpdatePanelsForCurrentScene();
            return;
        }
        views.ShowPanels = false;
        await Wait.Seconds(RewardDelay);
        Features.Get<QuestController>().SetQuestInProcessLock(false);
        // The world counts as busy until this method ends. It is not, while the player looks at the reward.
        EndTerritory(fastInstantiateOnLocationEnd).Forget();
    }

    /// <summary>Shows what the player missed by closing the game: the dialogues about a building, and the reward for a finished place.</summary>
    public static async Task CatchUpOnStory()
    {
        if (State.GetCurrentTerritory().UntoldQuest is not { } quest || SystemModel.Quests.QuestModel.GetQuestById(quest) == null) return;
        SystemController.ViewManager.HidePanels(instant: true);
        Features.Get<QuestController>().SetQuestInProcessLock(true);
        var missed = new CompleteQuestController(quest);
        Scene?.Approach(missed.CreateParams(null).AnimationObjects).Forget();
        await missed.TellStory();
        Features.Get<QuestController>().SetQuestInProcessLock(false);
        if (SystemController.User.quests.IsTerritoryComplete(Territory.ID)) EndTerritory(replaysConstruction: true).Forget();
        else if (!SystemController.ViewManager.IsShowingAnyWindow) SystemController.ViewManager.UpdatePanelsForCurrentScene();
    }

    /// <returns>False if the player cannot afford any task.</returns>
    public static bool ShowOrganizerWindow()
    {
        if (!Features.Get<QuestController>().CanCompleteAny) return false;
        SystemController.ViewManager.Show(Window.QuestsOrganizerWindow);
        // It may still be waiting for the previous window to fade out.
        return SystemController.ViewManager.IsShowingAnyWindow;
    }

    /// <summary>Plays the dialogue. It is repeated until the player has seen its end.</summary>
    /// <param name="resetCamera">Moves the camera back; null if the world does that.</param>
    async Task TellStory(Func<Task>? resetCamera = null)
    {
        var views = SystemController.ViewManager;
        bool isRestored = SystemController.User.quests.IsTerritoryComplete(Territory.ID);
        views.ShowPanels = false;
        try
        {
            await LetCharactersTalk(resetCamera);
            if (isRestored || QuestInProgress.showPreview) await LetCharactersTalkAboutPlace();
            if (!isRestored && QuestInProgress.showPreview) await ShowTerritoryPreview();
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            // The town must become free again, now and after each start.
            Log.Failure(failure, $"The story of {QuestInProgress.id}");
        }
        views.ShowPanels = true;
        // The reward for the place is still to be shown.
        if (!isRestored) ForgetStory();
    }

    static void ForgetStory()
    {
        State.GetCurrentTerritory().UntoldQuest = null;
        Save();
    }

    /// <summary>Plays the dialogue about the new building. The camera stays close to it until the end.</summary>
    async Task LetCharactersTalk(Func<Task>? resetCamera)
    {
        try
        {
            if (SystemModel.DialogsModel.GetDialogModelById(QuestInProgress.id) is { } dialogue)
                SystemController.ViewManager.Show<CharactersDialogController, CharacterDialogParameters>(
                    Window.CharactersDialog, new CharacterDialogParameters(Branch: dialogue), blockSwitchPanel: true, forceOpen: true);
            await Wait.While(IsTalking);
        }
        finally
        {
            await (resetCamera?.Invoke() ?? Scene?.StepBack() ?? Task.CompletedTask);
        }
    }

    /// <summary>Plays the dialogue about the whole place, if it exists.</summary>
    async Task LetCharactersTalkAboutPlace()
    {
        if (!Features.Get<BubblesController>().IsBubbleShowFromExternalLogic(QuestInProgress.id)) return;
        await Features.Get<BubblesController>().ShowBubble(Features.Get<BubblesController>().GetBubble(QuestInProgress.id)!);
        await Wait.While(IsTalking);
    }

    static bool IsTalking() => SystemController.ViewManager.IsShowing(Window.CharactersDialog);

    static async Task ShowTerritoryPreview()
    {
        var views = SystemController.ViewManager;
        await Wait.Seconds(Territory.DelayBeforePreview);
        bool isClosed = false;
        views.Show<TerritoryPreviewController, TerritoryPreviewControllerParams>(
            Window.TerritoryPreview, new TerritoryPreviewControllerParams(Territory, () => isClosed = true), blockSwitchPanel: true, forceOpen: true);
        await Wait.Until(() => isClosed || !views.IsShowing(Window.TerritoryPreview));
    }

    static void ApplyRewardTerritoryReward(TerritoryModel territory)
    {
        if (territory.Reward is { } reward) Features.Get<RewardController>().ApplyReward(reward, RewardSource.REWARD, new RewardStatisticData("location", territory.ID));
    }

    /// <summary>Presents the reward for the territory, which the player already has, and continues with the replay or the map.</summary>
    /// <param name="replaysConstruction">Whether the world is cleared while the reward is collected, and then builds itself up again.</param>
    static async Task EndTerritory(bool replaysConstruction)
    {
        if (Territory.Reward is { } reward) await PresentReward(reward, replaysConstruction ? HideWorld : null);
        else if (replaysConstruction) HideWorld();
        ForgetStory();
        if (replaysConstruction) ShowFinalAnimation();
        else MoveToNewLocation(Window.Empty);
    }

    static async Task PresentReward(RewardModel reward, Action? onStartFly)
    {
        List<RewardCharacterParameters> hosts = [new(SkeletonCharAssetsData.HappyVuzCharacterAsset, CharacterPlacement.Left)];
        // Players meet Hortensia in the second place.
        if (Territory != World.OrderedTerritories[0]) hosts.Add(new(SkeletonCharAssetsData.VozezaRewardCharacterAsset, CharacterPlacement.Right));
        var views = SystemController.ViewManager;
        views.HidePanels(instant: true);
        views.ShowPanels = true;
        await RewardController.Present(new RewardWindowParameter
        {
            RewardModel = reward,
            RewardSource = RewardSource.REWARD,
            RewardTextType = RewardTextType.LocationCompleted,
            RewardCharactersParameters = hosts,
            LongRewardsEndWaiting = true,
            OnStartFlyCallback = onStartFly,
        });
        views.HidePanels(instant: true);
    }

    static void HideWorld()
    {
        SystemController.ViewManager.ShowPanels = false;
        Scene?.HideBuildings();
    }

    static void ShowFinalAnimation()
    {
        var views = SystemController.ViewManager;
        if (views.GetSceneController<WorldController>() is not { Exists: true } world) return;
        int index = World.OrderedTerritories.ToList().IndexOf(Territory);
        StatisticController.SendActionsEvent("map", "location_click", 0, index, Territory.ID);
        StatisticController.SendActionsEvent("location", "final_animation");
        world.ShowTapToClose(Window.Empty, showCloseButton: false);
        world.ProcessFinalAnimation(Territory, State.GetCurrentTerritory(), () =>
        {
            views.Hide(Window.TapToClose);
            views.Show<TapToContinueWindowController, Func<Task, Task>>(Window.TapToContinue, _ =>
            {
                MoveToNewLocation(Window.TapToContinue);
                views.Hide(Window.TapToContinue);
                return Task.CompletedTask;
            });
        });
    }

    /// <summary>Opens the map, which waits for a territory whose content is not downloaded yet.</summary>
    static void MoveToNewLocation(Window windowToHide)
    {
        SystemController.ViewManager.ShowPanels = true;
        if (World.GetTerritoryByID(State.NextTerritoryID()) is { } next && !SystemController.ExpansionController.IsPackDownloaded(next.ResourceGroup))
        {
            Features.Get<TerritoriesController>().SetWaitingNextLoc(next.ID);
            ShowDownload(next.ResourceGroup);
            return;
        }
        Features.Get<TerritoriesController>().OpenTerritoriesWindow(windowToHide);
    }

    static void ShowDownload(ResourceGroup group) =>
        SystemController.ViewManager.Show<AssetsLoaderPanelController, AssetsLoaderPanelControllerParams>(
            Window.AssetsLoader, new AssetsLoaderPanelControllerParams([group], static (_, isThere) =>
            {
                if (isThere) Features.Get<TerritoriesController>().OpenTerritoriesWindow();
            }, BackgroundLoading: false));

    static void Save() => SystemController.UserController.SaveUserData().Forget();

    /// <summary>Returns the changes of the quest, with the looks that the player has chosen.</summary>
    CompleteQuestParams CreateParams(int? variant)
    {
        var varied = GetBuildingWithVariants();
        var territory = State.GetCurrentTerritory();
        return new CompleteQuestParams(
            [.. QuestInProgress.animationObjects.Select(id => id == varied?.ID ? varied.GetVariantName(variant ?? territory.SelectedVariants.GetValueOrDefault(id)) : id)],
            QuestInProgress.hideAnimationObjects,
            [.. QuestInProgress.updateIndices.Select(update => territory.SelectedVariants.ContainsKey(update.BuildingId ?? "") ? Convert(update) : update)]);

        BuildingUpdateParams Convert(BuildingUpdateParams update) => new()
        {
            BuildingId = territory.TryGetVariantName(World.GetBuildingByID(update.BuildingId!)!), AnimIndex = update.AnimIndex,
            FramesDelay = update.FramesDelay, PlayTransition = update.PlayTransition, PreviewOnSelect = update.PreviewOnSelect,
        };
    }

    (BuildingModel Building, TerritoryState Territory)? FindVaried() =>
        GetBuildingWithVariants() is { } building && State.GetTerritoryByID(World.GetTerritoryIdByBuildingId(building.ID)) is { } territory
            ? (building, territory) : null;
}
