using MessagePack;
using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>A tower: won levels lead up, lost ones down to the last safe floor.</summary>
[MessagePackObject]
public sealed class SkillEventModel : BaseLocalEventModel
{
    /// <summary>The floors from bottom to top. A newly read tower replaces the existing one.</summary>
    [Key(20), JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<SkillStageLevel> Levels = [];

    /// <summary>Number of losses without consequences until the next safe floor.</summary>
    [Key(22)] public int FreeReviewCount;

    /// <summary>Remarks in the tower, as keys from which one is chosen at random.</summary>
    [Key(23)] public List<string> StartTowerBubble = [];
    [Key(24)] public List<string> FirstFloorCompleteBubble = [];
    [Key(25)] public List<string> LastFloorCompleteBubble = [];
    [Key(26)] public List<string> PreLastFloorCompleteBubble = [];
    [Key(27)] public List<string> FloorCompleteBubble = [];
    [Key(28)] public List<string> FailTowerBubble = [];
    [Key(29)] public List<string> LoseLifeBubble = [];
}

[MessagePackObject]
public sealed class SkillStageLevel : BaseModel
{
    /// <summary>The contents of the floor's chest; null for no chest.</summary>
    [Key(0)] public RewardModel? Reward;

    [Key(1)] public GradeVisualType VisualType;

    /// <summary>Whether players cannot fall below this floor.</summary>
    [Key(2)] public bool IsCheckPoint;

    /// <summary>Whether the tower opens automatically when the player arrives here.</summary>
    [Key(3)] public bool NeedAutoshow;
}

/// <summary>The look of a floor.</summary>
public enum GradeVisualType
{
    Simple = 0,
    SimpleLiana = 1,
    SimpleLiana1 = 2,
    Red = 3,
    Blue = 4,
}
