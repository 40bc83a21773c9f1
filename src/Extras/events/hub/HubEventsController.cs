using analytics;
using core;
using engine.tasks;
using level;
using level.kinds;
using level.prelose;
using match3.model;
using model.config;
using model.content;
using model.events.hub;
using model.user;
using popups;
using rewards;
using tutorial;

namespace events.hub;

/// <summary>
/// Runs the events of the hub, from a certain level on and then for good. Levels that are won at the first try bring the keys to their episodes.
/// </summary>
public sealed partial class HubEventsController()
    : BaseEventsController(ResourceSource.HubEvents), IPayForWin, IPreloseRegularPointProvider, ITutorialCustomConditionChecker, IHaveCheats
{
    const string KeySprite = "OP_icons_key_";

    readonly UserGameData _levels = SystemController.User.gameData!;

    public CustomDebug.Logger HubEventsLogger { get; } = CustomDebug.RegisterLogger("hub_events_logger");

    string ITutorialCustomConditionChecker.TutorialName => "HubEvents";

    public IEnumerable<Cheat> Cheats => [new Cheat("hub", "ID goes to the place of an event, and unlocks its next episode", GoTo, 1)];

    static HubEventsModel Model => SystemModel.HubEventsModel;
    static HubEvents Record => SystemController.User.HubEvents;

    public void Init()
    {
        if (VersionUtility.IsMetaOffVersion()) return;
        SystemController.ViewManager.SceneShowing += OnSceneShowing;
        if (IsAvailable()) CreateControllers();
        else _levels.MaxCompletedMatch3LevelChanged += FollowLevel;
    }

    /// <summary>They begin once and for good; nothing new comes with the time.</summary>
    public override void UpdateEvents()
    {
    }

    /// <summary>The cards of the hub. The one that the player looked at last comes first.</summary>
    public IReadOnlyList<HubData> GetHubsEvent() =>
        [
            .. ActiveEvents.Values.OfType<IHubEventController>().Select(static running => running.GetHubData())
                .OrderByDescending(static card => card.LastActivity),
        ];

    /// <summary>Reports what the player does with a card of the hub.</summary>
    /// <param name="card">The one that is to be seen.</param>
    /// <param name="goods">What was bought, if anything was.</param>
    /// <param name="detail">More about it.</param>
    public static void Report(HubData? card, string action, BankGoods? goods = null, string detail = "") => StatisticController.SendActionsEvent(
        "new_hub_window", action, card?.KeysNeeded ?? 0, card?.EventStages.Count ?? 0, card?.Stage ?? 0, 0,
        card?.Id ?? "", card?.StageId ?? "", card?.Status.ToString() ?? "", goods?.Id ?? "", goods?.PackId ?? "", goods?.Currency ?? "", detail);

    /// <summary>The event that takes place in a scene; null for none.</summary>
    public IHubEventController? GetEventOf(Scene place) => ActiveEvents.Values.OfType<IHubEventController>().FirstOrDefault(running => running.Place == place);

    /// <summary>Only who wins at the first try gets keys.</summary>
    public IEnumerable<IReward> GetRewardsForWin(LevelData level) =>
        !level.isBonus && LevelKind.Current.PaysKeys && IsAvailable() && _levels.LevelAttempts == 1
            ? [new HubKeysRewardItem { type = RewardType.hub_keys, value = GetKeysCountByLevel(), isView = true }]
            : [];

    /// <summary>A win of this level would bring keys.</summary>
    public bool ContainsKeyReward() => SystemController.User.LevelData is { } level && GetRewardsForWin(level).Any();

    /// <summary>The first attempt at the level is still to come, and would bring keys.</summary>
    public bool WillBringKeys() =>
        SystemController.User.LevelData is { isBonus: false } && LevelKind.Current.PaysKeys && IsAvailable() && _levels.LevelAttempts == 0;

    /// <summary>Hard levels bring more.</summary>
    public static int GetKeysCountByLevel() => Features.Get<RewardsMultiplierController>().GetMultiplierWithDifficult();

    public PreloseProgress PreloseProgress => PreloseProgress.Hub;
    public bool CanShowPreloseRegularPoint() => ContainsKeyReward() && SystemController.ViewManager.LastMetaScene == views.ViewManager.BaseMetaScene;

    public PrelosePointData GetPreloseRegularPointData(int levelDifficulty) =>
        new($"{KeySprite}{levelDifficulty + 1}", "", LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_LostRewards_op_key"));

    /// <param name="parameter">"FirstStageEventReadyButNoOpened_Food" when the first episode waits for its keys, "EnergyEnough" when a level can be
    /// played.</param>
    public bool IsTutorialStartConditionTrue(string parameter) => parameter.Split('_') switch
    {
        ["FirstStageEventReadyButNoOpened", var type, ..] =>
            GetHubsEvent().FirstOrDefault(card => card.EventType.ToString() == type) is { Status: HubStatus.CanBeUnlocked, Stage: 0 } card
            && card.PacksId.TrueForAll(SystemController.ExpansionController.IsPackDownloaded),
        ["EnergyEnough"] => SystemController.User.additionalLives.GetLifeData(LifeDataType.Event).Value
            > ActiveEvents.Values.OfType<IHubEventController>().Select(static running => running.EnergyCost).LastOrDefault(),
        _ => false,
    };

    public override async Task<bool> ForceStart(string id)
    {
        if (Model.Events.Find(model => model.Id == id) is not { } model) return false;
        Drop(id);
        await Run(model);
        return true;
    }

    public override void Drop(string id)
    {
        base.Drop(id);
        SystemController.User.HubEvents.Active.RemoveAll(record => record.GetProto()?.Id == id);
    }

    public override void DropAll()
    {
        base.DropAll();
        SystemController.User.HubEvents.Active.Clear();
    }

    public override void Dispose()
    {
        base.Dispose();
        _levels.MaxCompletedMatch3LevelChanged -= FollowLevel;
        SystemController.ViewManager.SceneShown -= Announce;
    }

    void GoTo(string[] words)
    {
        var card = GetHubsEvent().First(card => card.Id == words[0]);
        SystemController.User.HubEvents.keysData.Add(card.KeysNeeded, RewardSource.NONE);
        card.UnlockAction();
        card.PlayAction();
    }

    /// <summary>What was paid for an episode that is gone comes back before the player's eyes.</summary>
    static void ReturnKeys()
    {
        var keys = new HubKeysRewardItem { type = RewardType.hub_keys, value = Record.returnedKeys, isView = true };
        Record.returnedKeys = 0;
        Features.Get<RewardController>().ApplyReward(new RewardWindowParameter
        {
            RewardModel = new RewardModel { id = "ReturnedKeys", rewards = [keys] }, RewardSource = RewardSource.ReturnRewards,
            AdditionalDescription = LocalizationManager.GetTranslation("EventHub_KeysReturned"),
        }, needWindow: true, new RewardStatisticData("hub_return", ""));
    }

    /// <summary>Leads a player to an episode when he has the keys to it and has not been told for a while.</summary>
    void Announce(Scene scene)
    {
        if (scene != views.ViewManager.BaseMetaScene || SystemModel.ServerTime < Record.announceCooldown
            || !GetHubsEvent().Any(static card => card.Status == HubStatus.CanBeUnlocked)) return;
        ActionSystemController.AddAction(Priority.AnnounceShowWin, _ =>
        {
            if (GetHubsEvent().FirstOrDefault(static card => card.Status == HubStatus.CanBeUnlocked) is not { } card) return;
            Record.UpdateAnnounceCooldown();
            card.LastActivityAction();
            StatisticController.SendActionsEvent("new_hub_announcement", "show", card.Id);
            var picture = SystemController.ResourceManager.GetSpriteByName(card.Image, ResourceGroup.expansion_20_eventhub);
            SystemController.ViewManager.Show<EventPreviewWindowController, EventPreviewWindowParams>(Window.EventPreview, new EventPreviewWindowParams(
                () =>
                {
                    StatisticController.SendActionsEvent("new_hub_announcement", "open", card.Id);
                    SystemController.ViewManager.Show(Window.EventHubWindow);
                }, null, "EventHub_Announce_Title", "EventHub_Announce_Text", "EventHub_Announce_Button", picture));
        });
    }

    static bool IsAvailable() => Model.Balance is { Available: true } balance
        && SystemController.User.MaxCompletedMatch3Level >= balance.AvailableAtLevel
        && balance.PacksId.TrueForAll(SystemController.ExpansionController.IsPackDownloaded);

    void FollowLevel(int old, int now)
    {
        if (!IsAvailable()) return;
        _levels.MaxCompletedMatch3LevelChanged -= FollowLevel;
        CreateControllers();
    }

    void CreateControllers()
    {
        SystemController.ResourceManager.LoadGroups(Model.Balance.PacksId, CurrentSource, "hub");
        foreach (var model in Model.Events) Run(model).Forget();
        if (Record.returnedKeys > 0) ActionSystemController.AddAction(Priority.ReturnRewards, static _ => ReturnKeys(), blockByLimit: false);
        SystemController.ViewManager.SceneShown += Announce;
        SendStartedEventStatistic();
    }

    async Task Run(BaseHubEventModel model)
    {
        if (model.IsAvailable && RunsAttribute.CreateController(model.Type, model) is { } controller) await Run(model.Id, controller, isNew: false);
    }
}
