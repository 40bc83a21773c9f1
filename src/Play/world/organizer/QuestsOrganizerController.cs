using analytics;
using core;
using engine.tasks;
using hud;
using levelcap;
using model.config;
using model.content;
using model.user;
using popups;
using services;
using tutorial;
using views;
using world.territories;

namespace world.organizer;

/// <summary>
/// Knows the remaining tasks of the current territory and their prices, opens their list at the right moments, and shows the construction after a
/// payment.
/// </summary>
public sealed class QuestsOrganizerController : BaseController, IHaveHudBottomButton, IHudMTController, ITutorialCustomConditionChecker, IDisposable
{
    /// <summary>Shows in the world what a quest has changed.</summary>
    /// <param name="variant">The look of its building, if it has several.</param>
    public delegate Task StartQuestAnimationDelegate(WorldController world, int? variant, Func<Task>? resetCamera);

    readonly UserData _user = SystemController.User;
    readonly UserGameData _levels = SystemController.User.gameData!;

    public QuestsOrganizerController()
    {
        _levels.MaxCompletedMatch3LevelChanged += FollowLevel;
        _user.stars.StarsAmountChanged += FollowStars;
    }

    /// <summary>Whether the player has not paid for anything in a long time, although they could.</summary>
    public bool NeedTriggerRepeatableTutorialEvent { get; set; }

    /// <summary>The last completed task, and the list at that time. The next list starts in this state.</summary>
    public (string Quest, List<string> List)? LastDone { get; set; }

    public CustomDebug.Logger QuestsOrganizerLogger { get; } = CustomDebug.RegisterLogger("quests_organizer_logger");

    /// <summary>Stars from levels that have not reached the button of the list yet.</summary>
    public int StarsToArrive { get; private set; }

    static OrganizerModel Config => SystemModel.OrganizerModel;
    static ViewManager Views => SystemController.ViewManager;

    string Territory => _user.worldState.CurrentTerritoryID ?? "";

    public HudButton HudButton => HudButton.Organizer;
    public ShowButton CanShowButton() => new(Views.CurrentScene is Scene.World or Scene.LevelCap, "QuestsOrganizerIcon", ResourceGroup.gui);

    public bool MeetsHudMTConditions() => StarsToArrive > 0;
    public void ResetHudMTConditions() => StarsToArrive = 0;
    public HudGain GetHudGain() => new("star", ResourceGroup.gui, StarsToArrive, AudioClipType.star);

    public List<CoreQuestItemModel> GetUncompletedQuestsForCurrentTerritory() => _user.quests.GetUncompletedQuests(Territory);

    public static int GetQuestsSum(IEnumerable<CoreQuestItemModel> quests) => quests.Sum(static quest => quest.cost);

    /// <summary>Whether the player can afford all tasks, and there are enough of them for the offer.</summary>
    public bool CanAutoCompleteAllQuests(IReadOnlyCollection<CoreQuestItemModel> quests) =>
        quests.Count > 0 && quests.Count >= Config.MinQuestsCountToAutocomplete && _user.stars.Enough(GetQuestsSum(quests));

    /// <summary>Whether the territory can be completed at once, and the content that follows is loaded.</summary>
    public bool CanShowCompleteLocationButton(IReadOnlyCollection<CoreQuestItemModel> quests, string territoryId) =>
        CanAutoCompleteAllQuests(quests)
        && (SystemModel.WorldModel.GetTerritoryByID(SystemModel.WorldModel.GetTerritoryByID(territoryId)?.NextTerritoryID) is { } next
            ? SystemController.ExpansionController.IsPackDownloaded(next.ResourceGroup)
            : LevelCapController.HasPacks);

    /// <summary>Called when the list opens. It no longer needs to open by itself, and nobody needs to point at it.</summary>
    public void RemoveReminders()
    {
        NeedTriggerRepeatableTutorialEvent = false;
        ActionSystemController.RemoveAction(Priority.OrganizerOpenWindow);
        TakeBackHints();
    }

    /// <summary>Whether the list can offer an advert.</summary>
    public bool CheckAdAvailable()
    {
        var adverts = Features.Get<BaseAdvertisingController>();
        return adverts.GetPlacementState<OrganizerAdState>() is { } place && adverts.AdPlacementAvailable(place) && place.IsAvailableByTime();
    }

    public void ShowOrganizerWindow(object? argument = null)
    {
        if (Views.CurrentScene == Scene.World) Views.Show(Window.QuestsOrganizerWindow);
    }

    string ITutorialCustomConditionChecker.TutorialName => "Organizer";

    public bool IsTutorialStartConditionTrue(string parameter) => parameter switch
    {
        "reminderRequired" => NeedTriggerRepeatableTutorialEvent,
        "canCompleteLocation" => CanAutoCompleteAllQuests(GetUncompletedQuestsForCurrentTerritory()),
        "tasksInView" => _user.quests.activeQuests.Exists(
            static quest => quest.proto.territoryId == Features.Get<TerritoriesController>().CurrentShowingTerritory),
        _ => false,
    };

