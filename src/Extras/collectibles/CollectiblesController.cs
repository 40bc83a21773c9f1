using analytics;
using core;
using engine.tasks;
using hud;
using level.difficulty;
using level.prelose;
using model.config;
using model.content;
using model.user;
using popups;
using rewards;
using tutorial;
using views.kit.badges;
using views.kit.characters;

namespace collectibles;

/// <summary>The album: manages the player's cards, and the rewards for its groups.</summary>
public sealed partial class CollectiblesController
    : BaseController, IHaveHudBottomButton, INotificatorStateProvider, ITutorialCustomConditionChecker, IPreloseStrikePointProvider,
        IPreloseSecondPointProvider, IDisposable
{
    /// <summary>Number of colours for pages.</summary>
    const int PageColors = 12;

    /// <summary>Whether the album opens after the reveal, because it contains something new.</summary>
    bool _needShowSceneAfterMT;

    public CollectiblesData Data { get; } = SystemController.User.collectiblesData;

    /// <summary>The last scroll position in the album, from 0 (bottom) to 1.</summary>
    public float? LastScrollPos { get; set; }

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    public string TutorialName => "Collectibles";

    public PreloseStrike PreloseStrike => PreloseStrike.Cards;

    static CollectiblesModel Model => SystemModel.CollectiblesModel;
    static CollectionsRewardMTController Reveal => Features.Get<CollectionsRewardMTController>();

    public void Init()
    {
        for (int i = 0; i < Model.CollectiblesGroups.Count; i++) Model.CollectiblesGroups[i].ColorIndex = i % PageColors + 1;
        Data.ReceivedReward += TakeCards;
        Data.XCardsReceived += ReportXCards;
        SystemController.ViewManager.SceneShown += OnSceneShown;
    }

    public void Dispose()
    {
        Data.ReceivedReward -= TakeCards;
        Data.XCardsReceived -= ReportXCards;
        SystemController.ViewManager.SceneShown -= OnSceneShown;
    }

    public HudButton HudButton => HudButton.Collectibles;
    public ShowButton CanShowButton() => new(CheckCondition(), "CollectiblesIcon", ResourceGroup.gui);

    /// <summary>Returns the number of new cards, once they have arrived in the album.</summary>
    public NotificatorState GetNotificatorState(out int count)
    {
        (var state, count) = PreviousNotificatorState;
        if (Reveal.IsUnderWay) return state;
        count = Data.UnseenCollectibleCount + Data.UnseenXCardCount;
        if (count > 0) return NotificatorState.ActivityBig;
        count = Model.CollectiblesGroups.Count(CanReceiveReward);
        return count > 0 ? NotificatorState.Reward : NotificatorState.Disabled;
    }

    public bool IsTutorialStartConditionTrue(string parameter) => parameter switch
    {
        "xParts" => Data.CollectedXParts > 0,
        "xCards" => CanBuyCollectible(),
        _ => false,
    };

    /// <summary>Whether a card that was found on the board, or is still there, would be lost without a win.</summary>
    public bool CanShowPreloseStrikePoint() => Features.Get<GameFieldConfigurationController>().Collections is { ReachedReward: not null } or { MkOnField: true };

    public bool CanShowPreloseSecondPoint() => CanShowPreloseStrikePoint();

    public PrelosePointData GetPreloseStrikePointData(int levelDifficulty) =>
        new("collections_prelose_icon", "", LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_streak_collection"));

    public PrelosePointData GetPreloseSecondPointData(int levelDifficulty) => GetPreloseStrikePointData(levelDifficulty);

    /// <summary>Reports an action of the player together with the state of the collection.</summary>
    public void SendStatistic(
        string category, string action, CollectibleModel? card = null, int regular = 0, int rare = 0, int amount = 0, string group = "", string id = "") =>
        StatisticController.SendActionsEvent(category, action, Data.CollectedXCards, Data.CollectedXParts, card is { IsRare: true } ? 1 : 0,
            Model.GetAllGroupsCount(), CollectedGroupsCount(), regular, rare, amount, Data.CollectiblesCards.Count, group, id);

    /// <summary>Reports an action together with the player's progress in a group.</summary>
    public void SendGroupStatistic(string category, string action, string groupId, string cardId = "")
    {
        var cards = GetGroupModel(groupId).Collectibles.FindAll(card => IsCardCollected(card.Id));
        int rare = cards.Count(static card => card.IsRare);
        SendStatistic(category, action, regular: cards.Count - rare, rare: rare, group: groupId, id: cardId);
    }

    void ReportXCards(int count) => SendStatistic("collection", "get_whole_card_x", amount: count);

    /// <summary>Reveals cards from a level when the player returns, and gives the first ones.</summary>
    void OnSceneShown(Scene scene)
    {
        if (scene == Scene.Match3 || !Model.IsActive) return;
        Features.Get<GameFieldConfigurationController>().Collections.Match3RewardClaimed();
        if (Reveal.CheckNeedToShowMT())
            AddAction(Priority.CollectiblesLevelReward, static () => Reveal.ShowMT().Forget());
        if (!Data.FirstCardsReceived && DefaultPacksDownloaded() && IsTimeForFirstCards(SystemController.User.MaxCompletedMatch3Level))
            AddAction(Priority.CollectiblesMT, GiveFirstCards);
    }

    /// <summary>Runs the action when no window is open.</summary>
    static void AddAction(Priority priority, Action action) =>
        ActionSystemController.AddAction(priority, _ => action(), blockByLimit: false, canInvokeWithoutDelay: true);

    static bool IsTimeForFirstCards(int level) => Model.FirstCardsLevels.Contains(level) || Model.FirstCardsLevels is [.., var last] && level > last;

    /// <summary>Gives the player's first cards, with which the album is unlocked.</summary>
    void GiveFirstCards()
    {
        Data.FirstCardsReceived = true;
        var cards = new RewardModel { rewards = [new CollectibleRewardItem { type = RewardType.collectible, value = 2 }] };
        var parameter = new RewardWindowParameter
        {
            RewardModel = cards, RewardSource = RewardSource.REWARD, AdditionalDescription = LocalizationManager.GetTranslation("collection_first_cards"),
            RewardCharactersParameters = [new RewardCharacterParameters(SkeletonCharAssetsData.HappyVuzCharacterAsset, CharacterPlacement.Left)],
        };
        Features.Get<RewardController>().ApplyReward(parameter, needWindow: true, new RewardStatisticData("collectibles", ""));
    }
}
