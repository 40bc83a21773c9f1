using analytics;
using core;
using engine.draw;
using engine.tasks;
using hud;
using level.prelose;
using model.config;
using model.content;
using model.user;
using popups;
using server;
using tutorial;
using views.kit.badges;
using views.resources;
using world;

namespace daily.quests;

/// <summary>
/// A few tasks for every day, each with a reward. They change at the same local time every day, and their difficulty follows the player's recent
/// success.
/// </summary>
public sealed partial class DailyQuestsController : BaseController, IHaveHudBottomButton, IGlobalUpdatable, INotificatorStateProvider, IRemainingTimeProvider,
    IPreloseWinPointProvider, IPreloseRegularPointProvider, ITutorialCustomConditionChecker, IPopupBlocker, IDisposable
{
    readonly List<BaseDailyQuestController> _questControllers = [];
    readonly List<ICachedResource> _questIconsResources = [];
    bool _alreadyShownCompletedQuestsWindow, _isDayBeginning;

    public DailyQuestsData Data { get; } = SystemController.User.dailyQuests_v2;

    /// <summary>Whether a task has been completed since the player last looked.</summary>
    public OpenState OpenState { get; } = new();

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    public DailyQuestsWindowParameters? DailyQuestsWindowParameters { get; private set; }

    /// <summary>Whether the open window is waiting for the pictures of a new day.</summary>
    public bool ReloadInProgress { get; private set; }

    public CustomDebug.Logger DailyQuestsLogger { get; } = CustomDebug.RegisterLogger("daily_quests_logger");

    public string StatisticName => Data.id ?? "";

    static DailyQuestsModel Model => SystemModel.DailyQuestsModel;

    /// <summary>Resumes the tasks of the last run. Must be called after the features that they count are loaded.</summary>
    public void Init()
    {
        if (VersionUtility.IsMetaOffVersion() || !Model.available) return;
        Data.quests.RemoveAll(static quest => DailyQuestKinds.Create(quest) == null);
        UpdateImagesLink();
        if (CheckCondition()) CreateControllers().Forget();
        else Data.resetQuestTime = 0;
        SystemController.ViewManager.SceneShowing += OnSceneShowing;
        Features.Get<BubblesController>().bubbleShown += OnBubbleShown;
        CoroutineHelper.Instance.AddToGlobalUpdate(this);
        CheckProgress();
    }

    public void Dispose()
    {
        CoroutineHelper.Instance.RemoveFromGlobalUpdate(this);
        SystemController.ViewManager.SceneShowing -= OnSceneShowing;
        Features.Get<BubblesController>().bubbleShown -= OnBubbleShown;
        StopCounting();
        SystemController.ResourceManager.ReleaseCachedResources(_questIconsResources);
    }

    /// <summary>Whether the player has reached the required level, and the content is loaded.</summary>
    /// <param name="currentLevel">The last won level; -1 for the player's own.</param>
    public bool CheckCondition(int currentLevel = -1) => !VersionUtility.IsMetaOffVersion() && Model.available
        && (currentLevel < 0 ? SystemController.User.MaxCompletedMatch3Level : currentLevel) >= Model.availableAtLevel
        && Model.packsId.TrueForAll(SystemController.ExpansionController.IsPackDownloaded);

    /// <summary>Whether all of today's tasks are complete.</summary>
    public bool IsCompleted() => _questControllers.Count > 0 && _questControllers.TrueForAll(static quest => quest.IsCompleted());

    public int GetCompletedQuestsCount() => _questControllers.Count(static quest => quest.IsCompleted());

    /// <summary>Returns the milliseconds until the next day.</summary>
    public long GetRemainingTime() => Data.resetQuestTime - ServerController.GetServerTimeInMilliseconds().ServerLocalTime;

    public HudButton HudButton => HudButton.DailyQuests;
    public ShowButton CanShowButton() => new(CheckCondition(), Model.hudButtonName, Model.hudButtonGroup);

    public NotificatorState GetNotificatorState(out int count)
    {
        count = Data.quests.Count(static quest => quest.HasReward);
        return OpenState.Value ? NotificatorState.Open
            : count > 0 ? NotificatorState.Reward
            : Data.IsNew ? NotificatorState.ActivityBig
            : NotificatorState.Disabled;
    }

    string ITutorialCustomConditionChecker.TutorialName => "DailyQuest";

    public bool IsTutorialStartConditionTrue(string parameter) =>
        parameter == "CompletedAndNotReceivedQuest" && _questControllers.Exists(static quest => quest.IsCompleted() && quest.Quest.HasReward);

    /// <summary>Opens the window when all tasks are complete, so that the player can collect the rewards.</summary>
    public void CheckProgress()
    {
        if (!IsCompleted() || _alreadyShownCompletedQuestsWindow || !Data.quests.Exists(static quest => quest.HasReward)) return;
        // The window shows those first, and then today's tasks.
        if (DailyQuestsWindowParameters is { HasUnseenRewards: true }) return;
        _alreadyShownCompletedQuestsWindow = true;
        DailyQuestsWindowParameters = new DailyQuestsWindowParameters { ShowQuestsChangeAnimation = true };
        ActionSystemController.RemoveAction(Priority.DailyQuestShowProgress);
        OpenLater();
    }

    /// <summary>Called when the window opens. It can open automatically again when all tasks are complete.</summary>
    public void SetWindowShown() => _alreadyShownCompletedQuestsWindow = false;

    /// <summary>Marks the progress as seen.</summary>
    public void ResetOldQuestsCollectedValues()
    {
        NeedsShowProgressAnimation = false;
        foreach (var quest in Data.quests) quest.oldCollectedCount = quest.collectedCount;
    }

    /// <summary>Completes today's tasks. For testers.</summary>
    /// <param name="left">Remaining steps of each task.</param>
    public void CompleteQuest(int left = 0)
    {
        foreach (var quest in _questControllers.FindAll(static quest => !quest.IsCompleted()))
            if (quest.Quest.targetCount - quest.Quest.collectedCount - left is > 0 and var steps) quest.Apply(steps);
    }

    /// <summary>Reports an action together with the state of the tasks.</summary>
    public void SendStatistic(string name, string action, int value = 0, int index = 0, string text = "", string place = "") =>
        StatisticController.SendActionsEvent(
            name, action, unchecked((int)GetRemainingTime()), 0, SystemController.User.segmentationData.dailyQuestsSegment_v2,
            0, value, 0, GetCompletedQuestsCount(), index, StatisticName, GetTasksData(), text, place);

    public string GetTasksData() =>
        string.Join('!', _questControllers.Select(static quest => $"{quest.Quest.type}_{quest.Quest.collectedCount}:{quest.Quest.targetCount}"));

    static void OpenLater() => ActionSystemController.AddAction(
        Priority.DailyQuestsReward, static _ => SystemController.ViewManager.Show<DailyQuestsWindowController, bool>(Window.DailyQuestsWindow, false),
        blockByLimit: false, canInvokeWithoutDelay: true);

    /// <summary>Updates the pictures, which may differ in a new version of the game.</summary>
    void UpdateImagesLink()
    {
        foreach (var quest in Data.quests)
            if (Model.questsByThemes.Select(theme => theme.quests.Find(template => template.type == quest.type))
                .LastOrDefault(static template => template != null) is { } template)
                quest.image = template.image;
    }

    /// <summary>Starts to count progress. Completes when the pictures are loaded.</summary>
    async Task CreateControllers()
    {
        StopCounting();
        foreach (var quest in Data.quests)
        {
            if (DailyQuestKinds.Create(quest) is not { } controller) continue;
            _questControllers.Add(controller);
            controller.Init();
        }
        SystemController.ResourceManager.LoadGroups(Model.packsId, ResourceSource.DailyQuest);
        await Task.WhenAll(Data.quests.Select(LoadImage));
        ReloadInProgress = false;
    }

    void StopCounting()
    {
        foreach (var quest in _questControllers) quest.Dispose();
        _questControllers.Clear();
    }

    async Task LoadImage(DailyQuestData quest)
    {
        var picture = SystemController.ResourceManager.LoadCachedResource<Sprite>(quest.image ?? "");
        _questIconsResources.Add(picture);
        await picture.Task;
        quest.loadedImage = picture.Result();
        if (quest.loadedImage == null) DailyQuestsLogger.LogError($"There is no picture '{quest.image}' for a task of the day");
    }
}
