using level.kinds;
using model.user;

namespace daily.quests;

/// <summary>Counts earned or spent stars.</summary>
public sealed class StarsDailyQuestController(DailyQuestData quest, bool isSpend) : BaseDailyQuestController(quest)
{
    /// <summary>Only levels of the main series give a star.</summary>
    public override int GetLevelProgress() => isSpend || !LevelKind.Current.PaysStar ? 0 : 1;

    public override void Dispose() => User.stars.StarsAmountChanged -= Count;

    protected override void Follow() => User.stars.StarsAmountChanged += Count;

    void Count(int before, int now) => Apply(Math.Max(isSpend ? before - now : now - before, 0));
}
