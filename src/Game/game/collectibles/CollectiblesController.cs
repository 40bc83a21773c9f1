/*
 * Connects the player's card collection with the HUD button and its badge, the tutorial, the hints
 * before a loss and the statistics. Init subscribes to the collection data and to scene changes;
 * received cards then go through TakeCards into the reveal, which OnSceneShown queues once the
 * player is outside a match-3 scene. OnSceneShown also queues the first gift of cards. All parts
 * of the class work on the same CollectiblesData object of the user.
 */
using analytics;
using core;
using engine.tasks;
using game.flow;
using game.tutorial;
using model.config;
using model.content;
using model.user;
using ui.hud;
using ui.shop;
using views.kit.badges;

namespace game.collectibles;

/// <summary>The album: which cards the player has, what becomes of new ones, and what its groups pay.</summary>
public sealed partial class CollectiblesController
    : BaseController, IDisposable, IHaveHudBottomButton, INotificatorStateProvider, ITutorialCustomConditionChecker, IPreloseStrikePointProvider, IPreloseSecondPointProvider
{
    /// <summary>The colours that pages can have.</summary>
    const int PageColors = 12;

    readonly CollectiblesData _data = SystemController.User.collectiblesData;

    /// <summary>The album follows the reveal: something in it is new to the player.</summary>
    bool _needShowSceneAfterMT;

    public CollectiblesData Data => _data;

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    public string TutorialName => "Collectibles";

    public PreloseStrike PreloseStrike => PreloseStrike.Cards;

    static CollectiblesModel Model => SystemModel.CollectiblesModel;
    static GameController Game => SystemController.GameController;
    static CollectionsRewardMTController Reveal => Game.CollectionsRewardMTController;

    public void Init()
    {
        // Colours run from 1 to 12 and then repeat: the group at index 11 gets 12, the one at
        // index 12 gets 1 again.
        for (int i = 0; i < Model.CollectiblesGroups.Count; i++) Model.CollectiblesGroups[i].ColorIndex = i % PageColors + 1;
        _data.ReceivedReward += TakeCards;
        _data.XCardsReceived += ReportXCards;
        SystemController.ViewManager.SceneShown += OnSceneShown;
    }

    public void Dispose()
    {
        // Mirrors Init; otherwise the data and the view manager would keep calling this controller
        // after it is disposed.
        _data.ReceivedReward -= TakeCards;
        _data.XCardsReceived -= ReportXCards;
        SystemController.ViewManager.SceneShown -= OnSceneShown;
    }

    /// <summary>
    /// The button follows the album's own condition: the feature is active, there is at least one
    /// card or joker, and the default packs are downloaded.
    /// </summary>
    public ShowButton CanShowButton() => new(CheckCondition(), "CollectiblesIcon", ResourceGroup.gui);

    /// <summary>What is new counts only when it has arrived in the album.</summary>
    public NotificatorState GetNotificatorState(out int count)
    {
        (var state, count) = PreviousNotificatorState;
        // During a reveal the previous state and count go out as they are, so the badge doesn't
        // run ahead of the cards still being shown.
        if (Reveal.IsUnderWay) return state;
        count = _data.UnseenCollectibleCount + _data.UnseenXCardCount;
        if (count > 0) return NotificatorState.ActivityBig;
        // Unseen cards win over rewards; only without them are the complete but unpaid groups
        // counted.
        count = Model.CollectiblesGroups.Count(group => CanReceiveReward(group.GroupId));
        return count > 0 ? NotificatorState.Reward : NotificatorState.Disabled;
    }

    /// <summary>
    /// The condition comes by name, and an unknown name counts as not met.
    /// </summary>
    public bool IsTutorialStartConditionTrue(string parameter) => parameter switch
    {
        "xParts" => _data.CollectedXParts > 0,
        "xCards" => _data.CollectedXCards > 0,
        _ => false,
    };

    /// <summary>A card that was found on the board, or still lies there, is only kept by a win.</summary>
    public bool CanShowPreloseStrikePoint() => Game.GameFieldConfigurationController.Collections is { ReachedReward: not null } or { MkOnField: true };

    public bool CanShowPreloseSecondPoint() => CanShowPreloseStrikePoint();

    public PrelosePointData GetPreloseStrikePointData(int levelDifficulty) =>
        new("collections_prelose_icon", "", LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_streak_collection"));

    public PrelosePointData GetPreloseSecondPointData(int levelDifficulty) => GetPreloseStrikePointData(levelDifficulty);

    /// <summary>With the state of the collection.</summary>
    public void SendStatistic(string category, string action, CollectibleModel? card = null, int regular = 0, int rare = 0, int amount = 0, string group = "", string id = "") =>
        StatisticController.SendActionsEvent(category, action, _data.CollectedXCards, _data.CollectedXParts, card is { IsRare: true } ? 1 : 0,
            Model.GetAllGroupsCount(), CollectedGroupsCount(), regular, rare, amount, _data.CollectiblesCards.Count, group, id);

    /// <summary>With what the player has of a group.</summary>
    public void SendGroupStatistic(string category, string action, string groupId, string cardId = "")
    {
        var (regular, rare) = GetCollectedCardsType(groupId);
        SendStatistic(category, action, regular: regular, rare: rare, group: groupId, id: cardId);
    }

    void ReportXCards(int count) => SendStatistic("collection", "get_whole_card_x", amount: count);

    /// <summary>Cards from a level are shown when the player is back, and the first ones are given.</summary>
    void OnSceneShown(Scene scene)
    {
        // Nothing is claimed or queued in a match-3 scene, so cards from a level wait for the next
        // other scene.
        if (scene == Scene.Match3 || !Model.IsActive) return;
        Game.GameFieldConfigurationController.Collections.Match3RewardClaimed();
        if (Reveal.CheckNeedToShowMT())
            ActionSystemController.AddAction(Priority.CollectiblesLevelReward, _ => Reveal.ShowMT().Forget(), blockByLimit: false, canInvokeWithoutDelay: true);
        // Without the packs the flag stays unset, and a later scene tries again.
        if (!_data.FirstCardsReceived && DefaultPacksDownloaded() && IsTimeForFirstCards(SystemController.User.MaxCompletedMatch3Level))
            ActionSystemController.AddAction(Priority.CollectiblesMT, _ => GiveFirstCards(), blockByLimit: false, canInvokeWithoutDelay: true);
    }

    /// <summary>
    /// With levels 5 and 8 listed, 5, 8 and anything from 9 on match, while 6 and 7 don't. The list
    /// needs at least one entry, and its last must be the highest.
    /// </summary>
    static bool IsTimeForFirstCards(int level) => Model.FirstCardsLevels.Contains(level) || level > Model.FirstCardsLevels[^1];

    /// <summary>The album opens with them.</summary>
    void GiveFirstCards()
    {
        // Set before the reward is applied, so that a scene shown meanwhile doesn't queue the gift
        // again; TryShowCollectiblesWin reads it too.
        _data.FirstCardsReceived = true;
        var reward = new RewardModel { rewards = [new CollectibleRewardItem { type = RewardType.collectible, value = 2 }] };
        Game.RewardController.ApplyReward(
            new RewardWindowParameter { RewardModel = reward, RewardSource = RewardSource.REWARD }, needWindow: true, new RewardStatisticData("collectibles", ""));
    }
}
