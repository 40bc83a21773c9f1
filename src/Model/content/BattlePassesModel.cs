using MessagePack;

namespace model.content;

/// <summary>All battle passes. The server selects the current one.</summary>
[MessagePackObject]
public sealed class BattlePassesModel
{
    [Key(0)] public bool isAvailable = true;
    [Key(1)] public int availableAtLevel;
    [Key(2)] public List<BattlePassModel> list = [];
}
