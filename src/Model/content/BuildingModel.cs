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

    /// <summary>When, and how, it changes as the finished territory builds itself up once more.</summary>
    [Key(3)] public int FastInstantiateFrame;
    [Key(5)] public FastInstantiateType FastInstantiateType;

    /// <summary>Seconds before it is set up.</summary>
    [Key(6)] public float InstantiateSecondsDelay;

    /// <summary>Moves it on some screens.</summary>
    [Key(8)] public BuildingMoverModel? MoverModel;

    /// <summary>Its further changes in the build-up.</summary>
    [Key(9)] public List<FastInstantiateBuildingUpdate> AnimUpdates = [];

    [Key(10)] public bool DestroyAfterLastAnimUpdate;
    [Key(11)] public bool FastInstantiateWithoutAnim;

    /// <summary>Comes in three looks, from which the player chooses.</summary>
    [Key(12)] public bool HasVariants;

    /// <summary>The look chosen in advance, from 0; -1 for none.</summary>
    [Key(13)] public int PreselectedVariantIndex = -1;

    /// <summary>What steps aside while the player chooses.</summary>
    [Key(14)] public List<string> HideInReselect = [];

    /// <summary>How the camera shows it.</summary>
    [Key(15)] public Vector3 CamPosOffset;
    [Key(16)] public float CameraZoomSize = 100;
    [Key(17)] public float CameraZoomSpeed = 0.6f;

    [Key(18)] public List<string> VariantsIconsName = [];

    string[]? _variants;

    /// <summary>The ids of its looks; null when it has but one.</summary>
    [IgnoreMember, JsonIgnore]
    public IReadOnlyList<string>? Variants => HasVariants ? _variants ??= [$"{ID}_v1", $"{ID}_v2", $"{ID}_v3"] : null;

    [IgnoreMember, JsonIgnore] public bool IsVariantPreselected => PreselectedVariantIndex >= 0;

    /// <summary>Its own id when it has but one look.</summary>
    public string GetVariantName(int index) => Variants is { } looks ? looks[Math.Clamp(index, 0, looks.Count - 1)] : ID;

    public string GetPreselectedVariant() => GetVariantName(PreselectedVariantIndex);

    /// <summary>The same building with one look; nothing that it holds is shared.</summary>
    internal BuildingModel CreateVariant(string id)
    {
        var variant = RecordCodec.Read<BuildingModel>(RecordCodec.Write(this));
        variant.ID = id;
        variant.HasVariants = false;
        return variant;
    }
}

/// <summary>What the build-up of a finished territory does with a building.</summary>
public enum FastInstantiateType : short
{
    None = 0,
    Show = 1,
    Hide = 2,

    /// <summary>The building is shown before those that rise with it.</summary>
    ShowBefore = 3,

    /// <summary>There before the others, and taken away again.</summary>
    ShowBeforeHide = 4,
}

[MessagePackObject]
public sealed class FastInstantiateBuildingUpdate
{
    /// <summary>Counted from the building's own.</summary>
    [Key(0)] public int Frame;

    /// <summary>The animation shown from then on.</summary>
    [Key(1)] public int Index;

    [Key(2)] public bool PlayTransition;
}

/// <summary>Offsets for screens that are wider than a ratio; the largest ratio that fits counts.</summary>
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
