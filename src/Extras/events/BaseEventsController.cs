using analytics;
using core;
using engine;
using hud;
using level;
using model.config;
using model.user;
using tutorial;
using views;
using views.resources;

namespace events;

/// <summary>Manages the active events of one family, and looks for new ones whenever the player enters a world, or returns to it.</summary>
/// <param name="source">The owner under which the content of the events is loaded.</param>
public abstract class BaseEventsController(ResourceSource source) : BaseController, IEventsContent, IResumeAtStart, IDisposable
{
    /// <summary>By the ids of their configurations.</summary>
    public Dictionary<string, IEventController> ActiveEvents { get; } = [];

    public ResourceSource CurrentSource => source;

    /// <summary>Completes when the events that were active at the start are running again.</summary>
    public Task Resumed { get; protected set; } = Task.CompletedTask;

    protected bool IsDisposed { get; private set; }

    /// <summary>How many times the player has entered a world in this run of the game.</summary>
    public int MetaSceneShowingCount { get; private set; }

    /// <summary>Starts all events that can start now.</summary>
    public abstract void UpdateEvents();

    /// <summary>Whether such an event exists, active or paused.</summary>
    public bool IsEventActive<T>() where T : class => GetEventController<T>() != null;

    /// <summary>Returns the first event of this class. Active ones take precedence over paused ones.</summary>
    public T? GetEventController<T>() where T : class =>
        ActiveEvents.Values.Where(static controller => controller is T).OrderBy(static controller => controller.OnPause()).FirstOrDefault() as T;

    public IEventController? GetEventControllerById(string id) => ActiveEvents.GetValueOrDefault(id);
    public T? GetEventControllerById<T>(string id) where T : class => GetEventControllerById(id) as T;

    public IEnumerable<ResourceGroupSource> GetPacksForNextScene(Scene scene) =>
        [.. ActiveEvents.Values.SelectMany(controller => controller.GetPacksForNextScene(scene))];
    public IEnumerable<ResourceGroupSource> GetUnusedPacks(Scene scene) => [.. ActiveEvents.Values.SelectMany(controller => controller.GetUnusedPacks(scene))];

    /// <summary>Starts an event regardless of its conditions. Returns false if it belongs to another family. For testers.</summary>
    public abstract Task<bool> ForceStart(string id);

    /// <summary>Ends an active event and deletes its record. For testers.</summary>
    public virtual void Drop(string id)
    {
        if (ActiveEvents.Remove(id, out var running)) running.Dispose();
        TellIconsChanged();
    }

    /// <summary>Whether an event ends later than all those on the server, because the player joined it while the clock was ahead.</summary>
    /// <param name="end">Server time at which the event would end.</param>
    protected static bool IsTooLate(long end, IReadOnlyCollection<EventRequest> live) =>
        live.Count > 0 && end > live.Max(static found => found.startTime + found.duration) * TimeUtility.MillisecondsInSecond;

    /// <summary>Ends all events and deletes their records. For testers.</summary>
    public virtual void DropAll()
    {
        foreach (var controller in ActiveEvents.Values) controller.Dispose();
        ActiveEvents.Clear();
    }

    public virtual void Dispose()
    {
        IsDisposed = true;
        SystemController.ViewManager.SceneShowing -= OnSceneShowing;
        Engine.Current.Application.FocusChanged -= OnFocusChanged;
        foreach (var controller in ActiveEvents.Values) controller.Dispose();
        ActiveEvents.Clear();
    }

    /// <summary>Starts an event. If it fails, it is left out until the player enters a world again.</summary>
    /// <param name="isNew">Whether it was not active when the game was closed.</param>
    protected async Task Run(string id, IEventController controller, bool isNew)
    {
        try
        {
            await controller.CreateDataAndLoadGroups();
            if (IsDisposed) return;
            if (isNew)
            {
                StatisticController.SendActionsEvent("event", "start", id);
                // By now, the end of the last run is old news.
                SystemController.User.newEvents.Untold.RemoveAll(ended => ended.Id == id);
                EventAggregator.Invoke(new EventStartedEvent(controller.Kind));
            }
            if (ActiveEvents.Remove(id, out var replaced)) replaced.Dispose();
            ActiveEvents[id] = controller;
            controller.Init();
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"The event {id}");
            ActiveEvents.Remove(id);
            controller.Dispose();
            return;
        }
        TellIconsChanged();
    }

    /// <summary>Looks for new events when the player enters a world, and when they return to a game that was left open there.</summary>
    protected void FollowPlayer()
    {
        SystemController.ViewManager.SceneShowing += OnSceneShowing;
        Engine.Current.Application.FocusChanged += OnFocusChanged;
    }

    /// <summary>Looks for new events now if the player is in a world. Otherwise, this happens when they enter one.</summary>
    protected void UpdateInWorld()
    {
        if (!IsDisposed && SystemController.ViewManager.CurrentSceneIsMeta) UpdateEvents();
    }

    void OnSceneShowing(Scene scene)
    {
        if (!ViewManager.IsSceneIsMeta(scene)) return;
        MetaSceneShowingCount++;
        UpdateEvents();
    }

    void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus) UpdateInWorld();
    }

    /// <summary>Reports that an event has started or ended, or that its icon has changed.</summary>
    public static void TellIconsChanged() => EventAggregator.Invoke(new HudIconsChanged());

    protected void SendStartedEventStatistic() => StatisticController.SendActionsEvent("event", "list", string.Join("::", ActiveEvents.Keys));
}
