using MessagePack;

namespace model.events.server;

/// <summary>A clan collects items that are attached to pieces of the board.</summary>
[MessagePackObject]
public sealed class ClanCascadeModel : ClanEventModel
{
    /// <summary>Probability that a new piece has an item, until the board has the maximum number.</summary>
    [Key(33)] public float TagProbability;
    [Key(34)] public int TagMaxNumber;

    [Key(35)] public int TagStartNumber;
}

public sealed class ClanCascadeData : ClanEventData<ClanCascadeModel>
{
    public ClanCascadeData() { }

    public ClanCascadeData(ClanCascadeModel model) : base(model) { }
}
