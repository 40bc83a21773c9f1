using MessagePack;

namespace model.content;

/// <summary>The battle passes. The server says which of them runs.</summary>
[MessagePackObject]
public sealed class BattlePassesModel
{
    [Key(0)] public bool isAvailable = true;
    [Key(1)] public int availableAtLevel;
    [Key(2)] public List<BattlePassModel> list = [];
}
