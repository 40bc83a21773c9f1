using match3.model;
using model.config;
using model.content;
using model.events.hub;
using model.events.local;
using model.events.server;
using Newtonsoft.Json;

namespace model.user;

/// <summary>
/// Everything the game remembers about its player: a tree of records, stored and exchanged as one JSON document. Used on the main thread only.
/// </summary>
public sealed partial class UserData
{
    /// <summary>The preference for the chosen language.</summary>
    public const string LanguagePrefName = "Language";

    public UserStarsData stars = new();
    public UserMoneyData money = new();
    [Passing] public long openedLevelTime;

    /// <summary>Lives in the old format, until they are converted into <see cref="additionalLives"/>.</summary>
    public LifeData? life;

    public QuestData quests = new();

    /// <summary>Created by the first loader of content packs.</summary>
    [Passing] public ExpansionsData? expansionsData;

    [Passing] public List<string> completedTutorials = [];

    /// <summary>The kinds of specials that the player has created with a swap of their own. Levels no longer teach them.</summary>
    [Passing] public List<GameFieldChipData.TYPE> madeSpecials = [];

    public List<GameFieldUserBoosterData> boosters = [];
    public List<GameFieldUserStartBoosterData> start_boosters = [];
    [Passing] public bool isActiveMusic;
    [Passing] public bool isActiveSFX;
    [Passing] public bool isActiveVibration = true;

    /// <summary>The version of the application that created or last rebuilt the state.</summary>
    [Passing] public int version;

    /// <summary>Whether an older application wrote the state, so that it must be rebuilt.</summary>
    [Passing] public bool stateNeedValidate;

    [Passing] public GuiState? guiState;

    public Events newEvents = new();
    public HubEvents HubEvents = new();
    [Passing] public ServerEvents ServerEvents = new();
    [Passing] public ServerEventsAd ServerEventsAd = new();

    [Passing] public ADState adStateV2 = new();

    /// <summary>The accepted time zone, and the one that may replace it.</summary>
    [Passing] public UserTimeZoneCheck? userTimeOffset;
    [Passing] public UserTimeZoneCheck? tempUserTimeOffset;
    [Passing] public List<UserTimeZoneCheck>? userTimeZoneOffset;

    [Passing] public long lastRateUsCheck;

    /// <summary>Whether the state has been rebuilt for this application.</summary>
    [Passing] public bool stateValidated;

    public WorldState worldState = new();
    [Passing] public UserStatisticData statisticData = new();

    /// <summary>Attempts at the current level of the main series.</summary>
    [Passing] public int levelAttempts;

    public UserProfile userProfile = new();
    [Passing] public bool rateUsWasShown;

    /// <summary>Whether this is a new player's state without its initial money.</summary>
    public bool raw;

    /// <summary>Device time of the last save, in Unix seconds.</summary>
    [Passing] public long saveTime;

    [Passing] public int saveId;

    /// <summary>Speech bubbles in the town that the player has seen.</summary>
    [Passing] public List<string> shownBubbles = [];

    [Passing] public int ContentVersion;
    [Passing] public bool notificationIsActive = true;
    [Passing] public bool alreadyRegisterNotification;
    public bool alreadyReceivedNotificationRegisterReward;
    [Passing] public bool needShowNotificationWindow;
    [Passing] public bool clansActive;

    /// <summary>Purchases in progress, oldest first.</summary>
    public List<BankGoods> processedPurchase = [];

    /// <summary>Completed purchases that must still be confirmed to the store.</summary>
    public List<string> notConsumedTokens = [];

    public AdditionalLivesData additionalLives = new();

    /// <summary>Created when the world is first shown.</summary>
    [Passing] public UserGameData? gameData;

    [Passing] public LevelCapData levelCapData = new();
    [Passing] public DailyQuestsData dailyQuests_v2 = new();
    public CollectiblesData collectiblesData = new();
    [Passing] public UserLanguagesData languagesData = new();

    /// <summary>Moves bought for the next level.</summary>
    public int restoredMovesCount;

    /// <summary>The present for a return that waits until the servers can be asked; null for none.</summary>
    [Passing] public RewardModel? returnReward;

    /// <summary>A win that has not been counted yet, because it is still being celebrated; null for none.</summary>
    public CelebratedWin? celebratedWin;

    /// <summary>Null for a player without a clan.</summary>
    [Passing] public ClansData? clansData;

    /// <summary>The ids of reports to the servers that were not answered, by their kind and content.</summary>
    [Passing] public Dictionary<string, string> unansweredReports = [];

    [Passing] public UserLevelDifficultData userLevelDifficultData = new();
    [Passing] public DailyLevelsData dailyLevels = new();
    [Passing] public GameFieldHubData gameFieldHubData = new();
    public PlayerFormData playerFormData = new();
    public RewardsMultiplierUserData rewardsMultiplierUserData = new();
    public MiniGamesData MiniGamesData = new();
    [Passing] public AnnounceData announceData = new();
    [Passing] public SegmentationData segmentationData = new();
    public BattlePassData battlePassData = new();
    [Passing] public MetaMechanicData metaMechanicData = new();

    /// <summary>Created with the first questionnaire.</summary>
    [Passing] public QuestionaryData? questionaryData;

    [Passing] public UserDailyBonusData dailyBonusData = new();
    [Passing] public UserGlobalRuntimeData userGlobalRuntimeData = new();

    /// <summary>The current level.</summary>
    [JsonIgnore] public LevelData? LevelData;

    /// <summary>Difficulty of the last won level.</summary>
    [JsonIgnore] public int PreviousLevelDifficult;

    /// <summary>Whether the state was rebuilt in this run.</summary>
    [JsonIgnore] public bool UpdatedFromOldVersion;
}
