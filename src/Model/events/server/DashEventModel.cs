using MessagePack;

namespace model.events.server;

/// <summary>A short session in which levels won at the first try score most. Only the first place wins.</summary>
[MessagePackObject]
public sealed class DashEventModel : SessionEventModel
{
    [Key(30)] public int FirstTryScore;
    [Key(31)] public int SecondTryScore;
    [Key(32)] public int ThirdPlusTryScore;

    /// <summary>Prefixes of series whose levels do not count.</summary>
    [Key(33)] public List<string> IgnoreLevels = [];

    /// <summary>Whether bonus levels are ignored.</summary>
    [Key(34)] public bool IgnoreBonus;

    protected override (List<string> Series, bool Bonus) GetIgnored() => (IgnoreLevels, IgnoreBonus);
}

public sealed class DashEventData : SessionEventData<DashEventModel>
{
    public DashEventData() { }

    public DashEventData(DashEventModel model) : base(model) { }
}
