using analytics;
using core;
using engine;
using engine.tasks;
using model.config;
using views;

namespace popups;

/// <summary>
/// Has the windows that open by themselves wait for their turn: features put them here instead of showing them. One at a time
/// opens while the player is in the world, nothing else is open or moving, and a moment has passed since anything was.
/// </summary>
public static class ActionSystemController
{
    const string EnabledPreference = "ActionsEnabled";

    /// <summary>Seconds of quiet before the next window opens by itself, and so much more after the game has got the focus.</summary>
    const double QuietTime = 0.4, TimeAfterFocusChange = 0.4;

    const int LimitedActionsPerScene = 2;

    static readonly CustomDebug.Logger Logger = CustomDebug.RegisterLogger("action_system_logger");
    static readonly SortedList<Priority, GameAction> Actions = [];
    static CancellationTokenSource? _processing;
    static IPopupBlocker[] _blockers = [];
    static int _actionLimit, _currentActionIndex;
    static double _lastAnyActivityTime;

    /// <summary>Developers can switch off whatever opens by itself.</summary>
    public static bool ActionsEnabled
    {
        get => Engine.Current.Preferences.GetInt(EnabledPreference, 1) == 1;
        set => Engine.Current.Preferences.Set(EnabledPreference, value ? 1 : 0);
    }

    static ISystemController System => BaseController.SystemController;

    /// <summary>Begins to watch a game whose controllers exist.</summary>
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
        _blockers = [.. System.Features.All<IPopupBlocker>()];
    }

    /// <summary>Forgets what waits: the player's state is about to change.</summary>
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
        _blockers = [];
        _processing?.Cancel();
        _processing = null;
        Actions.Clear();
        (_actionLimit, _currentActionIndex, _lastAnyActivityTime) = (0, 0, 0);
    }

    /// <summary>Ignored while another action waits in the same place.</summary>
    /// <param name="action">Opens the window, and is given <paramref name="args"/>.</param>
    /// <param name="blockByLimit">Few of these come after each change of scene, and none before the player has been back to the world.</param>
    /// <param name="canInvokeWithoutDelay">Comes at once when the last window goes.</param>
    /// <param name="isWanted">Asked when its turn has come; without, it opens in any case.</param>
    public static void AddAction(
        Priority priority, Action<object?> action, object? args = null, bool blockByLimit = true, bool canInvokeWithoutDelay = false,
        Func<bool>? isWanted = null)
    {
        if (!ActionsEnabled) return;
        string method = action.Method.Name;
        Logger.LogInfo($"Add action by priority : {priority}. Action : {method}. blockByLimit : {blockByLimit}");
        if (Actions.TryGetValue(priority, out var waiting))
        {
            Logger.LogInfo($"By priority : {priority} already added action with {(waiting.Action == action ? "the same" : "the another")} method : {method}");
            Logger.LogInfo("Action was ignored");
        }
        else
        {
            Report("add", priority);
            Actions.Add(priority, new GameAction(priority, action, args, blockByLimit, canInvokeWithoutDelay, isWanted));
        }
        TryToProcessNextAction().Forget();
    }

    public static bool HasAction(Priority priority) => Actions.ContainsKey(priority);

    /// <summary>For a window that was opened otherwise, or need not open any more.</summary>
    public static void RemoveAction(Priority priority)
    {
        if (!Actions.Remove(priority)) return;
        Logger.LogInfo($"Remove action by priority : {priority}");
        Report("remove", priority);
    }

    static async Task TryToProcessNextAction()
    {
        if (_processing != null) return;
        var processing = _processing = new CancellationTokenSource();
        while (Actions.Count > 0)
        {
            await Wait.While(IsBlocked, processing.Token);
            if (GetNextAction() is { } action) ReleaseAction(action);
        }
        _processing = null;
    }

    /// <summary>
    /// The last window has gone: who need not wait for a quiet moment comes now. While the panels are kept away, the player is on his way elsewhere.
    /// </summary>
    static void FollowLastWindow()
    {
        if (System.ViewManager.ShowPanels && !ContainsBlocker() && GetNextAction() is { CanInvokeWithoutDelay: true } action) ReleaseAction(action);
    }

    static GameAction? GetNextAction()
    {
        if (!System.ViewManager.CurrentSceneIsMeta) return null;
        foreach (var outdated in Actions.Values.Where(static action => action.IsWanted?.Invoke() == false).ToArray()) RemoveAction(outdated.Priority);
        foreach (var action in Actions.Values)
            if (!action.BlockByLimit || _currentActionIndex < (IsOffer(action) ? Math.Min(_actionLimit, 1) : _actionLimit)) return action;
        return null;
    }

    static void ReleaseAction(GameAction action)
    {
        Logger.LogInfo($"Release action by priority : {action.Priority}. Call : {action.Action.Method.Name}");
        Report("release", action.Priority);
        Actions.Remove(action.Priority);
        try
        {
            action.Action(action.Args);
        }
        catch (Exception failure)
        {
            Logger.LogError($"Action system exception! {failure}");
            return;
        }
        // What the player is owed comes in any case, but then there is no room for what he has not asked for. An offer shares its place with nothing.
        if (!action.BlockByLimit && System.ViewManager.IsShowingAnyWindow || IsOffer(action)) LeaveNoRoom();
        else if (action.BlockByLimit) _currentActionIndex++;
        SetLastActivityTime();
    }

    /// <summary>Something that the player would have to pay for.</summary>
    static bool IsOffer(GameAction action) => action.Priority is >= Priority.OneProductSaleWindow and <= Priority.InfinityOfferSaleWindow;

    /// <summary>No invitation comes any more before the next change of scene.</summary>
    static void LeaveNoRoom() => _currentActionIndex = Math.Max(_currentActionIndex, LimitedActionsPerScene);

    static bool IsBlocked() => ContainsBlocker() || Engine.Current.Clock.UnscaledTime - _lastAnyActivityTime <= QuietTime;

    static bool ContainsBlocker() =>
        System.LoaderController.IsShowed || System.Silent || System.ViewManager.IsShowingAnyWindow
        || !Engine.Current.Application.HasFocus || System.ExternalController.SupportDesk.IsOpen
        || IsAnyFeatureBusy();

    static bool IsAnyFeatureBusy() => Array.Exists(_blockers, static feature => feature.IsBusy);

    /// <summary>The quiet time begins when the last of them is done, and the player's hand rests.</summary>
    static void FollowBlockers()
    {
        if (IsAnyFeatureBusy() || Engine.Current.Input.WentDown()) SetLastActivityTime();
        if (Array.Exists(_blockers, static feature => feature.LeavesNoRoom)) LeaveNoRoom();
    }

    static void SetLastActivityTime() => _lastAnyActivityTime = Engine.Current.Clock.UnscaledTime;
    static void SetLastActivityTime(Window window) => SetLastActivityTime();

    /// <summary>A player who comes back to the game finds his way into it first.</summary>
    static void WaitForFocus(bool hasFocus) => _lastAnyActivityTime = Engine.Current.Clock.UnscaledTime + TimeAfterFocusChange;

    /// <summary>The first time in the world belongs to the player, and the place of a story to the story: the town's invitations wait there.</summary>
    static void StartScene(Scene scene)
    {
        if (!System.ViewManager.WorldSceneShownOneTime) _actionLimit = LimitedActionsPerScene;
        _currentActionIndex = ViewManager.IsSceneIsEvent(scene) ? LimitedActionsPerScene : 0;
        SetLastActivityTime();
    }

    static void Report(string step, Priority priority) => StatisticController.SendActionsEvent("action_system", step, priority.ToString());
}
