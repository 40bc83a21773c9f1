using analytics;
using core;
using engine.tasks;
using events;
using level;
using model.config;
using model.content;
using model.user;
using profile;
using server;
using views;

namespace battlepass;

/// <summary>
/// The season: levels give medals, and medals lead along a track of steps. Each step has a reward, and a second one for players with the premium
/// track. The server decides which season is active and when it ends.
/// </summary>
public sealed partial class BattlePassController : BaseController, IRemainingTimeProvider, IResumeAtStart, IDisposable
{
    const long LongestSeason = 40 * TimeUtility.MillisecondsInDay;

    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("battle_pass_logger");
    readonly UserGameData _levels = SystemController.User.gameData!;
    bool _isDisposed;

    public BattlePassController()
    {
        Track = new BattlePassTrack(this);
        Popups = new BattlePassPopups(this);
    }

    public BattlePassTrack Track { get; }
    public BattlePassPopups Popups { get; }

    public Task Resumed { get; private set; } = Task.CompletedTask;

    public BattlePassData Data { get; } = SystemController.User.battlePassData;

    /// <summary>The current season, or else the last one.</summary>
    public BattlePassModel? Model { get; private set; }

    static BattlePassesModel Passes => SystemModel.BattlePassesModel;
    static ViewManager Views => SystemController.ViewManager;

    public void Init()
    {
        if (VersionUtility.IsMetaOffVersion() || !Passes.isAvailable) return;
        if (Data.isInited) (Resumed = StartSeason()).Forget();
        else if (CheckCondition()) AskForSeason().Forget();
        else Views.ScenePreShown += OnScenePreShown;
    }

    public void Dispose()
    {
        _isDisposed = true;
        StopFollowing();
    }

    /// <summary>Whether the player takes part, and everything needed is loaded.</summary>
    public bool IsActive() => Model != null && Data.isInited && !Data.isPaused && WindowIsReady()
        && Model.packsId.TrueForAll(SystemController.ResourceManager.IsResourceGroupLoaded);

    /// <summary>Whether the store's prices are known.</summary>
    public bool WindowIsReady() =>
        Data.windowIsReady || (Data.windowIsReady = Model is { bankGood: { } plain, bankGood2: { } bonus } && plain.IsAvailable() && bonus.IsAvailable());

    public bool HasBoughtPass() => Data.alreadyBuy;

    /// <summary>Returns milliseconds; negative after the end.</summary>
    public long GetRemainingTime() => Data.endTimestamp - ServerController.GetServerTimeInMilliseconds().ServerTime;

    public bool CheckTimesUp() => GetRemainingTime() <= 0;

    /// <summary>Reports an action of the player together with the state of the season.</summary>
    public void SendStatistic(string name, string action, int int11 = 0, int int12 = 0, string str1 = "", string str2 = "", string str3 = "", string str4 = "")
    {
        if (Model is not { } season) return;
        StatisticController.SendActionsEvent(
            name, action, Data.notUsedItemCount, season.GetStepModel(Data.passedStep + 1).Cost, Data.allItemCount, season.GetMaxCost(),
            (int)(Math.Max(GetRemainingTime(), 0) / TimeUtility.MillisecondsInSecond), Data.passedStep, season.steps.Count,
            Data.passedStep - Data.notReceivedFreeSteps.Count, Data.passedStep - Data.notReceivedPremiumSteps.Count, HasBoughtPass() ? 1 : 0, int11, int12,
            str1, str2, str3, str4, $"{Data.moneyboxCount}", $"{season.moneyboxLimit}", season.id);
    }

    /// <summary>Corrects the end of a season that began while the local clock was ahead, and would last for months. Uses the server's date.</summary>
    public void PutEndRight()
    {
        if (GetRemainingTime() > LongestSeason && TimeUtility.CanBeNow(SystemModel.ServerTime)) CorrectEnd().Forget();
    }

    bool CheckCondition() => SystemController.User.MaxCompletedMatch3Level >= Passes.availableAtLevel
        && (Model == null || Model.packsId.TrueForAll(SystemController.ExpansionController.IsPackDownloaded));

    void OnScenePreShown(Scene scene)
    {
        if (!ViewManager.IsSceneIsMeta(scene) || !CheckCondition()) return;
        Views.ScenePreShown -= OnScenePreShown;
        (Data.isInited ? StartSeason() : AskForSeason()).Forget();
    }

