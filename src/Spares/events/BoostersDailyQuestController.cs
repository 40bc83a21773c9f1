using daily.quests;
using model.content.boosters;
using model.user;

namespace spares.events;

/// <summary>Counts every change in the stock of a booster, up or down. No type of task uses it yet.</summary>
/// <param name="type">NONE for all boosters.</param>
public sealed class BoostersDailyQuestController(DailyQuestData quest, TYPE type) : BaseDailyQuestController(quest)
{
    public override void Dispose()
    {
        foreach (var booster in User.boosters) booster.ValueChanged -= Count;
    }

    protected override void Follow()
    {
        var boosters = type == TYPE.NONE ? User.boosters : User.boosters.Where(booster => booster.type == type).Take(1);
        foreach (var booster in boosters) booster.ValueChanged += Count;
    }

    void Count(TYPE changed, int before, int now) => Apply(1);
}
