using model.config;
using Newtonsoft.Json;

namespace model.user;

/// <summary>The player's progress in the current battle pass. Steps are counted from 0, which is reached from the start.</summary>
public sealed class BattlePassData : BaseModel
{
    /// <summary>Raised when the premium rewards have been bought. The listener also gives the included portrait.</summary>
    public event Action? SuccessBuy;

    public string? id;
    public bool isInited;

    /// <summary>Whether it neither counts levels nor shows windows.</summary>
    [Passing] public bool isPaused;

    /// <summary>Server time at which the season ends.</summary>
    [Passing] public long endTimestamp;

    /// <summary>Reached steps whose reward can be claimed.</summary>
    public List<int> notReceivedFreeSteps = [];
    public List<int> notReceivedPremiumSteps = [];

    /// <summary>Total number of medals in this season.</summary>
    public int allItemCount;

    /// <summary>Medals towards the next step.</summary>
    public int notUsedItemCount;

    public int moneyboxCount;

    /// <summary>The step last shown as reached.</summary>
    [Passing] public int oldStep;

    /// <summary>The last reached step.</summary>
    public int passedStep;

    [Passing] public bool alreadyShownFirstWindow;
    [Passing] public bool progressWindowShown;
    [Passing] public bool alreadyShownLastChanceWindow;
    public bool alreadyBuy;

    /// <summary>Whether the premium rewards were bought after the end of the season.</summary>
    public bool isBoughtLate;

    /// <summary>End of the last completed season with bought premium rewards, in server time. They return with it if the clock was only ahead.</summary>
    [Passing] public long boughtUntil;

    [Passing] public List<int> passedMotivationStages = [];
    [Passing] public bool motivationTutorPassed;

    /// <summary>Index of the next portrait for buyers.</summary>
    public int additionalRewardIndex;

    /// <summary>The medals from which the next animation of the window starts.</summary>
    [Passing] public int oldMedalAnimation;
    [Passing] public int oldStepAnimation;
    [Passing] public int oldMaxMedalsAnimation;

    /// <summary>Index of a portrait that is still to be given, because there was no listener at the purchase; -1 for none.</summary>
    public int savedAdditionalRewardIndex = -1;

    public int completedLevels;

    /// <summary>Medals that fly in after a level.</summary>
    [JsonIgnore] public int lastLevelReceivedMedals;

    [JsonIgnore] public bool windowIsReady;

    /// <summary>Unlocks the premium rewards of all reached steps. Further calls do nothing.</summary>
    public void Buy()
    {
        if (alreadyBuy) return;
        Unlock();
        isBoughtLate = endTimestamp > 0 && systemModel.ServerTime > endTimestamp;

        if (SuccessBuy != null) SuccessBuy();
        else savedAdditionalRewardIndex = additionalRewardIndex;
    }

    /// <summary>Unlocks the same rewards without the portrait that comes with a purchase.</summary>
    public void Unlock()
    {
        alreadyBuy = true;
        for (int step = 1; step <= passedStep; step++)
            notReceivedPremiumSteps.AddIfNotContains(step);
    }

    /// <summary>Begins a season. Its first free step can be claimed immediately.</summary>
    public void Init()
    {
        if (isInited) return;
        isInited = true;
        notReceivedFreeSteps.Add(0);
    }

    /// <summary>Ends a season and prepares for the next one.</summary>
    public void Reset()
    {
        id = "";
        endTimestamp = 0;
        allItemCount = notUsedItemCount = moneyboxCount = oldStep = passedStep = completedLevels = 0;
        oldMedalAnimation = oldStepAnimation = oldMaxMedalsAnimation = 0;
        notReceivedFreeSteps.Clear();
        notReceivedPremiumSteps.Clear();
        passedMotivationStages.Clear();
        windowIsReady = alreadyShownFirstWindow = progressWindowShown = alreadyShownLastChanceWindow = false;
        alreadyBuy = isBoughtLate = motivationTutorPassed = isInited = false;
        isPaused = true;
        foreach (var key in (string[])["oldMedalsOnIcon", "oldMaxMedalsOnIcon", "oldStepOnIcon"]) UserGameData.System.DeletePreference(key);
    }

    /// <summary>Creates a copy without listeners.</summary>
    public BattlePassData Clone()
    {
        var copy = (BattlePassData)MemberwiseClone();
        copy.notReceivedFreeSteps = [.. notReceivedFreeSteps];
        copy.notReceivedPremiumSteps = [.. notReceivedPremiumSteps];
        copy.passedMotivationStages = [.. passedMotivationStages];
        copy.SuccessBuy = null;
        return copy;
    }

    public bool IsPaused() => isPaused;

    public void SetPause(bool value) => isPaused = value;

    public long GetEndTimestamp() => endTimestamp;
}
