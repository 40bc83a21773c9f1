using MessagePack;

namespace model.user;

/// <summary>The current animation of a building, if it is not the first one.</summary>
[MessagePackObject]
public class BuildingAnimIndex
{
    [Key(0)] public string? BuildingId;
    [Key(1)] public int AnimIndex;

    public BuildingAnimIndex() { }

    public BuildingAnimIndex(string? buildingId, int animIndex) => (BuildingId, AnimIndex) = (buildingId, animIndex);
}
