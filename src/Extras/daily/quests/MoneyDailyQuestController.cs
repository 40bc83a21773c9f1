/*
 * Feeds changes of the Hard balance into a daily task's progress, from Follow until Dispose.
 */
using model.config;
using model.user;

namespace daily.quests;

/// <summary>Counts earned or spent coins.</summary>
public sealed class MoneyDailyQuestController(DailyQuestData quest, bool isSpend) : BaseDailyQuestController(quest)
{
    public override void Dispose() => User.money.MoneyAmountChanged -= Count;

    protected override void Follow() => User.money.MoneyAmountChanged += Count;

    void Count(MoneyData.Types type, int before, int now)
    {
        // When spending counts, 100 to 70 applies 30; otherwise the negative difference becomes 0.
        if (type == MoneyData.Types.Hard) Apply(Math.Max(isSpend ? before - now : now - before, 0));
    }
}
