using model.content;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>The player's tries. The one under way is kept, too: what was found is not lost with the game.</summary>
public sealed class FunnyDucksEventData : ActiveLocalEventBase<FunnyDucksEventModel>
{
    public int TryCount;
    public bool FreeTryAvailable = true;

    /// <summary>How often, in all runs, the player has gone on for nothing.</summary>
    public int FunnyDucksFails;

    public bool MainWindowShown;

    /// <summary>The row of ducks before which the player stands, from 0.</summary>
    public int CurrentStep;

    /// <summary>What going on costs now; -1 for nothing.</summary>
    public int CurrentSavePriceIndex = -1;

    public FunnyDucksPhase Phase;

    /// <summary>What the ducks of the row sit on.</summary>
    [JsonConverter(typeof(RewardItemConvertor))] public List<IReward> CurrentTargets = [];

    /// <summary>The duck before which the one stands that sits on nothing; -1 when there is none.</summary>
    public int EmptyTarget = -1;

    /// <summary>That duck has dived, and the player has gone on: all others sit on something.</summary>
    public bool EmptyTargetGone;

    /// <summary>What the player has found in this try and not yet taken home.</summary>
    [JsonConverter(typeof(RewardItemConvertor))] public List<IReward> CurrentRewards = [];

    public FunnyDucksEventData() { }

    public FunnyDucksEventData(FunnyDucksEventModel model) : base(model) { }

    /// <summary>Forgets the try that is under way.</summary>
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

/// <summary>Where a try stands.</summary>
public enum FunnyDucksPhase
{
    Start = 0,

    /// <summary>The player chooses a duck, or takes what he has.</summary>
    PlayerTurn = 1,

    /// <summary>The last duck sat on nothing: the player goes on, or loses what he has.</summary>
    Save = 2,
}
