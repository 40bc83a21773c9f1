using analytics;
using core;
using engine;
using hud;
using model.config;
using model.user;
using server;
using views;
using views.kit.badges;

namespace clans;

/// <summary>
/// The player's clan. The server decides whether they are in one, and their state remembers it. Windows and features use this class to reach the
/// clans' server.
/// </summary>
public sealed partial class ClansController : BaseController, IHaveHudBottomButton, INotificatorStateProvider, IDisposable
{
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("clans_logger");
    readonly UserData _user = SystemController.User;
    readonly Dictionary<Type, ClansTabData> _tabsData = [];

    public ClansController()
    {
        OnlineController = new ClansOnlineController(this);
        ClansStickersController = new ClansStickersController(this);
        Views.SceneShown += SceneShown;
        _user.gameData!.MaxCompletedMatch3LevelChanged += OnLevelCompleted;
        _user.LocationCompleted += SendLocationCompletedMessage;
        Engine.Current.Application.FocusChanged += OnFocusChanged;
        CheckExpiredImproves();
        KeepReports();
    }

    /// <summary>Raised when the player is no longer in their clan.</summary>
    public event Action? LeftFromClan;

    /// <summary>Raised when the player has entered a clan.</summary>
    public event Action? ClanEnter;

    /// <summary>Raised when the player and their clan have been synchronised after a change of scene.</summary>
    public event Action? SceneShownWorked;

    /// <summary>False during this synchronisation.</summary>
    public bool IsSceneShown { get; private set; }

    public ClansChatController ChatController { get; } = new();
    public ClansOnlineController OnlineController { get; }
    public ClansRatingController ClansRatingController { get; } = new();
    public ClansStickersController ClansStickersController { get; }

    /// <summary>The clan that is open in the windows.</summary>
    public ClanModel? CurrentClan { get; set; }

    /// <summary>The player's own clan, as last loaded.</summary>
    public ClanModel? CacheClan { get; private set; }

    /// <summary>The tab with which the clans' window opens.</summary>
    public ClanWindowTabs LastOpenTab { get; set; }

    static ClansRequestController Requests => ServerController.RequestController.ClansRequestController;
    static ClansModel Model => SystemModel.ClansModel;
    static ViewManager Views => SystemController.ViewManager;
    static long Now => ServerController.GetServerTimeInSeconds().ServerTime;

    string UserId => _user.statisticData.userId ?? "";

    public bool IsUserInClan() => _user.clansData != null;

    /// <summary>Whether the player has reached the required level for clans.</summary>
    public bool IsClansConditionsComplete() => _user.clansActive || _user.MaxCompletedMatch3Level >= Model.StartLevel;

    public void ClearLastTab() => LastOpenTab = ClanWindowTabs.Empty;

    /// <summary>Returns the data that a tab has stored for the player's return.</summary>
    public T? GetTabData<T>(Type tabController) where T : ClansTabData => _tabsData.GetValueOrDefault(tabController) as T;

    public void SaveTabData(Type tabController, ClansTabData clansTabData) => _tabsData[tabController] = clansTabData;
    public void ClearTabData(Type tabController) => _tabsData.Remove(tabController);

    /// <summary>Reports an action with the player's clan. The last three numbers and the second text are only used for players without a clan.</summary>
    public void SendStatistic(
        string name, string action, int int8 = 0, string str1 = "", string str5 = "", string str6 = "", string str7 = "", string str8 = "", string str9 = "",
        string str2 = "", int int5 = 0, int int6 = 0, int int7 = 0)
    {
        var clan = _user.clansData;
        StatisticController.SendActionsEvent(
            name, action, clan != null ? 1 : 0, (int)(clan?.Type ?? 0), clan?.MinLevel ?? 0, Model.MaxClanPlayers, clan?.PlayersCount ?? int5,
            clan?.TotalLevel ?? int6, (int?)clan?.Role ?? int7, int8,
            str1, clan?.ServerName ?? str2, clan?.Name ?? "", clan?.Description ?? "", str5 != "" ? str5 : clan?.ClanEmblem ?? "", str6, str7, str8, str9);
    }

    public void Dispose()
    {
        Views.SceneShown -= SceneShown;
        _user.gameData!.MaxCompletedMatch3LevelChanged -= OnLevelCompleted;
        _user.LocationCompleted -= SendLocationCompletedMessage;
        Engine.Current.Application.FocusChanged -= OnFocusChanged;
        OnlineController.Dispose();
        _isDisposed = true;
    }

    void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus) OnlineController.SendOnline();
    }
}
