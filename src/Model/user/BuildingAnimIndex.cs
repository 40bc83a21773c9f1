using MessagePack;

namespace model.user;

/// <summary>The animation that a building shows instead of its first.</summary>
[MessagePackObject]
public class BuildingAnimIndex
{
    [Key(0)] public string? BuildingId;
    [Key(1)] public int AnimIndex;

    public BuildingAnimIndex() { }

    public BuildingAnimIndex(string? buildingId, int animIndex) => (BuildingId, AnimIndex) = (buildingId, animIndex);
}
