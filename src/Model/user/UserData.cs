using match3.model;
using model.config;
using model.events.hub;
using model.events.local;
using model.events.server;
using Newtonsoft.Json;

namespace model.user;

/// <summary>
/// Everything the game remembers about its player: a tree of records, each feature's its own, stored and exchanged as
/// one JSON document. Read and changed on the main thread only.
/// </summary>
public sealed partial class UserData
{
    /// <summary>The preference that holds the chosen language.</summary>
    public const string LanguagePrefName = "Language";

    public UserStarsData stars = new();
    public UserMoneyData money = new();
    public long openedLevelTime;

    /// <summary>The lives of an old state, until they are carried over into <see cref="additionalLives"/>.</summary>
    public LifeData? life;

    public QuestData quests = new();

    /// <summary>Made by the first loader of content packs.</summary>
    public ExpansionsData? expansionsData;

    public List<string> completedTutorials = [];
    public List<GameFieldUserBoosterData> boosters = [];
    public List<GameFieldUserStartBoosterData> start_boosters = [];
    public bool isActiveMusic;
    public bool isActiveSFX;
    public bool isActiveVibration = true;

    /// <summary>The application that last made or rebuilt the state.</summary>
    public int version;

    /// <summary>Written by an older application: the state has to be rebuilt.</summary>
    public bool stateNeedValidate;

    public GuiState? guiState;

    public Events newEvents = new();
    public HubEvents HubEvents = new();
    public ServerEvents ServerEvents = new();
    public ServerEventsAd ServerEventsAd = new();

    public ADState adStateV2 = new();

    /// <summary>The accepted time zone, and the one that may follow it.</summary>
    public UserTimeZoneCheck? userTimeOffset;
    public UserTimeZoneCheck? tempUserTimeOffset;
    public List<UserTimeZoneCheck>? userTimeZoneOffset;

    public long lastRateUsCheck;

    /// <summary>The state was rebuilt for this application.</summary>
    public bool stateValidated;

    public WorldState worldState = new();
    public UserStatisticData statisticData = new();

    /// <summary>Attempts at the current level of the main series.</summary>
    public int levelAttempts;

    public UserProfile userProfile = new();
    public bool rateUsWasShown;

    /// <summary>A new player's state that has not received its start money.</summary>
    public bool raw;

    /// <summary>Device clock in Unix seconds at the last write.</summary>
    public long saveTime;

    public int saveId;

    /// <summary>Bubbles of the world that the player has seen.</summary>
    public List<string> shownBubbles = [];

    public int ContentVersion;
    public bool notificationIsActive = true;
    public bool alreadyRegisterNotification;
    public bool alreadyReceivedNotificationRegisterReward;
    public bool needShowNotificationWindow;
    public bool clansActive;

    /// <summary>Purchases that were started and are not settled, the oldest first.</summary>
    public List<BankGoods> processedPurchase = [];

    /// <summary>Purchases that were granted and that the store does not know of yet.</summary>
    public List<string> notConsumedTokens = [];

    public AdditionalLivesData additionalLives = new();

    /// <summary>Made when the world is first shown.</summary>
    public UserGameData? gameData;

    public LevelCapData levelCapData = new();
    public DailyQuestsData dailyQuests_v2 = new();
    public CollectiblesData collectiblesData = new();
    public UserLanguagesData languagesData = new();

    /// <summary>Moves bought for the next level.</summary>
    public int restoredMovesCount;

    /// <summary>Null while the player is in no clan.</summary>
    public ClansData? clansData;

    public UserLevelDifficultData userLevelDifficultData = new();
    public DailyLevelsData dailyLevels = new();
    public GameFieldHubData gameFieldHubData = new();
    public PlayerFormData playerFormData = new();
    public RewardsMultiplierUserData rewardsMultiplierUserData = new();
    public MiniGamesData MiniGamesData = new();
    public AnnounceData announceData = new();
    public SegmentationData segmentationData = new();
    public BattlePassData battlePassData = new();
    public MetaMechanicData metaMechanicData = new();

    /// <summary>Made with the first questionnaire.</summary>
    public QuestionaryData? questionaryData;

    public UserDailyBonusData dailyBonusData = new();
    public UserGlobalRuntimeData userGlobalRuntimeData = new();

    /// <summary>The level being played.</summary>
    [JsonIgnore] public LevelData? LevelData;

    /// <summary>Difficulty of the level won last.</summary>
    [JsonIgnore] public int PreviousLevelDifficult;

    /// <summary>The state was rebuilt in this run.</summary>
    [JsonIgnore] public bool UpdatedFromOldVersion;
}
