using MessagePack;
using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>A row of gifts and packs that are taken one after the other. The last ones come again for as long as the offer lasts.</summary>
[MessagePackObject]
public sealed class EndlessSaleModel : BaseLocalEventModel
{
    [Key(20)] public int RepeatableCountAtLast;

    /// <summary>In no order: each segment has its own.</summary>
    [Key(21), JsonConverter(typeof(PositionListConverter<EndlessSaleStepModel>))]
    public List<EndlessSaleStepModel> Steps = [];

    /// <summary>What the cards give is shown without a tap.</summary>
    [Key(22)] public bool needForceShowRewardTooltip;

    /// <summary>The content of the window, held while it is open.</summary>
    [Key(23)] public ResourceGroup WinResourceGroup;

    /// <summary>Said after the first purchase.</summary>
    [Key(24)] public BubbleModel? afterBuyBubble;

    [Key(25)] public List<EndlessSaleSegment> Segments = [];

    /// <summary>The order for this player, by position in <see cref="Steps"/>.</summary>
    [IgnoreMember, JsonIgnore] public List<int> StepIndexes => Segments.ElementAtOrDefault(SegmentIndex)?.StepIndexes ?? [];

    public override int GetMaxSegmentIndex() => Segments.Count - 1;

    /// <summary>Leads a place past the end of the order back to those that come again.</summary>
    public int Wrap(int place)
    {
        var count = StepIndexes.Count;
        if (place < count || count == 0) return place;
        var repeated = Math.Clamp(RepeatableCountAtLast, 1, count);
        return count - repeated + (place - count) % repeated;
    }
}

[MessagePackObject]
public sealed class EndlessSaleSegment : BaseModel
{
    [Key(1)] public List<int> StepIndexes = [];
}

[MessagePackObject]
public sealed class EndlessSaleStepModel : BaseModel
{
    [Key(1)] public RewardModel? RewardModel;

    /// <summary>The pack that is sold; empty for a gift.</summary>
    [Key(2)] public string packId = "";

    /// <summary>The pack itself, found when the offer begins.</summary>
    [IgnoreMember, JsonIgnore] public BankGoods? BankGood;

    public bool IsFree() => packId.Length == 0;
}

/// <summary>The player's record of the offer.</summary>
public sealed class EndlessSaleData : ActiveLocalEventBase<EndlessSaleModel>, IContainsEventIdRewardItem
{
    public EndlessSaleData() { }

    public EndlessSaleData(EndlessSaleModel model) : base(model) { }

    /// <summary>The place of the card that can be taken now.</summary>
    public int CurrentStepIndex;

    /// <summary>The window has been opened in this run.</summary>
    public bool AlreadyShownFirstWindow;

    public bool AlreadyBoughtSomething;

    /// <summary>The player has been told how it works.</summary>
    public bool AlreadyStarted;

    /// <summary>The time is over; the offer ends when nobody looks at it.</summary>
    public bool NeedComplete;

    public override void Reset()
    {
        base.Reset();
        CurrentStepIndex = 0;
        AlreadyShownFirstWindow = AlreadyBoughtSomething = AlreadyStarted = NeedComplete = false;
    }

    /// <summary>The step that can be taken now, by its position in the configuration.</summary>
    public int CurrentStep() => NextStep(0);

    /// <summary>The step so many cards further on.</summary>
    public int NextStep(int offset) => Proto!.StepIndexes[Proto.Wrap(CurrentStepIndex + offset)];

    public void ToNextIndex() => CurrentStepIndex = Proto?.Wrap(CurrentStepIndex + 1) ?? CurrentStepIndex + 1;

    /// <summary>A pack was paid for.</summary>
    public void Process(string packId) => ToNextIndex();
}
