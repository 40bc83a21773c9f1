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
/// Manages the events of the hub, which start at a certain level and never end. Levels won at the first attempt give the keys for their episodes.
/// </summary>
public sealed partial class HubEventsController()
    : BaseEventsController(ResourceSource.HubEvents), IPayForWin, IPreloseRegularPointProvider, ITutorialCustomConditionChecker, IHaveCheats
{
    const string KeySprite = "OP_icons_key_";

    readonly UserGameData _levels = SystemController.User.gameData!;

    public CustomDebug.Logger HubEventsLogger { get; } = CustomDebug.RegisterLogger("hub_events_logger");

    string ITutorialCustomConditionChecker.TutorialName => "HubEvents";

    public IEnumerable<Cheat> Cheats => [new Cheat("hub", "ID opens the scene of an event, and unlocks its next episode", GoTo, 1)];

    static HubEventsModel Model => SystemModel.HubEventsModel;
    static HubEvents Record => SystemController.User.HubEvents;

    public void Init()
    {
        if (VersionUtility.IsMetaOffVersion()) return;
        FollowPlayer();
        if (IsAvailable()) CreateControllers();
        else _levels.MaxCompletedMatch3LevelChanged += FollowLevel;
    }

    /// <summary>Events start once and never end, so there is nothing to update.</summary>
    public override void UpdateEvents()
    {
    }

    /// <summary>Returns the cards of the hub, starting with the one that the player last looked at.</summary>
    public IReadOnlyList<HubData> GetHubsEvent() =>
        [
            .. ActiveEvents.Values.OfType<IHubEventController>().Select(static running => running.GetHubData())
                .OrderByDescending(static card => card.LastActivity),
        ];

    /// <summary>Reports an action with a card of the hub.</summary>
    /// <param name="card">The visible card.</param>
    /// <param name="goods">The purchase, if any.</param>
    /// <param name="detail">Further details.</param>
    public static void Report(HubData? card, string action, BankGoods? goods = null, string detail = "") => StatisticController.SendActionsEvent(
        "new_hub_window", action, card?.KeysNeeded ?? 0, card?.EventStages.Count ?? 0, card?.Stage ?? 0, 0,
        card?.Id ?? "", card?.StageId ?? "", card?.Status.ToString() ?? "", goods?.Id ?? "", goods?.PackId ?? "", goods?.Currency ?? "", detail);

    /// <summary>Returns the event of a scene, or null.</summary>
    public IHubEventController? GetEventOf(Scene place) => ActiveEvents.Values.OfType<IHubEventController>().FirstOrDefault(running => running.Place == place);

    /// <summary>Only wins at the first attempt give keys.</summary>
    public IEnumerable<IReward> GetRewardsForWin(LevelData level) =>
        !level.isBonus && LevelKind.Current.PaysKeys && IsAvailable() && _levels.LevelAttempts == 1
            ? [new HubKeysRewardItem { type = RewardType.hub_keys, value = GetKeysCountByLevel(), isView = true }]
            : [];

    /// <summary>Whether a win of this level would give keys.</summary>
    public bool ContainsKeyReward() => SystemController.User.LevelData is { } level && GetRewardsForWin(level).Any();

    /// <summary>Whether the next attempt at the level is the first, and would give keys.</summary>
    public bool WillBringKeys() =>
        SystemController.User.LevelData is { isBonus: false } && LevelKind.Current.PaysKeys && IsAvailable() && _levels.LevelAttempts == 0;

    /// <summary>Returns the number of keys for a level. Hard levels give more.</summary>
    public static int GetKeysCountByLevel() => Features.Get<RewardsMultiplierController>().GetMultiplierWithDifficult();

    public PreloseProgress PreloseProgress => PreloseProgress.Hub;
    public bool CanShowPreloseRegularPoint() => ContainsKeyReward() && SystemController.ViewManager.LastMetaScene == views.ViewManager.BaseMetaScene;

    public PrelosePointData GetPreloseRegularPointData(int levelDifficulty) =>
        new($"{KeySprite}{levelDifficulty + 1}", "", LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_LostRewards_op_key"));

    /// <param name="parameter">"FirstStageEventReadyButNoOpened_Food" if the first episode can be unlocked, "EnergyEnough" if a level can be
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

    /// <summary>Returns and shows the keys that were paid for a removed episode.</summary>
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

    /// <summary>Invites players to an episode if they have enough keys and have not been reminded recently.</summary>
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
