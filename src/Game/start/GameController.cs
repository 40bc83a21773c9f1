/*
 * Creates the feature controllers, apart from the bank it is given, and lets other code find them
 * by class or interface. The constructor copies the values of the public properties into _members,
 * _byType and _events, and the lookups and Dispose work on these copies, not on the properties. A
 * property must therefore have its value before the copy is made, and a later replacement must
 * update the copies, as SetAdvertisingController does. Init comes after construction and runs the
 * start methods in a fixed order. All and Find also cover events that are active at the time of
 * the call.
 */
using System.Reflection;
using account;
using battlepass;
using clans;
using collectibles;
using core;
using daily.bonus;
using daily.levels;
using daily.quests;
using events;
using events.challengelevels;
using events.hub;
using events.server;
using hud;
using level;
using level.difficulty;
using level.doublewheel;
using level.kinds;
using level.prelose;
using levelcap;
using minigames;
using profile;
using profile.questionary;
using rewards;
using scenario;
using server;
using services;
using settings;
using shop;
using tutorial;
using views.dialogs;
using world;
using world.organizer;
using world.territories;

namespace start;

/// <summary>
/// Holds the controllers of all features, which only reach each other through it. They do not need to be registered: <see cref="All{T}()"/> finds all
/// features of a kind.
/// </summary>
public sealed class GameController : BaseController, IFeatures, IDisposable
{
    /// <summary>
    /// Holds the property values in the order in which reflection returns them, which decides the
    /// match that Find takes when several members fit. A list such as LevelKinds counts as one
    /// member, so its elements are not found by their type.
    /// </summary>
    readonly object?[] _members;
    /// <summary>
    /// The key is the declared type of the property, not the type of its value: the adverts are
    /// under BaseAdvertisingController even while the value is a MockAdvertisingController.
    /// </summary>
    readonly Dictionary<Type, object?> _byType;
    /// <summary>
    /// The set of families is fixed after construction, but All reads their ActiveEvents anew
    /// whenever its result is enumerated.
    /// </summary>
    readonly BaseEventsController[] _events;

    /// <summary>Creates the members. They can only access each other after <see cref="Init"/>.</summary>
    public GameController(BankController bank)
    {
        // A property initialiser cannot use another instance member, so the two controllers that
        // need PreloseController are created here, after the initialisers have run. These three
        // assignments must stay above the reflection, or null would be copied for them.
        GlobalRuntimeController = new GlobalRuntimeController(PreloseController);
        BubblesNotificationController = new BubblesNotificationController(PreloseController);
        BankController = bank;
        var members = typeof(GameController).GetProperties(BindingFlags.Public | BindingFlags.Instance);
        _members = [.. members.Select(property => property.GetValue(this))];
        // ToDictionary throws on a duplicate key, so two public properties of the same declared
        // type would make the constructor fail.
        _byType = members.Zip(_members).ToDictionary(static member => member.First.PropertyType, static member => member.Second);
        _events = [.. _members.OfType<BaseEventsController>()];
    }

    public UserController UserController { get; } = new();
    public BankController BankController { get; }
    public ParticleSystemController ParticleSystemController { get; } = new();
    public StartLevelController StartLevelController { get; } = new();
    public StartPlayController StartPlayController { get; } = new();
    public PreloseController PreloseController { get; } = new();
    /// <summary>
    /// Reads SystemModel during construction, so the configuration must be loaded before this
    /// object is created. StartUp reads it in an earlier step.
    /// </summary>
    public QuestController QuestController { get; } = new(SystemModel.Quests.QuestModel);
    public RewardController RewardController { get; } = new();
    public HUDMagicTimeController HUDMagicTimeController { get; } = new();
    public BaseAdvertisingController AdvertisingController { get; private set; } = new MockAdvertisingController();
    public DailyBonusController DailyBonusController { get; } = new();
    public RewardsCollectHelper RewardsCollectHelper { get; } = new();
    public ProfileController ProfileController { get; } = new();

    /// <summary>The first match is the kind of the next level. The last one always matches.</summary>
    public LevelKind[] LevelKinds { get; } = [new ChallengeLevel(), new DailyLevel(), new LevelCapLevel(), new HubLevel(), new MainLevel()];

    /// <summary>The accounts that players can link.</summary>
    public IReadOnlyList<IServiceController> ServiceControllers { get; } = [new ComputerAccount(), new NetworkAccount()];

