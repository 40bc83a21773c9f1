/*
 * Builds the controllers of the features together and keeps them for its own lifetime, so that one
 * feature finds another through SystemController.GameController at the moment of use instead of
 * holding it. Property initializers create nearly all of them, and the constructor adds those that
 * need another controller. The lists further down start empty and are filled from outside. Dispose
 * finds what it has to release by reflection over the public properties.
 */
using System.Reflection;
using core;
using game.events;
using game.flow.difficulty;
using game.progression;
using game.scenario;
using game.tutorial;
using model.config;
using server;
using services;
using ui.shop;
using ui.shop.rewards;
using views.resources;
using world;

namespace game.flow;

/// <summary>Holds the controllers of all features, which reach each other only through it.</summary>
public sealed class GameController : BaseController, IDisposable
{
    /// <summary>
    /// Initializers of properties cannot refer to other members of the instance, so controllers
    /// that take another one are made here. By now all initializers have run, and both get the same
    /// PreloseController that the property returns.
    /// </summary>
    public GameController()
    {
        GlobalRuntimeController = new GlobalRuntimeController(PreloseController);
        BubblesNotificationController = new BubblesNotificationController(PreloseController);
    }

    public UserController UserController { get; } = new();
    public StartLevelController StartLevelController { get; } = new();
    public StartPlayController StartPlayController { get; } = new();
    public PreloseController PreloseController { get; } = new();
    /// <summary>
    /// The quest model is read during construction, so SystemModel.Quests must be filled before a
    /// GameController is created.
    /// </summary>
    public QuestController QuestController { get; } = new(SystemModel.Quests.QuestModel);
    public RewardController RewardController { get; } = new();
    public BaseAdvertisingController AdvertisingController { get; } = new MockAdvertisingController();
    public DailyBonusController DailyBonusController { get; } = new();
    public RewardsCollectHelper RewardsCollectHelper { get; } = new();
    public ProfileController ProfileController { get; } = new();

    /// <summary>The accounts that players can link.</summary>
    public IReadOnlyList<IServiceController> ServiceControllers { get; } = [new ComputerAccount()];

    public TutorialController TutorialController { get; } = new();
    public ScenarioController ScenarioController { get; } = new();
    public FacebookPromoController FacebookPromoController { get; } = new();
    public MetaVFXController MetaVFXController { get; } = new();
    public LevelDifficultController LevelDifficultController { get; } = new();
    public GameFieldConfigurationController GameFieldConfigurationController { get; } = new();
    public LuckyBuyController LuckyBuyController { get; } = new();
    public Match3LevelsMechanicsLevelsController Match3LevelsMechanicsLevelsController { get; } = new();
    public TerritoriesController TerritoriesController { get; } = new();
    public WorldScenesController WorldScenesController { get; } = new();
    public GlobalRuntimeController GlobalRuntimeController { get; }
    public BubblesNotificationController BubblesNotificationController { get; }
    public RewardsMultiplierController RewardsMultiplierController { get; } = new();
    public BubblesController BubblesController { get; } = new();
    public QuestsOrganizerController QuestsOrganizerController { get; } = new();
    public DailyQuestsController DailyQuestsController { get; } = new();
    public DailyQuestsAnnounceController DailyQuestsAnnounceController { get; } = new();
    public DailyLevelsController DailyLevelsController { get; } = new();
    public LocalEventsController LocalEventsController { get; } = new();

    /// <summary>The managers of events, each with the holder under which scenes keep its content in memory.</summary>
    public List<(ResourceSource Holder, ISceneResourcesChecker Events)> EventContent { get; } = [];

    /// <summary>Events that tell before a level what it can bring them. They add themselves.</summary>
    public List<IHaveMultiplyRewards> MultiplyRewards { get; } = [];

    /// <inheritdoc cref="MultiplyRewards"/>
    public List<IHaveAttemptItem> AttemptItems { get; } = [];

    /// <summary>Offers with a place of their own in the bank. They add themselves.</summary>
    public List<IBankOffer> BankOffers { get; } = [];

    /// <summary>What follows the rewards window. Features add themselves.</summary>
    public List<IAfterRewardsMT> AfterRewards { get; } = [];

    public void Dispose()
    {
        // A new controller is released only if it is a public instance property whose value
        // implements IDisposable; private fields are missed, and null values are skipped. What
        // sits inside the lists is not reached, since a List is not disposable itself. Reflection
        // promises no order, so no Dispose may count on another controller being still alive or
        // already gone. Each getter runs here, and an object returned by two properties would be
        // disposed twice.
        var controllers = typeof(GameController).GetProperties(BindingFlags.Public | BindingFlags.Instance).Select(property => property.GetValue(this));
        foreach (var controller in controllers.OfType<IDisposable>()) controller.Dispose();
    }
}
