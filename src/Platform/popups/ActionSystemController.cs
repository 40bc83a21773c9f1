using analytics;
using core;
using engine;
using engine.tasks;
using model.config;

namespace popups;

/// <summary>
/// A queue for windows that open automatically. They open one at a time while the player is in the town, nothing else is open or moving, and a short
/// time has passed.
/// </summary>
public static class ActionSystemController
{
    const string EnabledPreference = "ActionsEnabled";

    /// <summary>Seconds without activity before the next window opens, and additional seconds after the game has received the focus.</summary>
    const double QuietTime = 0.4, TimeAfterFocusChange = 0.4;

    const int LimitedActionsPerScene = 2;

    static readonly CustomDebug.Logger Logger = CustomDebug.RegisterLogger("action_system_logger");
    static readonly PerGame<Queue> Running = new(static () => new Queue());

    /// <summary>Developers can switch the queue off.</summary>
    public static bool ActionsEnabled
    {
        get => Engine.Current.Preferences.GetInt(EnabledPreference, 1) == 1;
        set => Engine.Current.Preferences.Set(EnabledPreference, value ? 1 : 0);
    }

    static ISystemController System => BaseController.SystemController;
    static Queue Waiting => Running.Value;

    /// <summary>Starts to observe the game. All controllers must exist.</summary>
    public static void Init()
    {
        System.ViewManager.SceneShown += StartScene;
        System.ViewManager.WindowShowing += SetLastActivityTime;
        System.ViewManager.WindowShown += SetLastActivityTime;
        System.ViewManager.WindowFullHidden += SetLastActivityTime;
        System.ViewManager.WindowsQueueCompleted += FollowLastWindow;
        System.LoaderController.Hidden += SetLastActivityTime;
        Engine.Current.Application.FocusChanged += WaitForFocus;
        CoroutineHelper.Instance.OnLateUpdate += FollowBlockers;
        Waiting.Blockers = [.. System.Features.All<IPopupBlocker>()];
    }

    /// <summary>Clears the queue, because the player's state is about to change.</summary>
    public static void Dispose()
    {
        System.ViewManager.SceneShown -= StartScene;
        System.ViewManager.WindowShowing -= SetLastActivityTime;
        System.ViewManager.WindowShown -= SetLastActivityTime;
        System.ViewManager.WindowFullHidden -= SetLastActivityTime;
        System.ViewManager.WindowsQueueCompleted -= FollowLastWindow;
        System.LoaderController.Hidden -= SetLastActivityTime;
        Engine.Current.Application.FocusChanged -= WaitForFocus;
        CoroutineHelper.Instance.OnLateUpdate -= FollowBlockers;
        Waiting.Processing?.Cancel();
        Running.Value = new Queue();
    }

    /// <summary>Ignored if another action with the same priority is waiting.</summary>
    /// <param name="action">Opens the window. Receives <paramref name="args"/>.</param>
    /// <param name="blockByLimit">Whether only two of these may open after each change of scene, and none before the player's first return to the town.</param>
    /// <param name="canInvokeWithoutDelay">Whether it may open as soon as the last window closes.</param>
    /// <param name="isWanted">Called when it is its turn, to check whether it is still needed. Null if it always is.</param>
    public static void AddAction(
        Priority priority, Action<object?> action, object? args = null, bool blockByLimit = true, bool canInvokeWithoutDelay = false,
        Func<bool>? isWanted = null)
    {
        if (!ActionsEnabled) return;
        string method = action.Method.Name;
        Logger.LogInfo($"Add action by priority : {priority}. Action : {method}. blockByLimit : {blockByLimit}");
        if (Waiting.Actions.TryGetValue(priority, out var waiting))
        {
            Logger.LogInfo($"By priority : {priority} already added action with {(waiting.Action == action ? "the same" : "the another")} method : {method}");
            Logger.LogInfo("Action was ignored");
        }
        else
        {
            Report("add", priority);
            Waiting.Actions.Add(priority, new GameAction(priority, action, args, blockByLimit, canInvokeWithoutDelay, isWanted));
        }
        TryToProcessNextAction().Forget();
    }

    public static bool HasAction(Priority priority) => Waiting.Actions.ContainsKey(priority);

