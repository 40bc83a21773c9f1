using MessagePack;
using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>A pack with extra moves for players who have run out of them.</summary>
[MessagePackObject]
public sealed class QuitEventModel : BaseLocalEventModel
{
    [Key(20)] public List<QuitEventSegment> Segments = [];

    /// <summary>The pack itself. Set when the offer begins.</summary>
    [IgnoreMember, JsonIgnore] public BankGoods? bankGood;

    [IgnoreMember, JsonIgnore] public string packId => Segment.packId;
    [IgnoreMember, JsonIgnore] public float Discount => Segment.Discount;

    QuitEventSegment Segment => Segments.ElementAtOrDefault(SegmentIndex) ?? new QuitEventSegment();

    public override int GetMaxSegmentIndex() => Segments.Count - 1;
}

[MessagePackObject]
public sealed class QuitEventSegment : BaseModel
{
    [Key(1)] public string packId = "";

    /// <summary>Displayed percentage.</summary>
    [Key(2)] public int Discount;
}

/// <summary>The player's record of the offer. It ends when the pack is bought.</summary>
public sealed class QuitEventData : ActiveLocalEventBase<QuitEventModel>, IContainsEventIdRewardItem
{
    public QuitEventData() { }

    public QuitEventData(QuitEventModel model) : base(model) { }

    public event Action? SuccessBuy;

    public void Process(string packId) => SuccessBuy?.Invoke();
}
