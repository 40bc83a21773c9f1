using core;
using engine.tasks;
using hud;
using level;
using level.prelose;
using model.config;
using model.content;
using model.user;
using popups;
using views.resources;

namespace events;

/// <summary>
/// The base class of all events, whether timed by the game or the server. Follows frames, levels, lives and scenes, provides an icon, and keeps the
/// content loaded while the event is active.
/// </summary>
public abstract class BaseEventController : BaseController, IGlobalUpdatable, IEventController, IHaveIconDisplayRewards, IHaveHudIcons, IFollowWin
{
    /// <summary>The player for whom the event was created. After a restart of the game, SystemController has another one.</summary>
    readonly UserData _user = SystemController.User;

    readonly PreloseController _prelose = Features.Get<PreloseController>();

    /// <summary>Whether the event is completely over for the player, so that its windows must close.</summary>
    public bool HasGone { get; private set; }

    public bool HasUnseenRewards { get; protected set; }
    public int CurrentRewards { get; protected set; }
    public int SeenRewards { get; protected set; }

    /// <summary>Whether a win that came in time is being celebrated, or is caught up on at the start. The event only ends afterwards.</summary>
    protected bool IsWinCelebrated { get; set; }

    protected EventConditions? Conditions { get; set; }
    protected EventPacks? EventPacks { get; set; }

    /// <summary>Whether nothing can be won any more, although a prize may still be waiting.</summary>
    public bool IsOver => HasGone || IsTimeOver();

    /// <summary>The owner under which the content is loaded.</summary>
    protected abstract ResourceSource CurrentSource { get; }

    public abstract Task CreateDataAndLoadGroups();

    public abstract void Init();
    public abstract bool OnPause();
    public abstract string GetEventId();
    public abstract string Kind { get; }
    public abstract void SkipToEnd();
    public virtual void BeginCelebration() { }

    public virtual void Dispose()
    {
        HasGone = true;
        DeActivateListeners();
    }

    public void GlobalUpdate() => Tick();

    /// <summary>Called when the player has seen what was collected.</summary>
    public void SetRewardsSeen() => (SeenRewards, HasUnseenRewards) = (CurrentRewards, false);

    public IEnumerable<ResourceGroupSource> GetPacksForNextScene(Scene scene) => GetPacks(IsNeeded(scene));
    public IEnumerable<ResourceGroupSource> GetUnusedPacks(Scene scene) => GetPacks(!IsNeeded(scene));

    /// <summary>Returns the icons of the event; none while it is paused.</summary>
    public IEnumerable<HudIcon> GetHudIcons() => !OnPause() && CreateHudIcon() is { View: not "" } icon ? [icon] : [];

    protected virtual HudIcon? CreateHudIcon() => null;

    /// <summary>Whether the scene needs the event's content in memory.</summary>
    protected virtual bool IsNeeded(Scene scene) => scene != Scene.Match3 || EventPacks is { ActiveInMatch3: true };

    protected virtual bool IsTimeOver() => false;

    /// <summary>Queues a window that invites the player to the event. It does not open if the event is over by then.</summary>
    protected void Invite(Priority priority, Action<object?> open, bool blockByLimit = true) =>
        ActionSystemController.AddAction(priority, open, blockByLimit: blockByLimit, canInvokeWithoutDelay: true, isWanted: () => !IsOver);

    /// <summary>Ends the event in the player's record.</summary>
    protected abstract void ResetRecord();

    /// <summary>Called in every frame until the time is up.</summary>
    protected virtual void Tick() { }

    /// <summary>Called in every frame while the event is active.</summary>
    protected virtual void Update() { }

    /// <summary>Called after the updates of every frame, until the time is up.</summary>
    protected virtual void OnLateUpdate() { }

    protected void StopUpdates()
    {
        CoroutineHelper.Instance.RemoveFromGlobalUpdate(this);
        CoroutineHelper.Instance.OnLateUpdate -= OnLateUpdate;
    }

    protected virtual void OnLevelCompleted(int oldValue, int newValue) { }
    protected virtual void OnLevelAttemptsChanged(int value) { }

    /// <summary>Called when the player has lost a level that costs lives or energy.</summary>
    protected virtual void OnLevelLost() { }

    protected virtual void SceneShowing(Scene scene)
    {
        IsWinCelebrated = false;
        if (!SystemController.ViewManager.WorldSceneShownOneTime) SetRewardsSeen();
    }

    protected virtual void SceneShown(Scene scene) { }

    protected void SaveData() => SystemController.UserController.SaveUserData().Forget();

    /// <param name="id">Id of the event, under which its content is loaded.</param>
    protected async Task LoadGroups(string id)
    {
        if (EventPacks == null) return;
        var loading = SystemController.ResourceManager.LoadGroups(EventPacks.InMemoryPacks, CurrentSource, id);
        await loading.LoadingTask;
        if (!loading.IsLoaded) throw new InvalidDataException($"The content of the event {id} cannot be loaded");
    }

    protected void ActivateListeners()
    {
        CoroutineHelper.Instance.AddToGlobalUpdate(this);
        CoroutineHelper.Instance.OnLateUpdate += OnLateUpdate;
        _user.gameData!.MaxCompletedMatch3LevelChanged += OnLevelCompleted;
        _user.gameData.LevelAttemptsChanged += OnLevelAttemptsChanged;
        _prelose.LevelLost += OnLevelLost;
        SystemController.ViewManager.SceneShown += SceneShown;
        SystemController.ViewManager.SceneShowing += SceneShowing;
    }

    protected void DeActivateListeners()
    {
        CoroutineHelper.Instance.RemoveFromGlobalUpdate(this);
        CoroutineHelper.Instance.OnLateUpdate -= OnLateUpdate;
        _user.gameData!.MaxCompletedMatch3LevelChanged -= OnLevelCompleted;
        _user.gameData.LevelAttemptsChanged -= OnLevelAttemptsChanged;
        _prelose.LevelLost -= OnLevelLost;
        SystemController.ViewManager.SceneShown -= SceneShown;
        SystemController.ViewManager.SceneShowing -= SceneShowing;
    }

    /// <summary>Ends the event, and starts the waiting time before the next one.</summary>
    protected void CompleteEvent(string id)
    {
        HasGone = true;
        DeActivateListeners();
        ResetRecord();
        if (EventPacks != null) SystemController.ResourceManager.ReleaseGroups(EventPacks.ReleaseOnCompletePacks, CurrentSource, id);
        SaveData();
    }

    IEnumerable<ResourceGroupSource> GetPacks(bool areWanted) =>
        areWanted && EventPacks != null ? EventPacks.InMemoryPacks.Select(group => new ResourceGroupSource(group, GetEventId())) : [];
}
