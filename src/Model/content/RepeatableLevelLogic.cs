using MessagePack;
using model.config;

namespace model.content;

/// <summary>Certain levels, followed by further ones at a fixed interval.</summary>
[MessagePackObject]
public sealed class RepeatableLevelLogic : BaseModel
{
    [Key(0)] public List<int> SpecificLevels = [];

    /// <summary>Interval beyond the list; 0 for none.</summary>
    [Key(1)] public int ValueForRepeats;

    public bool CheckConditions(int userLevel) => SpecificLevels.Contains(userLevel)
        || SpecificLevels.DefaultIfEmpty().Max() is var last && ValueForRepeats > 0 && userLevel > last && (userLevel - last) % ValueForRepeats == 0;
}
