using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.content;

/// <summary>A scene of buildings.</summary>
[MessagePackObject]
public class BaseTerritoryModel : BaseModel
{
    [Key(0)] public string SpriteName = "";
    [Key(1)] public List<BuildingModel> AvailableBuildings = [];

    /// <summary>Buildings that stay visible while the finished scene builds itself up again.</summary>
    [Key(2)] public List<string> AlwaysObjects = [];

    /// <summary>The buildings that exist from the start.</summary>
    [Key(3)] public List<string> StartBuildings = [];

    /// <summary>The content group for the whole scene.</summary>
    [Key(4)] public ResourceGroup ResourceGroup;

    /// <summary>Limits for the camera's movement and zoom, on wide and narrow screens.</summary>
    [Key(5)] public MaxMinVal WideOffset = new();
    [Key(6)] public MaxMinVal TightOffset = new();
    [Key(7)] public MaxMinVal WideSize = new();
    [Key(8)] public MaxMinVal TightSize = new();

    [Key(100)] public RewardColor RewardColor;
}

/// <summary>A territory of the world.</summary>
[MessagePackObject]
public sealed class TerritoryModel : BaseTerritoryModel
{
    [Key(9)] public string ID = "";

    /// <summary>Reward for restoring the whole territory.</summary>
    [Key(10)] public RewardModel? Reward;

    /// <summary>Empty for the last one.</summary>
    [Key(13)] public string NextTerritoryID = "";

    [Key(14)] public bool IsFirstTerritory;
    [Key(15)] public string StartPreview = "";

    /// <summary>The key of its name.</summary>
    [Key(17)] public string MapLocale = "";

    /// <summary>Seconds.</summary>
    [Key(18)] public float DelayBeforePreview;

    /// <summary>Position of its picture in a message of the chat.</summary>
    [Key(19)] public float ChatPreviewPos;

    [IgnoreMember, JsonIgnore] public string CompletedPreviewSpriteName => ID + "_grade_1";
    [IgnoreMember, JsonIgnore] public string InProcessPreviewSpriteName => ID + "_grade_0";
}

[MessagePackObject]
public sealed class MaxMinVal
{
    [Key(0)] public float Min;
    [Key(1)] public float Max;

    public float GetLerp(float lerpVal) => float.Lerp(Min, Max, Math.Clamp(lerpVal, 0, 1));
}

public enum RewardColor
{
    Pink = 0,
    Blue = 1,
}
