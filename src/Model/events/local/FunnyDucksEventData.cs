using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>The player's tries. The current one is stored, too, so that finds are not lost when the game ends.</summary>
public sealed class FunnyDucksEventData : ActiveLocalEventBase<FunnyDucksEventModel>
{
    public int TryCount;
    public bool FreeTryAvailable = true;

    /// <summary>Number of free continuations used in all runs.</summary>
    public int FunnyDucksFails;

    [Passing] public bool MainWindowShown;

    /// <summary>Index of the current row of ducks.</summary>
    public int CurrentStep;

    /// <summary>Index of the current price for continuing; -1 if it is free.</summary>
    public int CurrentSavePriceIndex = -1;

    public FunnyDucksPhase Phase;

    /// <summary>The finds under the ducks of the current row.</summary>
    [JsonConverter(typeof(RewardItemConvertor))] public List<IReward> CurrentTargets = [];

    /// <summary>Index of the duck in this row that hides nothing; -1 for none.</summary>
    public int EmptyTarget = -1;

    /// <summary>Whether that duck has dived and the player has continued, so that all others hide something.</summary>
    public bool EmptyTargetGone;

    /// <summary>Finds of this try that have not been taken home.</summary>
    [JsonConverter(typeof(RewardItemConvertor))] public List<IReward> CurrentRewards = [];

    public FunnyDucksEventData() { }

    public FunnyDucksEventData(FunnyDucksEventModel model) : base(model) { }

    /// <summary>Deletes the current try.</summary>
    public void ResetTry()
    {
        CurrentStep = 0;
        CurrentSavePriceIndex = EmptyTarget = -1;
        EmptyTargetGone = false;
        CurrentTargets = [];
        CurrentRewards = [];
        Phase = FunnyDucksPhase.Start;
    }

    public override void Reset()
    {
        base.Reset();
        ResetTry();
        TryCount = 0;
        FreeTryAvailable = true;
        MainWindowShown = false;
    }
}

/// <summary>The phases of a try.</summary>
public enum FunnyDucksPhase
{
    Start = 0,

    /// <summary>The player chooses a duck or takes the finds.</summary>
    PlayerTurn = 1,

    /// <summary>The last duck hid nothing: the player continues or loses the finds.</summary>
    Save = 2,
}
