using core;
using engine.tasks;
using hud;
using model.config;
using model.events;
using popups;
using views;

namespace events;

/// <summary>
/// Announces upcoming features, with an icon at the feature's later position and once with a window. The pictures are downloaded a few levels
/// earlier, and released when the feature is unlocked.
/// </summary>
public sealed class LocalEventsAnnounceController : BaseController, IHaveHudIcons, IPromiseFeatures, IDisposable
{
    const string Holder = "announce";
    const int PreloadLevels = 5;

    readonly HashSet<Window> _alreadyShowedWindow = [];

    public LocalEventsAnnounceController()
    {
        if (!VersionUtility.IsMetaOffVersion() && Model.isAvailable) SystemController.ViewManager.SceneShowing += OnSceneShowing;
    }

    static LocalEventsAnnounceModel Model => SystemModel.LocalEventsAnnounceModel;
    static int Level => SystemController.User.MaxCompletedMatch3Level;

    public ShowButton GetPromise(AnnounceEntity entity) =>
        Find(promise => promise.entityType == entity) is { } promise ? new ShowButton(true, promise.iconName, promise.resourceGroup, promise) : default;

    /// <summary>Returns the current announcement of this type, or null.</summary>
    public static BaseLocalEventAnnounceModel? GetIconNameByType(LocalEventType type) => Find(promise => promise.eventType == type);

    /// <summary>Returns the announcements. Features with their own button announce themselves there.</summary>
    public IEnumerable<HudIcon> GetHudIcons() => Model.isAvailable
        ? Model.events.Where(IsDue).Select(static promise => new HudIcon(
            promise.eventType == LocalEventType.None ? promise.entityType.ToString() : promise.eventType.ToString(),
            promise.iconName, promise.resourceGroup, promise))
        : [];

    public void Dispose() => SystemController.ViewManager.SceneShowing -= OnSceneShowing;

    static BaseLocalEventAnnounceModel? Find(Predicate<BaseLocalEventAnnounceModel> isRight) =>
        Model.isAvailable && Model.events.Find(isRight) is { } promise && IsDue(promise) ? promise : null;

    static bool IsDue(BaseLocalEventAnnounceModel promise) => promise.availableAtLevel <= Level && Level < promise.availableToLevel
        && SystemController.ExpansionController.IsPackDownloaded(promise.resourceGroup);

    void OnSceneShowing(Scene scene) => FollowLevel().Forget();

    async Task FollowLevel()
    {
        var (resources, shown) = (SystemController.ResourceManager, SystemController.User.announceData.resources);
        foreach (var promise in Model.events)
        {
            bool isOver = Level >= promise.availableToLevel;
            if (!isOver && Level >= promise.availableAtLevel - PreloadLevels)
                await resources.LoadGroup(promise.resourceGroup, ResourceSource.EventsAnnounce, Holder).LoadingTask;
            if (promise.announceWindow != Window.Empty && Level == promise.levelToShowAnnounceWindow && _alreadyShowedWindow.Add(promise.announceWindow))
                ActionSystemController.AddAction(Priority.AnnounceShowWin, _ => Open(promise.announceWindow, promise), canInvokeWithoutDelay: true);
            if (!IsDue(promise)) shown.Remove(promise.resourceGroup);
            else shown.AddIfNotContains(promise.resourceGroup);
            if (isOver) resources.ReleaseGroup(promise.resourceGroup, ResourceSource.EventsAnnounce, Holder);
        }
    }

    public static void Open(Window window, BaseLocalEventAnnounceModel promise) => 
        SystemController.ViewManager.Show<BaseUIController<BaseLocalEventAnnounceModel>, BaseLocalEventAnnounceModel>(window, promise);
}
