using model.config;
using Newtonsoft.Json;

namespace model.user;

/// <summary>The player's progress in the current battle pass. Steps count from 0, the one reached from the start.</summary>
public sealed class BattlePassData : BaseModel
{
    /// <summary>The premium rewards were bought. Whoever listens also gives the picture that comes with them.</summary>
    public event Action? SuccessBuy;

    public string? id;
    public bool isInited;

    /// <summary>Neither counts levels nor shows windows.</summary>
    public bool isPaused;

    /// <summary>When the season ends, by the server's clock.</summary>
    public long endTimestamp;

    /// <summary>Steps reached whose reward waits to be claimed.</summary>
    public List<int> notReceivedFreeSteps = [];
    public List<int> notReceivedPremiumSteps = [];

    /// <summary>Medals of this pass.</summary>
    public int allItemCount;

    /// <summary>Medals towards the next step.</summary>
    public int notUsedItemCount;

    public int moneyboxCount;

    /// <summary>The step last shown as reached.</summary>
    public int oldStep;

    /// <summary>The last step reached.</summary>
    public int passedStep;

    public bool alreadyShownFirstWindow;
    public bool progressWindowShown;
    public bool alreadyShownLastChanceWindow;
    public bool alreadyBuy;
    public List<int> passedMotivationStages = [];
    public bool motivationTutorPassed;

    /// <summary>The next picture given with the premium rewards.</summary>
    public int additionalRewardIndex;

    /// <summary>Where the progress window starts its next animation.</summary>
    public int oldMedalAnimation;
    public int oldStepAnimation;
    public int oldMaxMedalsAnimation;

    /// <summary>A picture still to be given, as nobody listened to the purchase; -1 for none.</summary>
    public int savedAdditionalRewardIndex = -1;

    public int completedLevels;

    /// <summary>For the medals that fly in after a level.</summary>
    [JsonIgnore] public int lastLevelReceivedMedals;

    [JsonIgnore] public bool windowIsReady;

    /// <summary>Grants the premium rewards of all steps reached. A pass is bought once.</summary>
    public void Buy()
    {
        if (alreadyBuy) return;
        alreadyBuy = true;
        for (int step = 1; step <= passedStep; step++)
            notReceivedPremiumSteps.AddIfNotContains(step);

        if (SuccessBuy != null) SuccessBuy();
        else savedAdditionalRewardIndex = additionalRewardIndex;
    }

    /// <summary>Begins a season. Its first free step can be claimed at once.</summary>
    public void Init()
    {
        if (isInited) return;
        isInited = true;
        notReceivedFreeSteps.Add(0);
    }

    /// <summary>Ends a pass and prepares for the next.</summary>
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
        alreadyBuy = motivationTutorPassed = isInited = false;
        isPaused = true;
        foreach (var key in (string[])["oldMedalsOnIcon", "oldMaxMedalsOnIcon", "oldStepOnIcon"]) UserGameData.System.DeletePreference(key);
    }

    /// <summary>A copy of its own, which nobody listens to.</summary>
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
