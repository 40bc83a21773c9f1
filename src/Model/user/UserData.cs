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
    public long openedLevelTime;

    /// <summary>Lives in the old format, until they are converted into <see cref="additionalLives"/>.</summary>
    public LifeData? life;

    public QuestData quests = new();

    /// <summary>Created by the first loader of content packs.</summary>
    public ExpansionsData? expansionsData;

    public List<string> completedTutorials = [];

    /// <summary>The kinds of specials that the player has created with a swap of their own. Levels no longer teach them.</summary>
    public List<GameFieldChipData.TYPE> madeSpecials = [];

    public List<GameFieldUserBoosterData> boosters = [];
    public List<GameFieldUserStartBoosterData> start_boosters = [];
    public bool isActiveMusic;
    public bool isActiveSFX;
    public bool isActiveVibration = true;

    /// <summary>The version of the application that created or last rebuilt the state.</summary>
    public int version;

    /// <summary>Whether an older application wrote the state, so that it must be rebuilt.</summary>
    public bool stateNeedValidate;

    public GuiState? guiState;

    public Events newEvents = new();
    public HubEvents HubEvents = new();
    public ServerEvents ServerEvents = new();
    public ServerEventsAd ServerEventsAd = new();

    public ADState adStateV2 = new();

    /// <summary>The accepted time zone, and the one that may replace it.</summary>
    public UserTimeZoneCheck? userTimeOffset;
    public UserTimeZoneCheck? tempUserTimeOffset;
    public List<UserTimeZoneCheck>? userTimeZoneOffset;

    public long lastRateUsCheck;

    /// <summary>Whether the state has been rebuilt for this application.</summary>
    public bool stateValidated;

    public WorldState worldState = new();
    public UserStatisticData statisticData = new();

    /// <summary>Attempts at the current level of the main series.</summary>
    public int levelAttempts;

    public UserProfile userProfile = new();
    public bool rateUsWasShown;

    /// <summary>Whether this is a new player's state without its initial money.</summary>
    public bool raw;

    /// <summary>Device time of the last save, in Unix seconds.</summary>
    public long saveTime;

    public int saveId;

    /// <summary>Speech bubbles in the town that the player has seen.</summary>
    public List<string> shownBubbles = [];

    public int ContentVersion;
    public bool notificationIsActive = true;
    public bool alreadyRegisterNotification;
    public bool alreadyReceivedNotificationRegisterReward;
    public bool needShowNotificationWindow;
    public bool clansActive;

    /// <summary>Purchases in progress, oldest first.</summary>
    public List<BankGoods> processedPurchase = [];

    /// <summary>Completed purchases that must still be confirmed to the store.</summary>
    public List<string> notConsumedTokens = [];

    public AdditionalLivesData additionalLives = new();

    /// <summary>Created when the world is first shown.</summary>
    public UserGameData? gameData;

    public LevelCapData levelCapData = new();
    public DailyQuestsData dailyQuests_v2 = new();
    public CollectiblesData collectiblesData = new();
    public UserLanguagesData languagesData = new();

    /// <summary>Moves bought for the next level.</summary>
    public int restoredMovesCount;

    /// <summary>The present for a return that waits until the servers can be asked; null for none.</summary>
    public RewardModel? returnReward;

    /// <summary>A win that has not been counted yet, because it is still being celebrated; null for none.</summary>
    public CelebratedWin? celebratedWin;

    /// <summary>Null for a player without a clan.</summary>
    public ClansData? clansData;

    /// <summary>The ids of reports to the servers that were not answered, by their kind and content.</summary>
    public Dictionary<string, string> unansweredReports = [];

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

    /// <summary>Created with the first questionnaire.</summary>
    public QuestionaryData? questionaryData;

    public UserDailyBonusData dailyBonusData = new();
    public UserGlobalRuntimeData userGlobalRuntimeData = new();

    /// <summary>The current level.</summary>
    [JsonIgnore] public LevelData? LevelData;

    /// <summary>Difficulty of the last won level.</summary>
    [JsonIgnore] public int PreviousLevelDifficult;

    /// <summary>Whether the state was rebuilt in this run.</summary>
    [JsonIgnore] public bool UpdatedFromOldVersion;
}
