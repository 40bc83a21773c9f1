using model.user;

namespace daily.quests;

/// <summary>Counts completed tasks of the world.</summary>
public sealed class QuestDailyQuestController(DailyQuestData quest) : BaseDailyQuestController(quest)
{
    public override void Dispose() => User.quests.QuestCompleted -= Count;
    protected override void Follow() => User.quests.QuestCompleted += Count;
    void Count(string questId) => Apply(1);
}

/// <summary>Counts territories that the player enters for the first time.</summary>
public sealed class OpenLocationDailyQuestController(DailyQuestData quest) : BaseDailyQuestController(quest)
{
    public override void Dispose() => User.worldState.UnlockNewLocation -= Count;
    protected override void Follow() => User.worldState.UnlockNewLocation += Count;
    void Count() => Apply(1);
}

/// <summary>Counts cards for the album, including several at once.</summary>
public sealed class GetCollectiblesItemsQuestController(DailyQuestData quest) : BaseDailyQuestController(quest)
{
    public override void Dispose() => User.collectiblesData.ReceivedReward -= Count;
    protected override void Follow() => User.collectiblesData.ReceivedReward += Count;
    void Count(bool isNew) => Apply(1);
}
