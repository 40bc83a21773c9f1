using System.Numerics;
using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.content;

/// <summary>Something that quests build, change or remove in a territory.</summary>
[MessagePackObject]
public sealed class BuildingModel : BaseModel
{
    /// <summary>Unique in the whole world.</summary>
    [Key(0)] public string ID = "";

    [Key(1)] public Vector3 Position;

    /// <summary>When and how it changes while a finished territory builds itself up again.</summary>
    [Key(3)] public int FastInstantiateFrame;
    [Key(5)] public FastInstantiateType FastInstantiateType;

    /// <summary>Seconds before it appears.</summary>
    [Key(6)] public float InstantiateSecondsDelay;

    /// <summary>Moves it on some screens.</summary>
    [Key(8)] public BuildingMoverModel? MoverModel;

    /// <summary>Its further changes during the build-up.</summary>
    [Key(9)] public List<FastInstantiateBuildingUpdate> AnimUpdates = [];

    [Key(10)] public bool DestroyAfterLastAnimUpdate;
    [Key(11)] public bool FastInstantiateWithoutAnim;

    /// <summary>Whether the player chooses one of three looks.</summary>
    [Key(12)] public bool HasVariants;

    /// <summary>Index of the preselected look; -1 for none.</summary>
    [Key(13)] public int PreselectedVariantIndex = -1;

    /// <summary>Buildings that are hidden while the player chooses.</summary>
    [Key(14)] public List<string> HideInReselect = [];

    /// <summary>How the camera shows it.</summary>
    [Key(15)] public Vector3 CamPosOffset;
    [Key(16)] public float CameraZoomSize = 100;
    [Key(17)] public float CameraZoomSpeed = 0.6f;

    [Key(18)] public List<string> VariantsIconsName = [];

    string[]? _variants;

    /// <summary>The ids of its looks; null if it has only one.</summary>
    [IgnoreMember, JsonIgnore]
    public IReadOnlyList<string>? Variants => HasVariants ? _variants ??= [$"{ID}_v1", $"{ID}_v2", $"{ID}_v3"] : null;

    [IgnoreMember, JsonIgnore] public bool IsVariantPreselected => PreselectedVariantIndex >= 0;

    /// <summary>Returns its own id if it has only one look.</summary>
    public string GetVariantName(int index) => Variants is { } looks ? looks[Math.Clamp(index, 0, looks.Count - 1)] : ID;

    public string GetPreselectedVariant() => GetVariantName(PreselectedVariantIndex);

    /// <summary>Creates a copy of the building for a single look.</summary>
    internal BuildingModel CreateVariant(string id)
    {
        var variant = RecordCodec.Read<BuildingModel>(RecordCodec.Write(this));
        variant.ID = id;
        variant.HasVariants = false;
        return variant;
    }
}

/// <summary>How a building appears while a finished territory builds itself up again.</summary>
public enum FastInstantiateType : short
{
    None = 0,
    Show = 1,
    Hide = 2,

    /// <summary>Visible before those that rise with it.</summary>
    ShowBefore = 3,

    /// <summary>Visible before the others, and then removed.</summary>
    ShowBeforeHide = 4,
}

[MessagePackObject]
public sealed class FastInstantiateBuildingUpdate
{
    /// <summary>Relative to the time of the building itself.</summary>
    [Key(0)] public int Frame;

    /// <summary>The animation shown afterwards.</summary>
    [Key(1)] public int Index;

    [Key(2)] public bool PlayTransition;
}

/// <summary>Offsets for screens that are wider than a certain ratio. The largest matching ratio is used.</summary>
[MessagePackObject]
public sealed class BuildingMoverModel
{
    [Key(0)] public List<RatioOffset> Offsets = [];
}

[MessagePackObject]
public sealed class RatioOffset
{
    [Key(0)] public float MinRatio;
    [Key(1)] public Vector3 Offset;
}
