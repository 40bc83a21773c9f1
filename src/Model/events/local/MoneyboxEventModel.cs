using MessagePack;
using model.config;
using model.content;
using model.user;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>A box that won levels fill with coins, and that is sold with all it holds.</summary>
[MessagePackObject]
public sealed class MoneyboxEventModel : BaseLocalEventModel
{
    [Key(20)] public List<MoneyboxEventSegment> Segments = [];

    /// <summary>The pack itself, found when the event begins.</summary>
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
    /// <summary>The pack that the box is sold as.</summary>
    [Key(1)] public string packId = "";

    /// <summary>Coins in the box for each that a level pays.</summary>
    [Key(2)] public float MoneyMultiplier;

    /// <summary>From here on it can be bought.</summary>
    [Key(3)] public int MinMoneyAmount;

    [Key(4)] public int MaxMoneyAmount;
}

/// <summary>The player's record of the box.</summary>
public sealed class MoneyboxEventData : ActiveLocalEventBase<MoneyboxEventModel>, IContainsEventIdRewardItem
{
    /// <summary>How full the window has shown the box.</summary>
    const string ShownProgress = "mb_progress_value_current";

    public MoneyboxEventData() { }

    public MoneyboxEventData(MoneyboxEventModel model) : base(model) { }

    /// <summary>What the icon has shown; -1 for nothing yet.</summary>
    public int PrevIconCount = -1;

    /// <summary>The coins in the box.</summary>
    public int AccumulatedAmount;

    /// <summary>The box has been presented in this run.</summary>
    public bool AlreadyShownFirstWindow;

    /// <summary>The player knows that it can be bought.</summary>
    public bool AlreadyShownMinWindow;

    /// <summary>The time is over; the box ends after a last chance to buy it.</summary>
    public bool NeedComplete;

    /// <summary>The store has told the price.</summary>
    [JsonIgnore] public bool WindowIsReady = true;

    public event Action? SuccessBuy;

    public override void Reset()
    {
        base.Reset();
        PrevIconCount = -1;
        AccumulatedAmount = 0;
        AlreadyShownMinWindow = NeedComplete = false;
    }

    public void Process(string packId) => SuccessBuy?.Invoke();

    /// <summary>The box's time is always the server's.</summary>
    protected override void Begin()
    {
        startTimestamp = systemModel.ServerTime;
        AlreadyShownFirstWindow = false;
        UserGameData.System.DeletePreference(ShownProgress);
    }
}
