/*
 * Gathers the configuration records of the features in one MessagePack object, next to the clocks
 * that timers read. Creating an instance makes it the one that other records reach through
 * systemModel, so a newly read configuration takes over by being constructed. The setters turn
 * null into an empty record, which lets GetUserLevel and other readers use a record without a null
 * check. The clocks and the synchronisation flag are left out of the stored data, so a new
 * instance starts with times of 0 and unsynchronised until they are set.
 */
using match3.model;
using MessagePack;
using model.content;
using model.content.boosters;
using model.events;
using model.events.hub;
using model.events.local;
using model.events.server;
using model.scenario;
using model.tutorial;
using model.user;
using Newtonsoft.Json;

namespace model.config;

/// <summary>
/// The configuration of the whole game, with one record per feature, and its clocks. All records see the newest instance. Missing records are empty
/// ones.
/// </summary>
[MessagePackObject]
public sealed class SystemModel : BaseModel
{
    /// <summary>
    /// Property initialisers run before this body, so the instance already has its empty records
    /// when it becomes visible through systemModel. Its stored values are assigned only after
    /// construction, so code that runs in between sees the empty ones. Constructing a SystemModel
    /// for any other purpose also replaces the shared instance.
    /// </summary>
    public SystemModel() => systemModel = this;

    /// <summary>
    /// The key is the record's position in the stored array, so it must stay the same when
    /// properties are renamed or reordered. The initialiser covers data that ends before this
    /// position, and the setter covers a nil stored there. The other records follow the same
    /// pattern.
    /// </summary>
    [Key(1), Asset("match3")] public Match3Levels Match3Levels { get; set => field = value ?? new(); } = new();
    [Key(2), Asset("balance")] public BalanceModel Balance { get; set => field = value ?? new(); } = new();
    [Key(3), Asset("quests")] public Quests Quests { get; set => field = value ?? new(); } = new();
    [Key(4), Asset("dialogs")] public DialogsModel DialogsModel { get; set => field = value ?? new(); } = new();
    [Key(5), Asset("bank")] public BankModel BankModel { get; set => field = value ?? new(); } = new();
    /// <summary>
    /// Has a key but no Asset name, like GlobalConfig, HudConfig and SocialPromoModel, so code that
    /// looks records up by that attribute won't find it.
    /// </summary>
    [Key(6)] public ScenariosModel ScenariosModel { get; set => field = value ?? new(); } = new();
    [Key(7), Asset("boosters")] public BoostersModel Boosters { get; set => field = value ?? new(); } = new();
    [Key(8), Asset("tutorials")] public TutorialsModel Tutorials { get; set => field = value ?? new(); } = new();
    [Key(9)] public GlobalConfig GlobalConfig { get; set => field = value ?? new(); } = new();
    [Key(10), Asset("local_events")] public LocalEventsModel EventsModel { get; set => field = value ?? new(); } = new();
    /// <summary>
    /// Positions 11 to 13 have no record, and neither do 0, 18, 23 and 34. MessagePack writes nil
    /// there and skips what it finds when reading. A new record placed in a gap would be read from
    /// whatever existing data holds at that position.
    /// </summary>
    [Key(14), Asset("ab_test")] public ABTestModel ABTestModel { get; set => field = value ?? new(); } = new();
    [Key(15), Asset("daily_bonus")] public DailyBonusModel DailyBonus { get; set => field = value ?? new(); } = new();
    [Key(16), Asset("expansions")] public ExpansionsModel ExpansionsModel { get; set => field = value ?? new(); } = new();
    [Key(17), Asset("rate_us")] public RateUsModel RateUsModel { get; set => field = value ?? new(); } = new();
    [Key(19), Asset("advertising")] public ADConfig ADConfig { get; set => field = value ?? new(); } = new();
    [Key(20), Asset("hard_update_condition")] public HardUpdateCondition HardUpdateCondition { get; set => field = value ?? new(); } = new();
    [Key(21), Asset("world")] public WorldModel WorldModel { get; set => field = value ?? new(); } = new();
    [Key(22), Asset("facebook_promo")] public FacebookPromoModel FacebookPromo { get; set => field = value ?? new(); } = new();
    [Key(24), Asset("bubbles")] public BubblesModel BubblesModel { get; set => field = value ?? new(); } = new();
    [Key(25), Asset("active_mechanics")] public ActiveMechanicsModel ActiveMechanicsModel { get; set => field = value ?? new(); } = new();
    [Key(26), Asset("profile")] public ProfileModel ProfileModel { get; set => field = value ?? new(); } = new();
    /// <summary>
    /// The record itself is not null, but its levelSegmentationModel may be, and an empty record
    /// has no segmentations at all.
    /// </summary>
    [Key(27), Asset("segmentation")] public SegmentationModel SegmentationModel { get; set => field = value ?? new(); } = new();
    [Key(28), Asset("notifications")] public NotificationModel NotificationModel { get; set => field = value ?? new(); } = new();
    /// <summary>
    /// Server events are spread over three records, with keys 29, 40 and 48. Each can be missing on
    /// its own and is then empty while the others are filled.
    /// </summary>
    [Key(29), Asset("server_events")] public ServerEventsModel ServerEventsModel { get; set => field = value ?? new(); } = new();
    [Key(30), Asset("screenplays")] public ScreenplaysModel ScreenplaysModel { get; set => field = value ?? new(); } = new();
    [Key(31), Asset("lives_config")] public LivesModel LivesModel { get; set => field = value ?? new(); } = new();
    [Key(32), Asset("levelCap")] public LevelCapModel LevelCapModel { get; set => field = value ?? new(); } = new();
    [Key(33)] public HudConfig HudConfig { get; set => field = value ?? new(); } = new();
    [Key(35), Asset("daily_quests")] public DailyQuestsModel DailyQuestsModel { get; set => field = value ?? new(); } = new();
    [Key(36), Asset("collectibles")] public CollectiblesModel CollectiblesModel { get; set => field = value ?? new(); } = new();
    [Key(37), Asset("clans")] public ClansModel ClansModel { get; set => field = value ?? new(); } = new();
    [Key(38), Asset("level_difficult")] public LevelDifficultModel LevelDifficultModel { get; set => field = value ?? new(); } = new();
    [Key(39), Asset("daily_levels")] public DailyLevelsModel DailyLevelsModel { get; set => field = value ?? new(); } = new();
    [Key(40), Asset("server_events_ad")] public ServerEventsAdModel ServerEventsAdModel { get; set => field = value ?? new(); } = new();
    [Key(41), Asset("lucky_buy")] public LuckyBuyModel LuckyBuyModel { get; set => field = value ?? new(); } = new();
    [Key(42), Asset("hub_events")] public HubEventsModel HubEventsModel { get; set => field = value ?? new(); } = new();
    [Key(43), Asset("player_form")] public PlayerFormModel PlayerFormModel { get; set => field = value ?? new(); } = new();
    [Key(44), Asset("return_rewards")] public ReturnRewardsModel ReturnRewardsModel { get; set => field = value ?? new(); } = new();
    [Key(45), Asset("organizer")] public OrganizerModel OrganizerModel { get; set => field = value ?? new(); } = new();
    [Key(46), Asset("mini_games")] public MiniGamesModel MiniGamesModel { get; set => field = value ?? new(); } = new();
    [Key(47), Asset("local_events_announce")] public LocalEventsAnnounceModel LocalEventsAnnounceModel { get; set => field = value ?? new(); } = new();
    [Key(48), Asset("server_events_options")] public ServerEventsOptions ServerEventsOptions { get; set => field = value ?? new(); } = new();
    [Key(49), Asset("bubbles_notification")] public BubblesNotificationModel BubblesNotificationModel { get; set => field = value ?? new(); } = new();
    /// <summary>
    /// An empty record has isAvailable true, availableAtLevel 0 and no passes, so the flag and the
    /// level alone don't show that a pass is configured; the list has to be checked too.
    /// </summary>
    [Key(50), Asset("battle_pass")] public BattlePassesModel BattlePassesModel { get; set => field = value ?? new(); } = new();
    [Key(51), Asset("levels_mechanics")] public Match3LevelsMechanicsLevels Match3LevelsMechanicsLevels { get; set => field = value ?? new(); } = new();
    [Key(52), Asset("meta_mechanic")] public MetaMechanicModel MetaMechanicModel { get; set => field = value ?? new(); } = new();
    [Key(53)] public SocialPromoModel SocialPromoModel { get; set => field = value ?? new(); } = new();
    [Key(54), Asset("questinary")] public QuestionaryModel QuestionaryModel { get; set => field = value ?? new(); } = new();
    /// <summary>
    /// The highest key, 55, makes the stored array 56 elements long, gaps included. A record added
    /// with key 56 stays empty when data written before it is read.
    /// </summary>
    [Key(55), Asset("global_runtime")] public GlobalRuntimeModel GlobalRuntimeModel { get; set => field = value ?? new(); } = new();

    /// <summary>The device's own clock, in Unix milliseconds.</summary>
    [IgnoreMember, JsonIgnore] public long LocalTime;

    /// <summary>The synchronised clock for all timers, in Unix milliseconds.</summary>
    [IgnoreMember, JsonIgnore] public long ServerTime;

    /// <summary><see cref="ServerTime"/> in the player's time zone.</summary>
    [IgnoreMember, JsonIgnore] public long ServerLocalTime;

    /// <summary>Whether the server has reported its time.</summary>
    [IgnoreMember, JsonIgnore] public bool IsTimeSynchronized;

    /// <summary>Returns the player's progress, limited to the existing levels.</summary>
    public int GetUserLevel(UserData user) => Math.Min(user.MaxCompletedMatch3Level, Match3Levels.Quantity);
}
