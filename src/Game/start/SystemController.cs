/*
 * Builds the long-lived controllers and hands them out through one object, which the constructor
 * publishes in static members. What depends on the player comes later: ChooseVariants needs User
 * and the A/B test model, UpdateEventsModel needs the segmentation and file names made by
 * ChooseVariants, and CreateControllers makes the GameController. Until those steps have run, the
 * properties initialised with null! hold null despite their types. Start runs StartUp and then
 * listens for clock corrections, which PutMomentsRight passes on to the saved state.
 */
using analytics;
using cheats;
using collectibles;
using content;
using core;
using core.validation;
using daily.bonus;
using engine;
using engine.content;
using engine.tasks;
using events;
using level;
using levelcap;
using minigames;
using model.config;
using model.content;
using model.user;
using popups;
using server;
using services.external;
using services.segments;
using services.store;
using shop;
using sound;
using support;
using views;
using views.loader;
using views.resources;
using world.territories;

namespace start;

/// <summary>Owns all controllers, the configuration and the player's state.</summary>
public sealed class SystemController : ISystemController
{
    /// <summary>Preference that distinguishes the first run of an installation from all others.</summary>
    const string EnterPoint = "enterPoint";

    readonly BootScene _boot;

    public SystemController(BootScene boot, IContentCatalogue content)
    {
        _boot = boot;
        // Both static references are set before the body creates any controller, so constructors
        // called below can already reach this object. The property initialisers, such as those of
        // ExternalController and BankController, have run before this point and cannot rely on it.
        BaseController.SystemController = this;
        UserGameData.System = this;
        ReadTestLevel();
        if (content.HasGroup(nameof(ResourceGroup.cheat))) CheatCanvasController.Prepare();
        UserController.DEPRECATE_SAVE_USER = VersionUtility.IsMetaOffVersion();
        ServerController = new ServerController();
        SoftUpdateController = new SoftUpdateController();
        // Takes the SoftUpdateController, so that one has to be created first.
        ResourceManager = new ResourceManager(content, SoftUpdateController, CoroutineHelper.Instance);
        LocaleController = new LocaleController();
        ExpansionController = new ExpansionController(content, ExpansionLoaders);
        ViewManager = new ViewManager(boot, new ViewConfig());
        CoroutineHelper.Instance.AddToGlobalUpdate(ViewManager);
        CameraManager = new CameraManager(boot.WorldCamera);
        LoaderController = new LoaderController(boot.LoaderCanvas.Node);
        _ = new EscapeKey();
        SoundManager.Init(content);
        ReportFirstRun();
    }

    public SystemModel SystemModel { get; internal set; } = new();
    public UserData User { get; set; } = null!;
    public GameController GameController { get; private set; } = null!;
    public IFeatures Features => GameController;
    /// <summary>
    /// Null until CreateControllers has made the GameController; the exclamation mark only silences
    /// the compiler, so early callers must check.
    /// </summary>
    public UserController UserController => GameController?.UserController!;
    public ServerController ServerController { get; }
    public ExternalController ExternalController { get; } = new(new HelpDesk());
    public BankController BankController { get; } = new(new TestStore(TestPaymentController.Ask));
    public ViewManager ViewManager { get; }
    public IResourceManager ResourceManager { get; }
    public CameraManager CameraManager { get; }
    public LoaderController LoaderController { get; }
    public ABTestController ABTestController { get; private set; } = null!;
    public SoftUpdateController SoftUpdateController { get; }
    public IExpansionController ExpansionController { get; set; }
    public SegmentationController SegmentationController { get; private set; } = null!;
    public FileNameFinder FileNameFinderController { get; private set; } = null!;
    public LocaleController LocaleController { get; }
    public StateConflictController StateConflictController { get; } = new();
    public StateValidController StateValidator { get; } = new();
    public PipeReadController EditorLink { get; } = new();
    public bool Silent { get; set; } = true;
    public IRewardFeatures Rewards { get; } = new RewardFeatures();
    public bool IsMetaOff => VersionUtility.IsMetaOffVersion();

    static IExpansionsLoader[] ExpansionLoaders =>
    [
        new LevelsExpansionsController(), new LocationsExpansionsController(), new LocalEventsExpansionsController(), new CollectiblesExpansionsController(),
        new LevelCapExpansionsController(), new ServerEventsExpansionsController(), new ServerEventsAdExpansionsController(),
        new MiniGamesExpansionsController(), new LocalEventsAnnounceExpansionsController(), new DailyBonusExpansionsController(),
    ];

    /// <summary>
    /// Made anew at each access, so it takes the current FileNameFinderController, which
    /// ChooseVariants replaces. Use it only after ChooseVariants.
    /// </summary>
    ConfigurationPatches Patches => new(ResourceManager, FileNameFinderController);

