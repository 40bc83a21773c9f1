using System.Numerics;
using analytics;
using core;
using engine.tasks;
using hud;
using level;
using model.config;
using model.content;
using popups;
using scenario;
using server;
using tutorial;
using views;
using world.territories;

namespace world;

/// <summary>Chooses what characters say in the world after levels and quests, and at other occasions reported by features.</summary>
public sealed class BubblesController : BaseController, ITalkInWorld, IDisposable
{
    const int LevelBubbleWeight = 100;

    /// <summary>Number of completed tasks whose buildings are new enough to talk about.</summary>
    const int NewBuildings = 3;

    /// <summary>Drawing order of bubbles about an open window.</summary>
    const int OverWindows = 3;

    /// <summary>Seconds before and after the panel opens.</summary>
    const float Pause = 0.1f;

    /// <summary>Seconds for which an arrow waits for its target.</summary>
    const float ArrowPatience = 5;

    /// <summary>Above the buttons. For bubbles without their own position.</summary>
    static readonly Vector2 UsualPosition = new(-100, -180);

    /// <summary>Leaves room for an arrow to a button in the bottom bar.</summary>
    static readonly Vector2 PositionOverArrow = new(-100, 10);

    /// <summary>On the right, because the kitchen is built up on the left.</summary>
    static readonly Vector2 PositionInKitchen = new(400, -180);

    readonly bool _isActive = Configuration.Active;
    readonly List<BubbleModel> _bubblesHistory = [];
    readonly List<BubbleNotification> _bubblesNotif = [];
    BubbleModel? _bubbleModel;

    /// <summary>The last remark in the world that was not about a window.</summary>
    BubbleModel? _remark;
    int _levelCount = SystemController.User.MaxCompletedMatch3Level;
    Scene _prevScene;

    public BubblesController()
    {
        if (!_isActive) return;
        SystemController.ViewManager.SceneShown += FollowScene;
        SystemController.ViewManager.SceneHidden += ForgetAction;
        SystemController.User.quests.QuestCompleted += QuestCompleted;
    }

    /// <summary>Raised with the id of a bubble that was chosen by this class.</summary>
    public event Action<string>? bubbleShown;

    public CustomDebug.Logger BubblesLogger { get; } = CustomDebug.RegisterLogger("bubbles_logger");

    static BubblesModel Configuration => SystemModel.BubblesModel;
    static ViewManager Views => SystemController.ViewManager;
    static WorldBubblesController? Panel => Views.Get<WorldBubblesController>(UiPanel.WorldBubbles);

    public void Dispose()
    {
        Views.SceneShown -= FollowScene;
        Views.SceneHidden -= ForgetAction;
        SystemController.User.quests.QuestCompleted -= QuestCompleted;
    }

    /// <summary>Adds bubbles for the player's next visit to the world, unless they are already waiting.</summary>
    public void AddNotificationBubble(IEnumerable<BubbleNotification> notifications)
    {
        if (!_isActive) return;
        foreach (var notification in notifications.Where(static notification => IsIntroduced(notification.BubbleModel) && IsTopical(notification)))
            if (!_bubblesNotif.Exists(waiting => waiting.BubbleModel.LocaleId == notification.BubbleModel.LocaleId)) _bubblesNotif.Add(notification);
    }

    public void RemoveNotificationBubble(BubbleNotificationType type) => _bubblesNotif.RemoveAll(waiting => waiting.Type == type);

    /// <summary>Removes a waiting bubble, even if it has already been chosen.</summary>
    /// <returns>False if no bubble with this text is waiting.</returns>
    public bool RemoveBubble(string locale)
    {
        bool wasChosen = _bubbleModel?.LocaleId == locale;
        if (wasChosen) _bubbleModel = null;
        return _bubblesNotif.RemoveAll(waiting => waiting.BubbleModel.LocaleId == locale) > 0 || wasChosen;
    }

    public void HardClearBubbles() => _bubblesNotif.Clear();

    /// <summary>Whether the bubble was shown in this run of the game.</summary>
    public bool CheckBubbleShown(string locale) => _bubblesHistory.Exists(shown => shown.LocaleId == locale);

