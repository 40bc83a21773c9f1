using core;
using engine.tasks;
using hud;
using level.prelose;
using model.config;
using model.content;
using model.user;
using popups;
using views.resources;

namespace events;

/// <summary>
/// What all events do, whoever times them: they follow frames, levels, lives and scenes, have an icon, and hold content while they run.
/// </summary>
public abstract class BaseEventController : BaseController, IGlobalUpdatable, IEventController, IHaveIconDisplayRewards, IHaveHudIcons
{
    /// <summary>The game whose player is followed: after a restart it is another one.</summary>
    readonly UserData _user = SystemController.User;

    readonly PreloseController _prelose = Features.Get<PreloseController>();

    /// <summary>The run is behind the player: nothing is left to see or to take, and the windows about it close.</summary>
    public bool HasGone { get; private set; }

    public bool HasUnseenRewards { get; protected set; }
    public int CurrentRewards { get; protected set; }
    public int SeenRewards { get; protected set; }

    protected EventConditions? Conditions { get; set; }
    protected EventPacks? EventPacks { get; set; }

    /// <summary>Nothing can be won here any more, though a prize may still be waiting.</summary>
    public bool IsOver => HasGone || IsTimeOver();

    /// <summary>Under which the content is held.</summary>
    protected abstract ResourceSource CurrentSource { get; }

    public abstract Task CreateDataAndLoadGroups();

    public abstract void Init();
    public abstract bool OnPause();
    public abstract string GetEventId();
    public abstract string Kind { get; }
    public abstract void SkipToEnd();

    public virtual void Dispose()
    {
        HasGone = true;
        DeActivateListeners();
    }

    public void GlobalUpdate() => Tick();

    /// <summary>The player has looked at what was collected.</summary>
    public void SetRewardsSeen() => (SeenRewards, HasUnseenRewards) = (CurrentRewards, false);

    public IEnumerable<ResourceGroupSource> GetPacksForNextScene(Scene scene) => GetPacks(IsNeeded(scene));
    public IEnumerable<ResourceGroupSource> GetUnusedPacks(Scene scene) => GetPacks(!IsNeeded(scene));

    /// <summary>The icons of the event; none while it is on pause.</summary>
    public IEnumerable<HudIcon> GetHudIcons() => !OnPause() && CreateHudIcon() is { View: not "" } icon ? [icon] : [];

    protected virtual HudIcon? CreateHudIcon() => null;

    /// <summary>The scene keeps the content of the event in memory.</summary>
    protected virtual bool IsNeeded(Scene scene) => scene != Scene.Match3 || EventPacks is { ActiveInMatch3: true };

    protected virtual bool IsTimeOver() => false;

    /// <summary>Has a window wait for its turn that calls the player to take part. It stays away if the event is over by then.</summary>
    protected void Invite(Priority priority, Action<object?> open, bool blockByLimit = true) =>
        ActionSystemController.AddAction(priority, open, blockByLimit: blockByLimit, canInvokeWithoutDelay: true, isWanted: () => !IsOver);

    /// <summary>Ends the run in the player's record.</summary>
    protected abstract void ResetRecord();

    /// <summary>Every frame, until the time is up.</summary>
    protected virtual void Tick() { }

    /// <summary>Every frame in which the event runs.</summary>
    protected virtual void Update() { }

    /// <summary>After the updates of every frame, until the time is up.</summary>
    protected virtual void OnLateUpdate() { }

    protected virtual void TimesUp()
    {
        CoroutineHelper.Instance.RemoveFromGlobalUpdate(this);
        CoroutineHelper.Instance.OnLateUpdate -= OnLateUpdate;
    }

    protected virtual void OnLevelCompleted(int oldValue, int newValue) { }
    protected virtual void OnLevelAttemptsChanged(int value) { }

    /// <summary>The player has lost a level that costs lives or energy.</summary>
    protected virtual void OnLevelLost() { }

    protected virtual void SceneShowing(Scene scene)
    {
        if (!SystemController.ViewManager.WorldSceneShownOneTime) SetRewardsSeen();
    }

    protected virtual void SceneShown(Scene scene) { }

    protected void SaveData() => SystemController.UserController.SaveUserData(sendServer: true, addDelay: true).Forget();

    /// <param name="id">Of the event, under which its content is held.</param>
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

    /// <summary>Ends the run; the wait for the next one begins.</summary>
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
