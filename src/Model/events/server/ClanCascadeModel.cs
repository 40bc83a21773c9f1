using MessagePack;

namespace model.events.server;

/// <summary>A clan collects what hangs on pieces of the board.</summary>
[MessagePackObject]
public sealed class ClanCascadeModel : ClanEventModel
{
    /// <summary>How likely a new piece has one, while the board has fewer than the most it may have.</summary>
    [Key(33)] public float TagProbability;
    [Key(34)] public int TagMaxNumber;

    [Key(35)] public int TagStartNumber;
}

public sealed class ClanCascadeData : ClanEventData<ClanCascadeModel>
{
    public ClanCascadeData() { }

    public ClanCascadeData(ClanCascadeModel model) : base(model) { }
}
