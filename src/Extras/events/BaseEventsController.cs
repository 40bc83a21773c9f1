using analytics;
using core;
using engine;
using hud;
using model.config;
using model.user;
using tutorial;
using views;
using views.resources;

namespace events;

/// <summary>Holds the running events of one family, and looks for new ones whenever the player comes to a world.</summary>
/// <param name="source">Under which scenes keep the content of the events.</param>
public abstract class BaseEventsController(ResourceSource source) : BaseController, IEventsContent, IDisposable
{
    /// <summary>By the ids of their configurations.</summary>
    public Dictionary<string, IEventController> ActiveEvents { get; } = [];

    public ResourceSource CurrentSource => source;

    protected bool IsDisposed { get; private set; }

    /// <summary>How often the player has come to a world in this run of the game.</summary>
    public int MetaSceneShowingCount { get; private set; }

    /// <summary>Begins to start what can start now.</summary>
    public abstract void UpdateEvents();

    /// <summary>Whether there is such an event, be it running or paused.</summary>
    public bool IsEventActive<T>() where T : class => GetEventController<T>() != null;

    /// <summary>The first of that class; one that runs goes before those that are paused.</summary>
    public T? GetEventController<T>() where T : class =>
        ActiveEvents.Values.Where(static controller => controller is T).OrderBy(static controller => controller.OnPause()).FirstOrDefault() as T;

    public IEventController? GetEventControllerById(string id) => ActiveEvents.GetValueOrDefault(id);
    public T? GetEventControllerById<T>(string id) where T : class => GetEventControllerById(id) as T;

    public IEnumerable<ResourceGroupSource> GetPacksForNextScene(Scene scene) =>
        [.. ActiveEvents.Values.SelectMany(controller => controller.GetPacksForNextScene(scene))];
    public IEnumerable<ResourceGroupSource> GetUnusedPacks(Scene scene) => [.. ActiveEvents.Values.SelectMany(controller => controller.GetUnusedPacks(scene))];

    /// <summary>For testers: an event begins whatever its conditions say. False when it is of another family.</summary>
    public abstract Task<bool> ForceStart(string id);

    /// <summary>For testers: a running event ends without a trace.</summary>
    public virtual void Drop(string id)
    {
        if (ActiveEvents.Remove(id, out var running)) running.Dispose();
        TellIconsChanged();
    }

    /// <summary>What the player joined while the clock ran ahead ends later than anything that the server knows.</summary>
    /// <param name="end">Server time at which it would end.</param>
    protected static bool IsTooLate(long end, IReadOnlyCollection<EventRequest> live) =>
        live.Count > 0 && end > live.Max(static found => found.startTime + found.duration) * TimeUtility.MillisecondsInSecond;

    /// <summary>For testers: all events end without a trace.</summary>
    public virtual void DropAll()
    {
        foreach (var controller in ActiveEvents.Values) controller.Dispose();
        ActiveEvents.Clear();
    }

    public virtual void Dispose()
    {
        IsDisposed = true;
        SystemController.ViewManager.SceneShowing -= OnSceneShowing;
        foreach (var controller in ActiveEvents.Values) controller.Dispose();
        ActiveEvents.Clear();
    }

    /// <summary>An event that fails is left out until the player comes to a world again.</summary>
    /// <param name="isNew">It was not running when the game was closed.</param>
    protected async Task Run(string id, IEventController controller, bool isNew)
    {
        try
        {
            await controller.CreateDataAndLoadGroups();
            if (IsDisposed) return;
            if (isNew)
            {
                StatisticController.SendActionsEvent("event", "start", id);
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

    protected void OnSceneShowing(Scene scene)
    {
        if (!ViewManager.IsSceneIsMeta(scene)) return;
        MetaSceneShowingCount++;
        UpdateEvents();
    }

    /// <summary>There is an event more or less, or one has something to show that it had not before.</summary>
    public static void TellIconsChanged() => EventAggregator.Invoke(new HudIconsChanged());

    protected void SendStartedEventStatistic() => StatisticController.SendActionsEvent("event", "list", string.Join("::", ActiveEvents.Keys));
}