    /// <summary>For a window that was opened otherwise, or is no longer needed.</summary>
    public static void RemoveAction(Priority priority)
    {
        if (!Waiting.Actions.Remove(priority)) return;
        Logger.LogInfo($"Remove action by priority : {priority}");
        Report("remove", priority);
    }

    static async Task TryToProcessNextAction()
    {
        if (Waiting.Processing != null) return;
        var processing = Waiting.Processing = new CancellationTokenSource();
        while (Waiting.Actions.Count > 0)
        {
            await Wait.While(IsBlocked, processing.Token);
            if (GetNextAction() is { } action) ReleaseAction(action);
        }
        Waiting.Processing = null;
    }

    /// <summary>
    /// When the last window has closed, actions that need no pause run immediately. While the panels are hidden, the player is on the way to another
    /// place.
    /// </summary>
    static void FollowLastWindow()
    {
        if (System.ViewManager.ShowPanels && !ContainsBlocker() && GetNextAction() is { CanInvokeWithoutDelay: true } action) ReleaseAction(action);
    }

    static GameAction? GetNextAction()
    {
        if (!System.ViewManager.CurrentSceneIsMeta) return null;
        foreach (var outdated in Waiting.Actions.Values.Where(static action => action.IsWanted?.Invoke() == false).ToArray()) RemoveAction(outdated.Priority);
        foreach (var action in Waiting.Actions.Values)
            if (!action.BlockByLimit || Waiting.CurrentActionIndex < Waiting.ActionLimit) return action;
        return null;
    }

    static void ReleaseAction(GameAction action)
    {
        Logger.LogInfo($"Release action by priority : {action.Priority}. Call : {action.Action.Method.Name}");
        Report("release", action.Priority);
        Waiting.Actions.Remove(action.Priority);
        try
        {
            action.Action(action.Args);
        }
        catch (Exception failure)
        {
            Logger.LogError($"Action system exception! {failure}");
            return;
        }
        if (action.BlockByLimit) Waiting.CurrentActionIndex++;
        SetLastActivityTime();
    }

    static bool IsBlocked() => ContainsBlocker() || Engine.Current.Clock.UnscaledTime - Waiting.LastAnyActivityTime <= QuietTime;

    static bool ContainsBlocker() =>
        System.LoaderController.IsShowed || System.Silent || System.ViewManager.IsShowingAnyWindow
        || !Engine.Current.Application.HasFocus || System.ExternalController.SupportDesk.IsOpen
        || IsAnyFeatureBusy();

    static bool IsAnyFeatureBusy() => Array.Exists(Waiting.Blockers, static feature => feature.IsBusy);

    /// <summary>The pause starts when all blockers have finished and the player does not touch anything.</summary>
    static void FollowBlockers()
    {
        if (IsAnyFeatureBusy() || Engine.Current.Input.WentDown()) SetLastActivityTime();
    }

    static void SetLastActivityTime() => Waiting.LastAnyActivityTime = Engine.Current.Clock.UnscaledTime;
    static void SetLastActivityTime(Window window) => SetLastActivityTime();

    /// <summary>Players who return to the game need a moment before a window opens.</summary>
    static void WaitForFocus(bool hasFocus) => Waiting.LastAnyActivityTime = Engine.Current.Clock.UnscaledTime + TimeAfterFocusChange;

    /// <summary>No limited windows open during the first visit to the town.</summary>
    static void StartScene(Scene scene)
    {
        if (!System.ViewManager.WorldSceneShownOneTime) Waiting.ActionLimit = LimitedActionsPerScene;
        Waiting.CurrentActionIndex = 0;
        SetLastActivityTime();
    }

    static void Report(string step, Priority priority) => StatisticController.SendActionsEvent("action_system", step, priority.ToString());

    /// <summary>The waiting windows, and how many of them can still open before the next change of scene.</summary>
    sealed class Queue
    {
        public SortedList<Priority, GameAction> Actions { get; } = [];
        public CancellationTokenSource? Processing { get; set; }
        public IPopupBlocker[] Blockers { get; set; } = [];
        public int ActionLimit { get; set; }
        public int CurrentActionIndex { get; set; }
        public double LastAnyActivityTime { get; set; }
    }
}
