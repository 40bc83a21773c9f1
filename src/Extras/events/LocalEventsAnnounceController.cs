using core;
using engine.tasks;
using hud;
using level.prelose;
using model.config;
using model.events;
using popups;
using views;

namespace events;

/// <summary>
/// Announces upcoming features, with an icon at the feature's later position and once with a window. The pictures are downloaded a few levels
/// earlier, and released when the feature is unlocked.
/// </summary>
public sealed class LocalEventsAnnounceController : BaseController, IHaveHudIcons, IAnnounceFeatures, IDisposable
{
    /// <summary>The owner under which the pictures are loaded.</summary>
    internal const string Holder = "announce";

    /// <summary>Number of levels before an announcement at which its pictures are loaded.</summary>
    internal const int PreloadLevels = 5;

    readonly HashSet<Window> _alreadyShowedWindow = [];

    public LocalEventsAnnounceController()
    {
        if (!VersionUtility.IsMetaOffVersion() && Model.isAvailable) SystemController.ViewManager.SceneShowing += OnSceneShowing;
    }

    static LocalEventsAnnounceModel Model => SystemModel.LocalEventsAnnounceModel;
    static int Level => SystemController.User.MaxCompletedMatch3Level;

    public ShowButton GetAnnouncement(AnnounceEntity entity) =>
        Find(feature => feature.entityType == entity) is { } feature ? new ShowButton(true, feature.iconName, feature.resourceGroup, feature) : default;

    /// <summary>Returns the current announcement of this type, or null.</summary>
    public static BaseLocalEventAnnounceModel? GetIconNameByType(LocalEventType type) => Find(feature => feature.eventType == type);

    /// <summary>Returns the announcements, but none to a player who is out of moves. Features with their own button announce themselves there.</summary>
    public IEnumerable<HudIcon> GetHudIcons() => Model.isAvailable && !PreloseController.IsShown
        ? Model.events.Where(IsDue).Select(static feature => new HudIcon(
            feature.eventType == LocalEventType.None ? feature.entityType.ToString() : feature.eventType.ToString(),
            feature.iconName, feature.resourceGroup, feature))
        : [];

    public void Dispose() => SystemController.ViewManager.SceneShowing -= OnSceneShowing;

    public static void Open(Window window, BaseLocalEventAnnounceModel feature) =>
        SystemController.ViewManager.Show<BaseUIController<BaseLocalEventAnnounceModel>, BaseLocalEventAnnounceModel>(window, feature);

    static BaseLocalEventAnnounceModel? Find(Predicate<BaseLocalEventAnnounceModel> isRight) =>
        Model.isAvailable && Model.events.Find(isRight) is { } feature && IsDue(feature) ? feature : null;

    static bool IsDue(BaseLocalEventAnnounceModel feature) => feature.availableAtLevel <= Level && Level < feature.availableToLevel
        && SystemController.ExpansionController.IsPackDownloaded(feature.resourceGroup);

    void OnSceneShowing(Scene scene) => FollowLevel().Forget();

    async Task FollowLevel()
    {
        var (resources, shown) = (SystemController.ResourceManager, SystemController.User.announceData.resources);
        foreach (var feature in Model.events)
        {
            bool isOver = Level >= feature.availableToLevel;
            if (!isOver && Level >= feature.availableAtLevel - PreloadLevels)
                await resources.LoadGroup(feature.resourceGroup, ResourceSource.EventsAnnounce, Holder).LoadingTask;
            if (feature.announceWindow != Window.Empty && Level == feature.levelToShowAnnounceWindow && _alreadyShowedWindow.Add(feature.announceWindow))
                ActionSystemController.AddAction(Priority.AnnounceShowWin, _ => Open(feature.announceWindow, feature), canInvokeWithoutDelay: true);
            if (!IsDue(feature)) shown.Remove(feature.resourceGroup);
            else shown.AddIfNotContains(feature.resourceGroup);
            if (isOver) resources.ReleaseGroup(feature.resourceGroup, ResourceSource.EventsAnnounce, Holder);
        }
    }
}