    public TutorialController TutorialController { get; } = new();
    public ScenarioController ScenarioController { get; } = new();
    public ScreenplayController ScreenplayController { get; } = new();
    public AccountController AccountController { get; } = new();
    public FacebookPromoController FacebookPromoController { get; } = new();
    public NotificationController NotificationController { get; } = new();
    public SocialController SocialController { get; } = new();
    public PlayerFormController PlayerFormController { get; } = new();
    public CartoonController CartoonController { get; } = new();
    public RateUsController RateUsController { get; } = new();
    public ReturnRewardsController ReturnRewardsController { get; } = new();
    public MetaVFXController MetaVFXController { get; } = new();
    public TooltipTextController TooltipTextController { get; } = new();
    public LevelDifficultController LevelDifficultController { get; } = new();
    public GameFieldConfigurationController GameFieldConfigurationController { get; } = new();
    public LuckyBuyController LuckyBuyController { get; } = new();
    public Match3LevelsMechanicsLevelsController Match3LevelsMechanicsLevelsController { get; } = new();
    public TerritoriesController TerritoriesController { get; } = new();
    public GoBackController GoBackController { get; } = new();
    public WorldScenesController WorldScenesController { get; } = new();
    public GlobalRuntimeController GlobalRuntimeController { get; }
    public BubblesNotificationController BubblesNotificationController { get; }
    public RewardsMultiplierController RewardsMultiplierController { get; } = new();
    public BubblesController BubblesController { get; } = new();
    public QuestsOrganizerController QuestsOrganizerController { get; } = new();
    public DailyQuestsController DailyQuestsController { get; } = new();
    public DailyQuestsAnnounceController DailyQuestsAnnounceController { get; } = new();
    public IconsHubController IconsHubController { get; } = new();
    public DailyLevelsController DailyLevelsController { get; } = new();
    public MetaMechanicController MetaMechanicController { get; } = new();
    public ClansController ClansController { get; } = new();
    public LocalEventsAnnounceController LocalEventsAnnounceController { get; } = new();
    public CollectiblesController CollectiblesController { get; } = new();
    public CollectionsRewardMTController CollectionsRewardMTController { get; } = new();
    public QuestionaryController QuestionaryController { get; } = new();
    public BattlePassController BattlePassController { get; } = new();
    public LevelCapController LevelCapController { get; } = new();
    public LocalEventsController LocalEventsController { get; } = new();
    public HubButtonController HubButtonController { get; } = new();
    public HubEventsController HubEventsController { get; } = new();
    public ServerEventsController ServerEventsController { get; } = new();
    public ServerEventsAdController ServerEventsAdController { get; } = new();
    public MiniGamesController MiniGamesController { get; } = new();

    /// <summary>Starts the members that need others, in this order. Called once, when this is the running game's controller.</summary>
    public void Init()
    {
        Action[] starts =
        [
            GlobalRuntimeController.Init,
            TutorialController.Init,
            NotificationController.Init,
            PlayerFormController.Init,
            ReturnRewardsController.Init,
            RewardsMultiplierController.Init,
            DailyQuestsController.Init,
            MetaMechanicController.Init,
            CollectiblesController.Init,
            BattlePassController.Init,
            LocalEventsController.Init,
            HubEventsController.Init,
            ServerEventsController.Init,
            ServerEventsAdController.Init,
            MiniGamesController.Init,
            BankController.Init,
        ];
        // The Target of each delegate is the controller whose Init it calls, so the set holds the
        // controllers in the list above.
        var started = starts.Select(static start => start.Target).ToHashSet();
        // Looks for a member with a public Init without parameters, declared or inherited, that is
        // not in the set. If a new property's class has Init() but no entry above, this throws
        // with the name of that class. The check precedes the loop, so nothing has been started by
        // then.
        if (Array.Find(_members, member => member?.GetType().GetMethod(nameof(Init), []) != null && !started.Contains(member)) is { } forgotten)
            throw new InvalidOperationException($"{forgotten.GetType().Name} has an Init method, but is missing from this list");
        foreach (var start in starts) start();
    }

    /// <summary>Replaces the provider of adverts until the game restarts.</summary>
    public void SetAdvertisingController(BaseAdvertisingController provider)
    {
        AdvertisingController.Dispose();
        // The property must still hold the old provider here, because IndexOf searches for it; if
        // the new one were assigned first, the index would be -1. Both copies need the change,
        // since Get looks in _byType first, while All, Find and Dispose read _members.
        _members[Array.IndexOf(_members, AdvertisingController)] = provider;
        _byType[typeof(BaseAdvertisingController)] = provider;
        AdvertisingController = provider;
    }

    /// <inheritdoc/>
    public T Get<T>() where T : class => (T)(_byType.GetValueOrDefault(typeof(T)) ?? _members.OfType<T>().FirstOrDefault()
        ?? throw new InvalidOperationException($"No feature is a {typeof(T).Name}"));

    /// <inheritdoc/>
    public IEnumerable<T> All<T>() where T : class =>
        _members.OfType<T>().Concat(_events.SelectMany(static family => family.ActiveEvents.Values).OrderBy(static running => running.OnPause()).OfType<T>());

    /// <inheritdoc/>
    public T? Find<T>() where T : class
    {
        // Several features ask in every frame, so the usual case must not allocate.
        foreach (object? member in _members)
            if (member is T found) return found;
        // No member fits, so only an active event can match now. Events with the lowest OnPause()
        // value come first, and the result is null if none fits.
        return All<T>().FirstOrDefault();
    }

    public void Dispose()
    {
        // Reads the copy, so it reaches the provider of adverts that is in use now, not one that
        // was replaced and disposed of earlier.
        foreach (var member in _members.OfType<IDisposable>()) member.Dispose();
    }
}
