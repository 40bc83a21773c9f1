using System.Numerics;
using MessagePack;
using Newtonsoft.Json;

namespace model.tutorial;

/// <summary>The position and movement of a pointing hand or arrow.</summary>
[MessagePackObject]
public sealed class PointerConfig
{
    /// <summary>In degrees.</summary>
    [Key(0)] public int rotation;

    /// <summary>Distance from its target.</summary>
    [Key(1)] public int offset;

    /// <summary>Offset of the target.</summary>
    [Key(2)] public Vector3 pointerOffset;

    /// <summary>A place in the world.</summary>
    [Key(3)] public Vector3 targetPosition;

    /// <summary>How much further than usual an arrow moves back before it pokes.</summary>
    [Key(4)] public int additionalMovementDistance;

    /// <summary>How much an arrow is compressed when it pokes.</summary>
    [Key(5)] public int additionalScaleFactor = 1;

    [Key(6)] public float scale = 1;

    /// <summary>Stored by scripts, but unused: offsets are measured on the canvas and always grow with the visible area.</summary>
    [Key(7)] public bool scaleFromDefaultCameraSize;

    /// <summary>Arrows of one group share one arrow that moves from target to target.</summary>
    [Key(8)] public int group;

    /// <summary>Seconds before it appears.</summary>
    [Key(9)] public float delay;

    /// <summary>Returns the position of a moving target; null once that is gone. Overrides the fixed position.</summary>
    [IgnoreMember, JsonIgnore] public Func<Vector3?>? targetGO;

    public Vector3 GetTargetPosition() => targetGO?.Invoke() ?? targetPosition;
}

/// <summary>An arrow that stays at an element of a window after a tutorial, until the screen is touched.</summary>
[MessagePackObject]
public sealed class AfterTutorialPointerConfig
{
    [Key(0)] public PointerConfig? pointer;

    /// <summary>The window; its first letter may be lower-case.</summary>
    [Key(1)] public string target = "";

    [Key(2)] public string element = "";

    /// <summary>Seconds before it appears.</summary>
    [Key(3)] public float delay;
}
