using MessagePack;
using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>A row of gifts and packs that are taken one after another. The last ones repeat as long as the offer lasts.</summary>
[MessagePackObject]
public sealed class EndlessSaleModel : BaseLocalEventModel
{
    [Key(20)] public int RepeatableCountAtLast;

    /// <summary>Unordered; each segment has its own order.</summary>
    [Key(21), JsonConverter(typeof(PositionListConverter<EndlessSaleStepModel>))]
    public List<EndlessSaleStepModel> Steps = [];

    /// <summary>Whether the contents of the cards are shown without a tap.</summary>
    [Key(22)] public bool needForceShowRewardTooltip;

    /// <summary>Content groups of the window, which are loaded while it is open.</summary>
    [Key(23)] public ResourceGroup WinResourceGroup;

    /// <summary>Remark after the first purchase.</summary>
    [Key(24)] public BubbleModel? afterBuyBubble;

    [Key(25)] public List<EndlessSaleSegment> Segments = [];

    /// <summary>This player's order, as indices of <see cref="Steps"/>.</summary>
    [IgnoreMember, JsonIgnore] public List<int> StepIndexes => Segments.ElementAtOrDefault(SegmentIndex)?.StepIndexes ?? [];

    public override int GetMaxSegmentIndex() => Segments.Count - 1;

    /// <summary>Wraps a position beyond the end around to the repeated part.</summary>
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

    /// <summary>The pack itself. Set when the offer begins.</summary>
    [IgnoreMember, JsonIgnore] public BankGoods? BankGood;

    public bool IsFree() => packId.Length == 0;
}

/// <summary>The player's record of the offer.</summary>
public sealed class EndlessSaleData : ActiveLocalEventBase<EndlessSaleModel>, IContainsEventIdRewardItem
{
    public EndlessSaleData() { }

    public EndlessSaleData(EndlessSaleModel model) : base(model) { }

    /// <summary>Position of the next card to take.</summary>
    public int CurrentStepIndex;

    /// <summary>Whether the window has been opened in this run.</summary>
    [Passing] public bool AlreadyShownFirstWindow;

    public bool AlreadyBoughtSomething;

    /// <summary>Whether the player has seen the explanation.</summary>
    [Passing] public bool AlreadyStarted;

    /// <summary>Whether the time is over. The offer ends once its window is closed.</summary>
    [Passing] public bool NeedComplete;

    public override void Reset()
    {
        base.Reset();
        CurrentStepIndex = 0;
        AlreadyShownFirstWindow = AlreadyBoughtSomething = AlreadyStarted = NeedComplete = false;
    }

    /// <summary>Returns the configuration index of the next step to take.</summary>
    public int CurrentStep() => NextStep(0);

    /// <summary>Returns the configuration index of a later step.</summary>
    public int NextStep(int offset) => Proto!.StepIndexes[Proto.Wrap(CurrentStepIndex + offset)];

    public void ToNextIndex() => CurrentStepIndex = Proto?.Wrap(CurrentStepIndex + 1) ?? CurrentStepIndex + 1;

    /// <summary>Called when a pack has been paid for. One that arrives after the end of the run does not advance the next one.</summary>
    public void Process(string packId)
    {
        if (GetCooldownTimestamp() < 0) ToNextIndex();
    }
}
