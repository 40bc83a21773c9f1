using MessagePack;

namespace model.config;

/// <summary>Internal features that can be switched on from outside.</summary>
[MessagePackObject]
public sealed class ActiveMechanicsModel
{
    [Key(0)] public List<Mechanic> activeMechanics = [];

    public enum Mechanic
    {
        CheckTimeWithHttpClient = 0,
    }
}