    public BubbleModel? GetBubble(string questId) => Configuration.GetBubbleByQuestId(questId);
    public BubbleModel? GetBubble(int level) => Configuration.GetBubbleByLevel(level);

    /// <summary>Whether the code that completes the quest also shows its bubble.</summary>
    public bool IsBubbleShowFromExternalLogic(string questId) => GetBubble(questId) is { Force: true };

    /// <inheritdoc/>
    public async Task<BaseUIController?> ShowBubble(BubbleModel bubble, Action? windowHidden = null, bool showInWindow = false)
    {
        bubble.ShownTime = ServerController.GetServerTimeInMilliseconds().ServerTime;
        _bubblesHistory.Add(bubble);
        if (bubble.BubbleType == BubbleType.Dialog && CanShow(showInWindow: true))
        {
            Views.Show<CharactersDialogController, CharacterDialogParameters>(
                Window.CharactersDialog, new CharacterDialogParameters(Branch: bubble.Dialog, OnSkipAction: windowHidden),
                blockSwitchPanel: true, forceOpen: true);
            if (Views.Get<CharactersDialogController>(Window.CharactersDialog) is { } dialog) return dialog;
        }
        if (bubble.BubbleType == BubbleType.Bubble && CanShow(showInWindow))
        {
            await Wait.Seconds(Pause);
            Views.Show(UiPanel.WorldBubbles);
            await Wait.Seconds(Pause);
            if (CanShow(showInWindow) && Panel is { CanBeInterrupted: true } panel)
            {
                panel.ChangeCanvasOrder(showInWindow ? OverWindows : 0);
                panel.ShowBubble(bubble, GetPosition(bubble));
                panel.BubbleHidden = windowHidden;
                _remark = showInWindow ? null : bubble;
                PointAt(bubble, panel).Forget();
                return panel;
            }
        }
        BubblesLogger.LogInfo($"{bubble} cannot be shown now");
        if (TutorialController.IsTutorialActive) SayLater(bubble);
        windowHidden?.Invoke();
        return null;
    }

    static Vector2 GetPosition(BubbleModel bubble) =>
        bubble.Position != Vector2.Zero ? bubble.Position
        : bubble.Arrow != null ? PositionOverArrow
        : Views.CurrentScene == Scene.WorldEventFood ? PositionInKitchen
        : UsualPosition;

    /// <summary>Shows an arrow to the subject of the bubble, until the bubble disappears.</summary>
    static async Task PointAt(BubbleModel bubble, WorldBubblesController panel)
    {
        if (bubble.Arrow is not { } pointer || await GuiElementFinder.FindGuiElement(bubble.ArrowTarget, bubble.ArrowElement, ArrowPatience) is not { } element)
            return;
        if (!panel.Exists || !panel.BubbleShowing) return;
        if (SystemController.ResourceManager.InstantiatePrefabByName<ArrowPresenter>("ArrowContainer", ResourceGroup.gui, panel.Node) is not { } arrow) return;
        pointer.targetGO = TutorialViewController.Follow(element);
        arrow.ShowArrow([pointer]);
        panel.BubbleHidden += () =>
        {
            if (arrow.Exists) arrow.HideArrow().Forget();
        };
        if (element.Components.OfType<IHaveFlare>().FirstOrDefault() is { } shining) shining.Flare.MoveOnce();
    }

    public void HideBubbles() => Views.Hide(UiPanel.WorldBubbles);

    public void GiveWay()
    {
        if (_remark is not { } interrupted || Panel is not { BubbleShowing: true } panel) return;
        panel.HideBubble();
        SayLater(interrupted);
    }

    void FollowScene(Scene scene)
    {
        bool isMeta = ViewManager.IsSceneIsMeta(scene);
        if (isMeta && ViewManager.IsSceneIsMeta(_prevScene) || !isMeta && scene != Scene.BattleRoyal) _bubblesNotif.Clear();
        _prevScene = scene;
        if (scene == Scene.Match3) _levelCount = SystemController.User.MaxCompletedMatch3Level;
        else if (isMeta) AddAction(_ => ShowNext());
    }

