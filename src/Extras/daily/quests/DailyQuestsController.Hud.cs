using core;
using engine.tasks;
using hud;
using model.config;
using model.content;
using popups;
using views;
using world;

namespace daily.quests;

/// <summary>Shows the progress from the last level in the world, and lets characters remind the player of tasks.</summary>
partial class DailyQuestsController
{
    const string NotificationBubbleId = "DQBubble", RewardBubble = "notification_bubble_daily_quests_reward_1",
        NewQuestsBubble = "DailyQuest_notification_new_quest_2";

    /// <summary>Minutes before the same text is shown again.</summary>
    const long BubblePause = 15;

    const float WidgetRest = 0.5f;

    /// <summary>Remaining hours at which a character reminds the player, and the texts.</summary>
    static readonly (int Hours, string Character, string Emotion, string Locale, int Weight)[] TimeBubbles =
    [
        (1, "Vuz", "smile", "notification_bubble_daily_quests_time_1", 50),
        (2, "Vuz", "smile", "notification_bubble_daily_quests_time_2", 40),
        (4, "Vuvav", "idle", "notification_bubble_daily_quests_time_3", 30),
        (6, "Vuz", "smile", "notification_bubble_daily_quests_time_4", 20),
    ];

    /// <summary>Whether progress is being shown. No windows open automatically in the meantime.</summary>
    public bool DailyQuestsHudProgressShowing { get; private set; }

    bool IPopupBlocker.IsBusy => DailyQuestsHudProgressShowing;

    /// <summary>Whether there is progress that the player has not seen.</summary>
    public bool NeedsShowProgressAnimation
    {
        get;
        set
        {
            field = value;
            if (value) ActionSystemController.AddAction(Priority.DailyQuestShowProgress, _ => ShowHudWidget().Forget(), blockByLimit: false);
            else ActionSystemController.RemoveAction(Priority.DailyQuestShowProgress);
        }
    }

    static BubblesController Bubbles => Features.Get<BubblesController>();

    /// <summary>Removes waiting reminders, because the player is looking at the tasks.</summary>
    public void TakeBackBubbles()
    {
        Data.notificationBubbleShown = true;
        Bubbles.RemoveBubble(NewQuestsBubble);
        Bubbles.RemoveBubble(RewardBubble);
    }

    /// <summary>Temporarily replaces the offers by the tasks, and shows their progress. Ends when a window opens.</summary>
    async Task ShowHudWidget()
    {
        var views = SystemController.ViewManager;
        if (views.CurrentScene == Scene.Match3 || views.Get<SalesIconsContainer>(UiPanel.SalesIconsContainer) is not { } container) return;
        var widget = SystemController.ResourceManager.InstantiatePrefabByName<DailyQuestsWidgetController>(
            nameof(UiPanel.DailyQuestsWidget), ResourceGroup.expansion_29_daily_quests, container.Node);
        if (widget == null) return;
        bool isCancelled = false;
        DailyQuestsHudProgressShowing = true;
        views.WindowShowing += Cancel;
        try
        {
            NeedsShowProgressAnimation = false;
            await container.SwitchPanel(widget);
            if (IsOver()) return;
            await widget.GetMtSequence().Done;
            await Wait.Seconds(WidgetRest);
        }
        finally
        {
            views.WindowShowing -= Cancel;
            if (container.UiActive()) await container.SwitchPanelToDefault();
            DailyQuestsHudProgressShowing = false;
            if (widget.Exists) widget.Node.Destroy();
        }

        void Cancel(Window window) => isCancelled = true;
        bool IsOver() => isCancelled || !container.Exists;
    }

    void OnSceneShowing(Scene scene)
    {
        if (ViewManager.IsSceneIsMeta(scene) && CheckCondition()) Bubbles.AddNotificationBubble(GetBubbles());
        OpenState.OnOpenScene();
    }

    void OnBubbleShown(string id) => Data.notificationBubbleShown |= id == NotificationBubbleId;

    IEnumerable<BubbleNotification> GetBubbles()
    {
        if (!Data.notificationBubbleShown)
            yield return DailyQuestBubblesFactory.CreateBubble("Vuz", "smile", "DailyQuest_tutor_icon", 100, NotificationBubbleId);
        if (IsCompleted()) yield break;
        long left = GetRemainingTime();
        // If the time is already over, new tasks are about to appear.
        foreach (var (hours, character, emotion, locale, weight) in TimeBubbles)
        {
            if (left < 0 || left >= hours * TimeUtility.MillisecondsInHour) continue;
            yield return Remind(character, emotion, locale, weight);
            break;
        }
        if (Data.quests.Exists(static quest => quest.HasReward))
            yield return Remind("Vuvav", "idle", RewardBubble, 30);

        static BubbleNotification Remind(string character, string emotion, string locale, int weight) =>
            DailyQuestBubblesFactory.CreateBubble(character, emotion, locale, weight, type: BubbleNotificationType.MetaWaiting, countdown: BubblePause);
    }

    /// <summary>Announces the tasks of a new day.</summary>
    static void CheckNotifyBubbles()
    {
        if (!Bubbles.CheckBubbleShown(NewQuestsBubble))
            Bubbles.AddNotificationBubble([DailyQuestBubblesFactory.CreateBubble("Vuvav", "idle", NewQuestsBubble, 100)]);
    }
}
