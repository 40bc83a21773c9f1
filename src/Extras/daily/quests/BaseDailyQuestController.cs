using core;
using engine.tasks;
using model.user;

namespace daily.quests;

/// <summary>Counts the progress of a daily task until it is complete.</summary>
public abstract class BaseDailyQuestController(DailyQuestData quest) : BaseController, IDisposable
{
    public DailyQuestData Quest => quest;

    protected UserData User { get; } = SystemController.User;

    static DailyQuestsController Board => Features.Get<DailyQuestsController>();

    /// <summary>Returns the progress; 1 or more if complete.</summary>
    public float GetProgress() => (float)quest.collectedCount / quest.targetCount;

    public bool IsCompleted() => GetProgress() >= 1;

    /// <summary>Starts to count, unless the task is complete.</summary>
    public void Init()
    {
        if (!IsCompleted()) Follow();
    }

    public abstract void Dispose();

    /// <summary>Returns the progress that winning the current level would bring.</summary>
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
        SystemController.UserController.SaveUserData().Forget();
    }

    protected abstract void Follow();
}
