using System.Numerics;
using MessagePack;
using Newtonsoft.Json;

namespace model.tutorial;

/// <summary>Where a hand or an arrow points, and how it moves.</summary>
[MessagePackObject]
public sealed class PointerConfig
{
    /// <summary>In degrees.</summary>
    [Key(0)] public int rotation;

    /// <summary>How far it stays away from its target.</summary>
    [Key(1)] public int offset;

    /// <summary>Moves the point to which the pointer points.</summary>
    [Key(2)] public Vector3 pointerOffset;

    /// <summary>A place in the world.</summary>
    [Key(3)] public Vector3 targetPosition;

    /// <summary>How much further than others an arrow draws back before it pokes.</summary>
    [Key(4)] public int additionalMovementDistance;

    /// <summary>How much an arrow is squashed when it pokes.</summary>
    [Key(5)] public int additionalScaleFactor = 1;

    [Key(6)] public float scale = 1;

    /// <summary>Scripts may say that offsets grow with what the camera sees; they always do, as they are measured on the canvas.</summary>
    [Key(7)] public bool scaleFromDefaultCameraSize;

    /// <summary>Arrows of one group are a single one that goes from target to target.</summary>
    [Key(8)] public int group;

    /// <summary>Seconds before it appears.</summary>
    [Key(9)] public float delay;

    /// <summary>Tells the place of whatever is followed, and null once that is gone. Goes before the fixed position.</summary>
    [IgnoreMember, JsonIgnore] public Func<Vector3?>? targetGO;

    public Vector3 GetTargetPosition() => targetGO?.Invoke() ?? targetPosition;
}

/// <summary>An arrow at an element of a window, left behind by a tutorial until somebody touches the screen.</summary>
[MessagePackObject]
public sealed class AfterTutorialPointerConfig
{
    [Key(0)] public PointerConfig? pointer;

    /// <summary>The window; its first letter may be a small one.</summary>
    [Key(1)] public string target = "";

    [Key(2)] public string element = "";

    /// <summary>Seconds before it appears.</summary>
    [Key(3)] public float delay;
}