    /// <summary>Shows in the world what a quest has built, in the look that the player chooses.</summary>
    public async Task CompleteQuestWorldLogic(CompleteQuestController quest, StartQuestAnimationDelegate startAnimation)
    {
        var world = Views.GetSceneController<WorldController>()!;
        Views.SetInputEnabled(InputSource.WorldIconsController, true);
        if (quest.GetBuildingWithVariants() is not { } building) await startAnimation(world, null, null);
        else if (building.IsVariantPreselected || quest.AutoSelectVariants)
        {
            int look = Math.Max(building.PreselectedVariantIndex, 0);
            quest.BuildingSelectedLogic(look);
            await startAnimation(world, look, null);
        }
        else await ChooseLook(quest, building, world, startAnimation);
    }

    public void Dispose()
    {
        _levels.MaxCompletedMatch3LevelChanged -= FollowLevel;
        _user.stars.StarsAmountChanged -= FollowStars;
    }

    /// <summary>Lets the player try all looks in place, after the rest of the quest is built.</summary>
    async Task ChooseLook(CompleteQuestController completeQuest, BuildingModel building, WorldController world, StartQuestAnimationDelegate startAnimation)
    {
        var quest = completeQuest.QuestInProgress;
        var others = quest.animationObjects.Where(id => id != building.ID).ToList();
        var previews = quest.updateIndices.Where(static update => update.PreviewOnSelect).ToList();
        world.LoadPreviewBuildings([.. building.Variants!]);
        foreach (string id in others) world.ShowPreviewBuilding(id, withAnim: false, withBounce: false).Forget();
        foreach (var update in previews) await world.UpdateBuildingAnim(update.BuildingId!, update.AnimIndex, transition: false);
        await world.ShowPreviewBuilding(building.GetVariantName(0), withAnim: false, withBounce: false);
        Report("open", 0);
        await Views.AsyncHide(Window.TapToClose);

        var trial = new LookTrial(world, building, shown: 0);
        Views.Show<QuestsSelectObject, QuestsSelectObjectParams>(Window.QuestsSelectObject, new QuestsSelectObjectParams(trial.Show, trial.SpritesNames)
        {
            OnConfirm = look =>
            {
                world.ShowTapToClose(Window.Empty, showCloseButton: false);
                Report("chose", look);
            },
        });
        int chosen = 0;
        if (Views.Get<QuestsSelectObject>(Window.QuestsSelectObject) is { } window)
        {
            await window.WaitForSelectComplete();
            chosen = window.GetSelectedChoice();
        }

        foreach (string id in others) world.HidePreviewBuilding(id);
        foreach (var update in previews)
            if (_user.worldState.GetCurrentTerritory().OverridedBuildingAnimIndices.Find(index => index.BuildingId == update.BuildingId) is { } own)
                await world.UpdateBuildingAnim(own.BuildingId!, own.AnimIndex, transition: false);
        world.HidePreviewBuilding(building.GetVariantName(chosen));
        completeQuest.BuildingSelectedLogic(chosen);
        await Views.AsyncHide(Window.QuestsSelectObject);
        await startAnimation(world, chosen, trial.ResetCamera);

        void Report(string action, int look) => StatisticController.SendDecorEvent(quest.id, action, "first", building.GetVariantName(look), look);
    }

    void FollowStars(int old, int now)
    {
        if (now < old) TakeBackHints();
        else if (Views.CurrentScene == Scene.Match3) StarsToArrive += now - old;
        if (Territory == Config.AutoOpenLocationId) OfferAllTasks(old, now);
    }

    /// <summary>Opens the list as soon as the player can afford all remaining tasks together.</summary>
    void OfferAllTasks(int oldStars, int stars)
    {
        int sum = GetQuestsSum(GetUncompletedQuestsForCurrentTerritory());
        if (oldStars < sum && stars >= sum) OpenLater();
    }

    /// <summary>Removes waiting remarks about stars, which may be outdated. The button of the list adds them again if they still apply.</summary>
    static void TakeBackHints()
    {
        IEnumerable<QuestOrganizerBubbleModel?> hints =
            [
                .. Config.MinStarsNotifications, .. Config.MaxLevelNotifications.Select(static said => said.BubbleModel), .. Config.QuestStarNotification,
                Config.AllQuestsNotification,
            ];
        foreach (var hint in hints)
            if (hint != null) Features.Get<BubblesController>().RemoveBubble(hint.Locale);
    }

    void FollowLevel(int old, int now)
    {
        if (Views.LastMetaScene != Scene.World) return;
        if (!_levels.IsCustomLevel() && Config.AutoOpenLevels.Contains(now)) OpenLater();
        CheckSoftTutorial(now);
    }

    /// <summary>Opens the list at the next opportunity.</summary>
    void OpenLater() => ActionSystemController.AddAction(Priority.OrganizerOpenWindow, ShowOrganizerWindow);

    /// <summary>Reminds the player every few levels of tasks that they can afford.</summary>
    void CheckSoftTutorial(int level)
    {
        var quests = _user.quests;
        if (level < Config.MinLevelToCheckRepeatLevel || level - Config.RepeatTutorialCheckLevel < quests.lastShowTutorialReminderLevel) return;
        quests.lastShowTutorialReminderLevel = level;
        if (quests.activeQuests.Exists(quest => quest.proto.territoryId == Territory && _user.stars.Enough(quest.proto.cost)))
            NeedTriggerRepeatableTutorialEvent = true;
    }
}