    async Task AskForSeason()
    {
        var answer = await ServerController.RequestController.BattlePassRequestController.TryToGetCurrentFromServer();
        if (_isDisposed) return;
        if (answer is { Status: 0, id: not "", time_until_end: > 0 } && Passes.list.Exists(season => season.id == answer.id))
        {
            Data.id = answer.id;
            Data.Init();
            SetEnd(answer.time_until_end);
        }
        if (string.IsNullOrEmpty(Data.id)) Views.ScenePreShown += OnScenePreShown;
        else await StartSeason();
    }

    async Task CorrectEnd()
    {
        var answer = await ServerController.RequestController.BattlePassRequestController.TryToGetCurrentFromServer();
        if (!_isDisposed && answer is { Status: 0 }) SetEnd(answer.id == Data.id ? answer.time_until_end : 0);
    }

    void SetEnd(long seconds)
    {
        Data.endTimestamp = ServerController.GetServerTimeInMilliseconds().ServerTime + seconds * TimeUtility.MillisecondsInSecond;
        GiveBackPass();
    }

    async Task StartSeason()
    {
        PutEndRight();
        Model = Passes.list.Find(season => season.id == Data.id);
        if (Model is not { } season)
        {
            _logger.LogWarn($"Unknown season {Data.id}");
            // Otherwise a finished season would block the next one forever.
            if (!CheckTimesUp()) return;
            Data.Reset();
            await AskForSeason();
            return;
        }
        season.bankGood = SystemModel.BankModel.GetGoodsByPackId(season.packId);
        season.bankGood2 = SystemModel.BankModel.GetGoodsByPackId(season.packId2);
        UpdateAvatarId(season);
        await LoadPacks(season);
        if (_isDisposed) return;
        CoroutineHelper.Instance.AddToGlobalUpdate(Popups);
        Views.SceneShowing += OnSceneShowing;
        _levels.MaxCompletedMatch3LevelChanged += OnLevelCompleted;
        Data.SuccessBuy += OnBought;
        _announcedStep = 0;
        HasUnseenRewards = Data.oldStep < Data.passedStep;
        // Medals can arrive before the season starts.
        if (Track.PassSteps()) Popups.ShowTrackAgain();
        BaseEventsController.TellIconsChanged();
    }

    async Task LoadPacks(BattlePassModel season)
    {
        Data.isPaused = true;
        var download = SystemController.ExpansionController.DownloadsPacks(season.packsId);
        await Wait.Until(() => download.IsPacksLoaded || _isDisposed);
        if (_isDisposed) return;
        var loading = SystemController.ResourceManager.LoadGroups(season.packsId, ResourceSource.BattlePass, season.id);
        await loading.LoadingTask;
        if (!loading.IsLoaded) throw new InvalidDataException($"The content of the season {season.id} cannot be loaded");
        Data.isPaused = false;
    }

    void StopFollowing()
    {
        Views.ScenePreShown -= OnScenePreShown;
        Views.SceneShowing -= OnSceneShowing;
        _levels.MaxCompletedMatch3LevelChanged -= OnLevelCompleted;
        Data.SuccessBuy -= OnBought;
        CoroutineHelper.Instance.RemoveFromGlobalUpdate(Popups);
    }

    /// <summary>Chooses the player picture of the premium track, which changes every season.</summary>
    void UpdateAvatarId(BattlePassModel season)
    {
        if (season.avatars is not { Count: > 0 } avatars) return;
        if (Data.savedAdditionalRewardIndex is var saved and >= 0)
        {
            if (saved < avatars.Count) Features.Get<ProfileController>().OpenProfileIcon(avatars[saved]);
            // Older versions kept position 0, so another pass may have advanced the index since.
            if (Data.additionalRewardIndex == saved) Data.additionalRewardIndex++;
            Data.savedAdditionalRewardIndex = -1;
        }
        if (Data.additionalRewardIndex >= avatars.Count) Data.additionalRewardIndex = 0;
        // A purchase has already advanced the index.
        int index = HasBoughtPass() ? (Data.additionalRewardIndex + avatars.Count - 1) % avatars.Count : Data.additionalRewardIndex;
        foreach (var reward in new[] { season.steps[0].RewardModelPremium, season.bankGood?.RewardModel, season.bankGood2?.RewardModel })
            if (reward?.GetReward<UserIconRewardItem>() is { } icon) icon.iconId = avatars[index];
    }
}
