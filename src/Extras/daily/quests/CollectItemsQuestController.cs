using core;
using model.user;

namespace daily.quests;

/// <summary>Counts the points that an event or the season gives for levels.</summary>
public sealed class CollectItemsQuestController(DailyQuestData quest) : BaseDailyQuestController(quest)
{
    public override void Dispose() => EventAggregator.RemoveListener<DailyItemsCollected>(this);

    protected override void Follow() => EventAggregator.AddListener<DailyItemsCollected>(this, gain =>
    {
        if (gain.Quest == Quest.type) Apply(gain.Count);
    });
}
