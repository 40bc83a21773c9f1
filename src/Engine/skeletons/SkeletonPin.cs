using System.Numerics;
using engine.scene;

namespace engine.skeletons;

/// <summary>Attaches its node to a point of a character: a speech bubble to its beak, a parcel to its hands.</summary>
public sealed class SkeletonPin : Component
{
    [Bound] SkeletonView _skeleton;
    [Bound] string _point = "";

    /// <summary>Whether it also rotates and scales with the point.</summary>
    [field: Bound] public bool Turns { get; set; }

    public string Point { get => _point; set => _point = value; }

    protected internal override void OnEnable() => _skeleton.Moved += Follow;
    protected internal override void OnDisable() => _skeleton.Moved -= Follow;

    void Follow()
    {
        if (_skeleton.FindPoint(_point) is not { } point)
        {
            Log.Warning($"{Node.Path} is pinned to '{_point}', which {_skeleton.Data?.Name} does not have");
            Enabled = false;
            return;
        }
        Node.Position = point.Translation;
        if (!Turns) return;
        var local = Node.Parent != null && Matrix3x2.Invert(Node.Parent.World, out var inverse) ? point * inverse : point;
        Node.Angle = float.RadiansToDegrees(MathF.Atan2(local.M12, local.M11));
        Node.Scale = new Vector2(MathF.Sqrt(MathF.Abs(local.GetDeterminant())));
    }
}