    public int GetSegmentIndex(SegmentationEntityType type) => SegmentationController.GetSegmentIndex(type);
    public void SetMusicState(bool isOn) => SoundManager.SetMusicState(isOn);
    public void SetSfxState(bool isOn) => SoundManager.SetSfxState(isOn);
    public void DeletePreference(string key) => Engine.Current.Preferences.Delete(key);

    /// <summary>Opens the first scene.</summary>
    public async Task Start()
    {
        // The connection is not awaited, so the start goes on while it is being made.
        if (Engine.Current.Application.Arguments.Contains("-editor")) EditorLink.ConnectToTcpServer().Forget();
        CheatCanvasController.ListenToScripts();
        await new StartUp(this, _boot).Run();
        // Subscribed only after StartUp has finished, because the handler uses User and
        // GameController. Restart does not pass here, so the handler is not added a second time.
        ServerController.ClockPutRight += PutMomentsRight;
        if (Engine.Current.Application.Arguments.Contains(InGameStats.Option))
            ResourceManager.InstantiatePrefabByName<InGameStats>(nameof(InGameStats), ResourceGroup.gui, _boot.LoaderCanvas.Node);
        CheatCanvasController.Create(_boot.LoaderCanvas.Node);
        await EditorLink.SendComplete();
    }

    public Task Restart(UserData user) => new StartUp(this, _boot).Restart(user);

    public void UpdateDailyQuestsModelModel() => Patches.UpdateDailyQuests(SystemModel.DailyQuestsModel);
    public void UpdateLocalEventsModel(LocalEventType type) => Patches.UpdateLocalEvents(SystemModel.EventsModel, type);

    public void Dispose()
    {
        // The null checks below let this run even if the start ended before ChooseVariants or
        // CreateControllers.
        ActionSystemController.Dispose();
        GameController?.Dispose();
        SegmentationController?.Dispose();
        ServerController.Dispose();
    }

    /// <summary>Chooses the player's variants of the configuration.</summary>
    internal void ChooseVariants()
    {
        // The finder is built from the two objects before it, so the order matters. Each call
        // replaces all three, and references kept from an earlier call are then out of date.
        ABTestController = new ABTestController(User.statisticData.userId, SystemModel.ABTestModel);
        SegmentationController = new SegmentationController();
        FileNameFinderController = new FileNameFinder(ABTestController, SegmentationController);
    }

    /// <summary>Applies the player's variants to all events.</summary>
    internal void UpdateEventsModel()
    {
        UpdateLocalEventsModel(LocalEventType.None);
        Patches.UpdateServerEvents(SystemModel.ServerEventsModel);
        SegmentationController.UpdateServerEventsModel();
    }

    internal void CreateControllers()
    {
        StatisticController.SendCapabilities();
        ExternalController.Init();
        CollectiblesRewardsFilterUtils.FilterRewards(this);
        // Assigned before its Init is called, so code that runs during Init can find it through
        // this object. FilterRewards, above, runs before this new instance exists.
        GameController = new GameController(BankController);
        ActionSystemController.Init();
        GameController.Init();
    }

    /// <summary>Corrects times that were saved while the clock was ahead.</summary>
    void PutMomentsRight()
    {
        // Without the meta game, the stored times are left as they are.
        if (IsMetaOff) return;
        ServerController.GlobalUpdate();
        new StoredMoments(User, SystemModel).PutRight();
        // StoredMoments puts the season's end back to its old value after its general search, so
        // that end is handled here, separately. UpdateEvents comes last and therefore works with
        // corrected times.
        GameController.BattlePassController.PutEndRight();
        if (ViewManager.CurrentSceneIsMeta) GameController.ServerEventsController.UpdateEvents();
    }

    static void ReadTestLevel()
    {
        // The value is the argument after the switch, in any letter case. With "-testlevel 12" the
        // count is 2, so index 0 is examined and "12" is stored; a lone "-testlevel" gives 1 < 1
        // and is ignored. If the switch is repeated, the last value wins. TestLevels prefers this
        // value to the stored preference.
        var arguments = Engine.Current.Application.Arguments;
        for (int i = 0; i + 1 < arguments.Count; i++)
            if (arguments[i].Equals("-testlevel", StringComparison.OrdinalIgnoreCase)) TestSwitches.Current.testLevelURL = arguments[i + 1];
    }

    static void ReportFirstRun()
    {
        var preferences = Engine.Current.Preferences;
        if (preferences.Has(AcceptPolicysWindowController.AcceptPolicy)) preferences.Set("WatchedCartoon", "Watched");
        // Only the presence of the key counts, not its value. Renaming EnterPoint would make
        // existing installations report a first run again, and would also change the text sent
        // with the event.
        if (preferences.Has(EnterPoint)) return;
        StatisticController.SendGdprEvent("gdpr", EnterPoint, VersionOrigin.GetIntAppVersion());
        preferences.Set(EnterPoint, 1);
        preferences.Save();
    }
}
