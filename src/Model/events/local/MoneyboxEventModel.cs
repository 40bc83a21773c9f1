using MessagePack;
using model.config;
using model.content;
using model.user;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>A box that fills with coins when levels are won, and that can be bought with its contents.</summary>
[MessagePackObject]
public sealed class MoneyboxEventModel : BaseLocalEventModel
{
    [Key(20)] public List<MoneyboxEventSegment> Segments = [];

    /// <summary>The pack for the box. Set when the event begins.</summary>
    [IgnoreMember, JsonIgnore] public BankGoods? BankGood;

    [IgnoreMember, JsonIgnore] public string packId => Segment.packId;
    [IgnoreMember, JsonIgnore] public float MoneyMultiplier => Segment.MoneyMultiplier;
    [IgnoreMember, JsonIgnore] public int MinMoneyAmount => Segment.MinMoneyAmount;
    [IgnoreMember, JsonIgnore] public int MaxMoneyAmount => Segment.MaxMoneyAmount;

    MoneyboxEventSegment Segment => Segments.ElementAtOrDefault(SegmentIndex) ?? new MoneyboxEventSegment();

    public override int GetMaxSegmentIndex() => Segments.Count - 1;
}

[MessagePackObject]
public sealed class MoneyboxEventSegment : BaseModel
{
    /// <summary>The pack as which the box is sold.</summary>
    [Key(1)] public string packId = "";

    /// <summary>Coins in the box per coin from a level.</summary>
    [Key(2)] public float MoneyMultiplier;

    /// <summary>Number of coins from which it can be bought.</summary>
    [Key(3)] public int MinMoneyAmount;

    [Key(4)] public int MaxMoneyAmount;
}

/// <summary>The player's record of the box.</summary>
public sealed class MoneyboxEventData : ActiveLocalEventBase<MoneyboxEventModel>, IContainsEventIdRewardItem
{
    /// <summary>Preference with the fill level last shown in the window.</summary>
    const string ShownProgress = "mb_progress_value_current";

    public MoneyboxEventData() { }

    public MoneyboxEventData(MoneyboxEventModel model) : base(model) { }

    /// <summary>Number of coins last shown on the icon; -1 for none.</summary>
    [Passing] public int PrevIconCount = -1;

    /// <summary>Number of coins in the box.</summary>
    public int AccumulatedAmount;

    /// <summary>Whether the box has been presented in this run.</summary>
    [Passing] public bool AlreadyShownFirstWindow;

    /// <summary>Whether the player has learned that it can be bought.</summary>
    [Passing] public bool AlreadyShownMinWindow;

    /// <summary>Whether the time is over. The box ends after a last offer.</summary>
    [Passing] public bool NeedComplete;

    /// <summary>Whether the store has reported the price.</summary>
    [JsonIgnore] public bool WindowIsReady = true;

    /// <summary>Raised when the box has been bought.</summary>
    public event Action? SuccessBuy;

    public override void Reset()
    {
        base.Reset();
        PrevIconCount = -1;
        AccumulatedAmount = 0;
        AlreadyShownMinWindow = NeedComplete = false;
    }

    public void Process(string packId) => SuccessBuy?.Invoke();

    /// <summary>The box always uses the server's time.</summary>
    protected override void Begin()
    {
        startTimestamp = systemModel.ServerTime;
        AlreadyShownFirstWindow = false;
        UserGameData.System.DeletePreference(ShownProgress);
    }
}
