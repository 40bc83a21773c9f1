using analytics;
using core;
using engine.tasks;
using hud;
using level;
using model.config;
using model.content;
using model.events.hub;
using model.user;
using rewards;
using tutorial;
using world;
using world.organizer;

namespace events.hub;

/// <summary>The travelling kitchen: its own levels bring supplies, which pay for the buildings at each stop.</summary>
[Runs(HubEventType.Food)]
public sealed class FoodEventController(FoodEventModel proto)
    : HubLevelsControllerBase<FoodEventData, FoodEventModel, FoodEventStage>(proto), ICustomStartLevelChecker, IHaveCheats
{
    public override Scene Place => Scene.WorldEventFood;

    public IEnumerable<Cheat> Cheats => [Cheat.Counted("supplies", "NUMBER gives supplies for the kitchen", count => Data.itemCount += count)];

    public override Window HelpWindow => Window.FoodEventHelpWindow;

    protected override int CompletedLevels
    {
        get => Data.maxCompletedLevels;
        set => Data.maxCompletedLevels = value;
    }

    List<FoodEventQuestItemModel> Quests => Stage?.QuestModel.Quests ?? [];

    public override void Init()
    {
        Features.Get<TutorialController>().AddAdditionalQuestsListener(Data.externalQuests);
        base.Init();
    }

    /// <summary>Returns what can be built now, affordable or not.</summary>
    public IEnumerable<FoodEventQuestItemModel> GetActiveQuests() => Quests.Where(quest => Data.externalQuests.IsQuestActive(quest.id));

    /// <summary>Whether everything at this stop is built.</summary>
    public bool IsStageRestored() => Quests.Count > 0 && Quests.TrueForAll(quest => Data.externalQuests.IsQuestCompleted(quest.id));

    /// <summary>Pays for a building and gives its reward. The scene then shows the building.</summary>
    /// <returns>False, without any change, if the player cannot afford it.</returns>
    public bool TryCompleteQuest(FoodEventQuestItemModel quest)
    {
        if (OnPause() || !Features.Get<QuestController>().TryCompleteQuest(quest, needSpendStar: true)) return false;
        Data.territoryState.ProcessObjects(quest.animationObjects, quest.hideAnimationObjects, quest.updateIndices);
        if (quest.RewardModel is { } reward) Features.Get<RewardController>().ApplyReward(reward, RewardSource.FOOD, new RewardStatisticData("food", quest.id));
        SaveData();
        return true;
    }

    public override void ReportPlace(string action) => SendStatistic("food_event_location", action);

    /// <summary>Builds everything at this stop, without rewards. For testers.</summary>
    public override void SkipToEnd()
    {
        foreach (var quest in Quests.Where(quest => !Data.externalQuests.IsQuestCompleted(quest.id))) Data.externalQuests.CompleteQuest(quest.id);
    }

    public override HudGain? GetHudGain() => new("kitchen_supplies", ResourceGroup.expansion_12_food, WonItems);

    public bool CanStartLevel() => true;

    public void CantStartLevelLogic()
    {
    }

    /// <summary>Called when all levels are completed. The player can then afford everything.</summary>
    public void OutOfLevels() =>
        Features.Get<BubblesController>().ShowBubble(new BubbleModel { PersonageId = "Vuvav", EmotionId = "smile", LocaleId = "kitchen_out_of_levels" }).Forget();

    protected override LevelSeries GetLevels(FoodEventStage stage) => new(stage.LevelsPrefix, stage.LevelsCount, stage.ItemCountByWin);

    protected override FoodEventData NewDataCreator(FoodEventModel model) => new(model);

    protected override IReadOnlyDictionary<int, RewardModel> GetRewardsBySteps() =>
        Quests.Index().Where(static entry => entry.Item.RewardModel != null).ToDictionary(static entry => entry.Index, static entry => entry.Item.RewardModel!);

    /// <summary>Uses the state of each building, because players choose the order.</summary>
    protected override bool IsRewardReceived(int step) => Data.externalQuests.IsQuestCompleted(Quests[step].id);

    protected override float GetStageProgress() => Quests.Count == 0 ? 0 : 100f * Data.externalQuests.completedQuests.Count / Quests.Count;

    protected override async Task UpdateStageAndConditions()
    {
        await base.UpdateStageAndConditions();
        if (Quests.Find(static quest => quest.isFirstQuest) is not { } first) return;
        FoodEventQuestItemModel.Init(Data);
        Features.Get<QuestController>().UpdateQuestStorage(Quests);
        if (!Data.externalQuests.IsQuestActive(first.id) && !Data.externalQuests.IsQuestCompleted(first.id)) Features.Get<QuestController>().StartExternalQuest(first);
    }

    protected override void ReportWon(int items) => SendStatistic("food", "get_caps", items);

    /// <summary>Players who have built everything can stay in the scene.</summary>
    protected override void Update()
    {
        if (SystemController.ViewManager.CurrentScene == Place || !IsStageRestored()) return;
        SendStatistic("food", "complete_event");
        CompleteEvent();
    }

    void SendStatistic(string name, string action, int value = 0) => StatisticController.SendActionsEvent(
        name, action, 0, Data.itemCount, Data.externalQuests.completedQuests.Count, Quests.Count, value,
        SystemController.User.additionalLives.GetLifeData(LifeDataType.Event).Value, Proto.Id);
}
