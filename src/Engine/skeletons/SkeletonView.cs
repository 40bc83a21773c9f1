using System.Numerics;
using engine.animation;
using engine.draw;
using engine.scene;

namespace engine.skeletons;

/// <summary>
/// Shows a character and plays its animations. If its node has a size, the character is scaled to fit; otherwise it stands at the node's position in
/// its own size.
/// </summary>
public sealed class SkeletonView : Drawable, IColored
{
    readonly QuadList _quads = new();
    [Bound] SkeletonData? _data;
    [Bound] string _animation = "", _skin = "";
    [Bound] bool _loops = true;
    AnimationState? _state;
    Skeleton? _skeleton;

    public SkeletonData? Data
    {
        get => _data;
        set
        {
            _data = value;
            _state = null;
            _skeleton = null;
            Skin = null;
        }
    }

    [field: Bound] public Color Color { get; set; } = Color.White;
    public float Alpha { get => Color.A; set => Color = Color.WithAlpha(value); }
    [field: Bound] public Material? Material { get; set; }

    /// <summary>Whether it ignores the speed of the game.</summary>
    [field: Bound] public bool Unscaled { get; set; }

    /// <summary>Usable at any time, even before the character is first shown.</summary>
    public AnimationState State => _state ??= CreateState();

    /// <summary>The animation of the first track. Setting it plays it, repeatedly if <see cref="Loops"/> is set; an empty name stops it.</summary>
    public string Animation
    {
        get => State[0].Current?.Name ?? "";
        set
        {
            if (value == "") State[0].Clear();
            else State.Set(0, value, _loops);
        }
    }

    /// <summary>Whether the next animations set as <see cref="Animation"/> repeat.</summary>
    public bool Loops { get => _loops; set => _loops = value; }

    /// <summary>Null for the default skin.</summary>
    public Skin? Skin { get; set; }

    /// <summary>Raised once per frame after all parts have been moved.</summary>
    internal event Action? Moved;

    /// <summary>Applies a skin of the character by name. An unknown one is logged and changes nothing.</summary>
    public void SetSkin(string name)
    {
        if (_data?.FindSkin(name) is { } skin) Skin = skin;
        else Log.Warning($"{_data?.Name ?? Node.Path} has no skin '{name}'");
    }

    /// <summary>Shows all parts at rest until the next frame.</summary>
    public void ResetPose()
    {
        if (_skeleton == null) return;
        _skeleton.Pose.Reset();
        _skeleton.Place();
    }

    /// <summary>From a bone to the world; null for an unknown name.</summary>
    public Matrix3x2? FindPoint(string bone)
    {
        int index = FindSkeleton()?.FindBone(bone) ?? -1;
        return index < 0 ? null : _skeleton!.GetPlace(index) * Fit() * Node.World;
    }

    protected internal override void OnLateUpdate()
    {
        if (FindSkeleton() is not { } skeleton) return;
        var clock = Engine.Current.Clock;
        State.Advance(Unscaled ? clock.UnscaledDelta : clock.Delta);
        State.Apply(skeleton.Pose);
        skeleton.Place();
        Moved?.Invoke();
    }

    protected internal override void Draw(DrawList list)
    {
        if (FindSkeleton() is not { } skeleton) return;
        _ = State;
        var fit = Fit();
        list.Material = Material;
        Texture? texture = null;
        _quads.Clear();
        foreach (int slot in skeleton.Order)
        {
            if (Find(_data!.Slots[slot].Name, skeleton.Attachments[slot]) is not { Sprite: { } sprite } attachment) continue;
            if (sprite.Texture != texture) Flush(list, texture);
            texture = sprite.Texture;
            Add(sprite, attachment.Place * skeleton.GetPlace(_data.Slots[slot].Bone) * fit, attachment.Color * skeleton.Colors[slot] * Color);
        }
        Flush(list, texture);
    }

    AnimationState CreateState()
    {
        if (_data == null) Log.Warning($"{Node.Path} has no character to show");
        var state = new AnimationState(_data?.Animations ?? AnimationSet.Empty, _data?.Name ?? Node.Path) { Mix = _data?.Mix ?? 0 };
        if (_animation != "") state.Set(0, _animation, _loops);
        if (_skin != "") SetSkin(_skin);
        return state;
    }

    Skeleton? FindSkeleton() => _data == null ? null : _skeleton ??= new Skeleton(_data);

    /// <summary>From the character's space to the node's.</summary>
    Matrix3x2 Fit()
    {
        var area = Node.Rect;
        if (area.Width <= 0 || area.Height <= 0) return Matrix3x2.Identity;
        var frame = _data!.Frame;
        float scale = Math.Min(area.Width / frame.Width, area.Height / frame.Height);
        var feet = new Vector2(area.Center.X - frame.Center.X * scale, area.Bottom - frame.Bottom * scale);
        return Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(feet);
    }

    Attachment? Find(string slot, string name) => Skin?.Find(slot, name) ?? _data!.OwnSkin.Find(slot, name);

    void Add(Sprite sprite, in Matrix3x2 place, Color color)
    {
        int first = _quads.Corners.Length;
        SpriteShape.Add(_quads, sprite, new Rect(-sprite.Size * sprite.Pivot, sprite.Size), new Rect(0, 0, 1, 1));
        uint packed = color.Pack();
        foreach (ref var corner in _quads.Corners[first..])
        {
            corner.Position = Vector2.Transform(corner.Position, place);
            corner.Color = packed;
        }
    }

    void Flush(DrawList list, Texture? texture)
    {
        if (texture == null || _quads.Corners.Length == 0) return;
        new Look(Material).Apply(_quads.Corners, Node.Rect);
        list.AddQuads(_quads.Corners, texture);
        _quads.Clear();
    }
}
