using core;
using engine.tasks;
using model.user;

namespace daily.quests;

/// <summary>Watches what a task of the day counts, until it is done.</summary>
public abstract class BaseDailyQuestController(DailyQuestData quest) : BaseController, IDisposable
{
    public DailyQuestData Quest => quest;

    protected UserData User { get; } = SystemController.User;

    static DailyQuestsController Board => Features.Get<DailyQuestsController>();

    /// <summary>1 and more is all of it.</summary>
    public float GetProgress() => (float)quest.collectedCount / quest.targetCount;

    public bool IsCompleted() => GetProgress() >= 1;

    /// <summary>A task that is done listens to nothing.</summary>
    public void Init()
    {
        if (!IsCompleted()) Follow();
    }

    public abstract void Dispose();

    /// <summary>What the level that is being played would bring if it were won now.</summary>
    public virtual int GetLevelProgress() => 0;

    public void Apply(int value)
    {
        if (value == 0) return;
        quest.notClampedCollectedCount = quest.collectedCount += value;
        Board.NeedsShowProgressAnimation = true;
        if (IsCompleted())
        {
            quest.collectedCount = quest.targetCount;
            quest.HasReward = true;
            Dispose();
            Board.OpenState.SetOpen(true);
            Board.CheckProgress();
        }
        Board.SendStatistic("daily_quest", "fill", value, text: quest.type.ToString());
        SystemController.UserController.SaveUserData(sendServer: true, addDelay: true).Forget();
    }

    protected abstract void Follow();
}
