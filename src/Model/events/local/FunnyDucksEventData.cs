using model.content;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>The player's tries. The one under way lasts only as long as the game runs.</summary>
public sealed class FunnyDucksEventData : ActiveLocalEventBase<FunnyDucksEventModel>
{
    public int TryCount;
    public bool FreeTryAvailable = true;

    /// <summary>How often, in all runs, the player has gone on for nothing.</summary>
    public int FunnyDucksFails;

    /// <summary>From now on, going on has its price.</summary>
    public bool FreeTryClicked;

    public bool MainWindowShown;

    /// <summary>The row, from 0.</summary>
    [JsonIgnore] public int CurrentStep;

    /// <summary>What going on costs now; -1 for nothing.</summary>
    [JsonIgnore] public int CurrentSavePriceIndex = -1;

    /// <summary>The last duck hid nothing.</summary>
    [JsonIgnore] public bool IsInSaveState;

    [JsonIgnore] public List<FunnyDucksTargetModel> CurrentTargets = [];

    /// <summary>What has been found.</summary>
    [JsonIgnore] public List<IReward> CurrentRewards = [];

    /// <summary>Where the window goes on when it is opened again.</summary>
    [JsonIgnore] public string StateName = "Start";

    [JsonIgnore] public bool IsShopState;

    /// <summary>The window is open: the event does not end under the player's hands.</summary>
    [JsonIgnore] public bool InProgress;

    public FunnyDucksEventData() { }

    public FunnyDucksEventData(FunnyDucksEventModel model) : base(model) { }

    /// <summary>Forgets the try that is under way.</summary>
    public void ResetTry()
    {
        CurrentStep = 0;
        CurrentSavePriceIndex = -1;
        IsInSaveState = false;
        CurrentTargets = [];
        CurrentRewards = [];
        StateName = "Start";
    }

    public override void Reset()
    {
        base.Reset();
        TryCount = 0;
        FreeTryAvailable = true;
        FreeTryClicked = MainWindowShown = false;
    }
}

/// <summary>A duck.</summary>
public sealed class FunnyDucksTargetModel
{
    public bool IsOpened;

    /// <summary>Null when it hides nothing.</summary>
    public IReward? Reward;
}
