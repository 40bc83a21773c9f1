using MessagePack;

namespace model.events.server;

/// <summary>A clan collects its members' won levels.</summary>
[MessagePackObject]
public sealed class ClanRulerModel : ClanEventModel;

public sealed class ClanRulerData : ClanEventData<ClanRulerModel>
{
    public ClanRulerData() { }

    public ClanRulerData(ClanRulerModel model) : base(model) { }
}