    /// <summary>Leaves out the remark that is still waiting, because a finished task is talked about.</summary>
    void QuestCompleted(string questId)
    {
        if (GetBubble(questId) is { Force: false } bubble) SayLater(bubble);
        else ActionSystemController.RemoveAction(Priority.Bubbles);
    }

    void SayLater(BubbleModel bubble) => AddAction(_ =>
    {
        _bubbleModel ??= bubble;
        ShowPrepared();
    });

    /// <summary>Replaces any waiting action, because only the latest occasion counts.</summary>
    static void AddAction(Action<object?> action)
    {
        ActionSystemController.RemoveAction(Priority.Bubbles);
        ActionSystemController.AddAction(Priority.Bubbles, action, blockByLimit: false);
    }

    static void ForgetAction(Scene scene) => ActionSystemController.RemoveAction(Priority.Bubbles);

    void ShowNext()
    {
        int level = SystemController.User.MaxCompletedMatch3Level;
        var ofLevel = _levelCount < level && GetBubble(level) is { } said && IsIntroduced(said) ? said : null;
        long now = ServerController.GetServerTimeInMilliseconds().ServerTime;
        _bubblesNotif.RemoveAll(waiting => waiting.Countdown != 0
            && _bubblesHistory.FindLast(shown => shown.LocaleId == waiting.BubbleModel.LocaleId) is { } last && now < last.ShownTime + waiting.Countdown);
        if (_bubblesNotif.Count == 0) _bubbleModel ??= ofLevel;
        else
        {
            if (ofLevel != null) _bubblesNotif.Add(new BubbleNotification { BubbleModel = ofLevel, Weight = LevelBubbleWeight });
            _bubbleModel = GetRandomBubble();
        }
        if (_bubbleModel is not { } bubble) return;
        StatisticController.SendActionsEvent("bubble_notification", "show", GetKey(bubble));
        ShowPrepared();
    }

    /// <summary>Higher weights are chosen more often.</summary>
    BubbleModel GetRandomBubble()
    {
        var weights = Features.Get<BubblesNotificationController>();
        var waiting = _bubblesNotif.Select(
            one => (one.BubbleModel, Weight: weights.GetCustomWeights(GetKey(one.BubbleModel)) is var custom and >= 0 ? custom : one.Weight))
            .OrderBy(static one => one.Weight).ToArray();
        float threshold = Chance.Play.NextSingle() * waiting.Sum(static one => one.Weight);
        double sum = 0;
        return waiting.First(one => (sum += one.Weight) >= threshold || one == waiting[^1]).BubbleModel;
    }

    static string GetKey(BubbleModel bubble) => bubble.StataKey != "" ? bubble.StataKey : bubble.LocaleId;

    /// <summary>Shows the chosen bubble. If a window is open or something must not be interrupted, it waits for the next occasion.</summary>
    void ShowPrepared()
    {
        if (_bubbleModel is not { } bubble || Views.IsShowingAnyWindow || Panel is { CanBeInterrupted: false }) return;
        _bubbleModel = null;
        bubbleShown?.Invoke(bubble.Id);
        if (bubble.BubbleType == BubbleType.Dialog) Views.HidePanels(instant: true);
        ShowBubble(bubble).Forget();
    }

    /// <summary>Whether the player has already met the speaking character.</summary>
    static bool IsIntroduced(BubbleModel bubble) =>
        !Configuration.Introductions.TryGetValue(bubble.PersonageId, out var quest) || SystemController.User.quests.IsQuestCompleted(quest);

    /// <summary>Whether the building that the remark is about can be seen, and is still new. Other remarks are always possible.</summary>
    static bool IsTopical(BubbleNotification notification) =>
        notification.AfterQuest == ""
        || Views.OpeningScene == Scene.World
        && SystemController.User.quests.completedQuests.TakeLast(NewBuildings).Contains(notification.AfterQuest)
        && SystemModel.Quests.QuestModel.GetQuestById(notification.AfterQuest)?.territoryId == Features.Get<TerritoriesController>().CurrentShowingTerritory;

    static bool CanShow(bool showInWindow) =>
        !Views.LoadingSceneInProgress && !Features.Get<StartLevelController>().levelLoading
        && (showInWindow || !Views.IsShowingAnyWindow && !TutorialController.IsTutorialActive);
}
