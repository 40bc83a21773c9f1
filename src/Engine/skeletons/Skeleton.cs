/*
 * Turns a pose into bone matrices, slot pictures, colors and a drawing order. The constructor
 * creates the pose with a neutral value per animation channel and places everything once. After
 * the pose changes, Place has to run again: it starts from the rest state, applies each lever and
 * chains the bones to their parents. It overwrites the same arrays, so readers see the result of
 * the latest call.
 */
using System.Numerics;
using engine.animation;

namespace engine.skeletons;

/// <summary>The current positions of a character's parts.</summary>
sealed class Skeleton
{
    readonly SkeletonData _data;
    readonly Bone[] _bones;
    readonly Slot[] _slots;
    readonly Matrix3x2[] _places;
    readonly int[] _order;
    readonly float[] _depths;
    readonly bool _changesOrder;

    public Skeleton(SkeletonData data)
    {
        _data = data;
        _bones = [.. data.Bones];
        _slots = [.. data.Slots];
        _places = new Matrix3x2[_bones.Length];
        _order = new int[_slots.Length];
        _depths = new float[_slots.Length];
        Attachments = new string[_slots.Length];
        Colors = new Color[_slots.Length];
        _changesOrder = data.Levers.Any(static lever => lever.Kind == LeverKind.Order);
        Pose = new Pose(data.Animations, data.Animations.Channels.Select(static channel => channel.Neutral ?? GetNeutral(channel.Property)).ToArray());
        Place();
    }

    public Pose Pose { get; }

    /// <summary>The slots in their current drawing order.</summary>
    public ReadOnlySpan<int> Order => _order;

    public string[] Attachments { get; }
    public Color[] Colors { get; }

    /// <summary>From the bone to the character's origin, where it stands.</summary>
    public Matrix3x2 GetPlace(int bone) => _places[bone];

    public int FindBone(string name) => Array.FindIndex(_bones, bone => bone.Name == name);

    /// <summary>Moves everything to the positions of the pose.</summary>
    public void Place()
    {
        Span<Vector2> positions = stackalloc Vector2[_bones.Length], scales = stackalloc Vector2[_bones.Length];
        Span<float> angles = stackalloc float[_bones.Length];
        for (int i = 0; i < _bones.Length; i++) (positions[i], angles[i], scales[i]) = (_bones[i].Position, _bones[i].Angle, _bones[i].Scale);
        // Starting again from the slots' rest state keeps the additions and multiplications below
        // from piling up from call to call.
        for (int i = 0; i < _slots.Length; i++) (Attachments[i], Colors[i], _order[i], _depths[i]) = (_slots[i].Attachment, Color.White, i, i);

        // Levers and pose values share the channel's index. Lever.None matches no case, so its
        // index 0 does not touch the first bone or slot.
        for (int i = 0; i < _data.Levers.Length; i++)
        {
            var value = Pose.Values[i];
            int index = _data.Levers[i].Index;
            switch (_data.Levers[i].Kind)
            {
                case LeverKind.Position: positions[index] += new Vector2(value.X, value.Y); break;
                case LeverKind.Angle: angles[index] += value.X; break;
                case LeverKind.Scale: scales[index] *= new Vector2(value.X, value.Y); break;
                case LeverKind.Picture: Attachments[index] = Pose.Words[i] ?? Attachments[index]; break;
                case LeverKind.Color: Colors[index] *= new Color(value.X, value.Y, value.Z, value.W); break;
                case LeverKind.Alpha: Colors[index] *= Color.White.WithAlpha(value.X); break;
                case LeverKind.Order: _depths[index] += value.X; break;
            }
        }
        // Parents come before their children, so the parent's matrix is already the one of this
        // call. The bone's own place applies first, then the parent's.
        for (int i = 0; i < _bones.Length; i++)
        {
            var place = Matrix3x2.CreateScale(scales[i]) * Matrix3x2.CreateRotation(float.DegreesToRadians(angles[i]));
            place.Translation = positions[i];
            _places[i] = _bones[i].Parent < 0 ? place : place * _places[_bones[i].Parent];
        }
        if (_changesOrder) SortSlots();
    }

    /// <summary>The order rarely changes, so each slot only moves past its neighbours.</summary>
    void SortSlots()
    {
        // Insertion sort; the strict comparison leaves slots of equal depth in file order. If slot
        // 0 of three gets +1.5, the depths are 1.5, 1, 2 and the order becomes 1, 0, 2.
        for (int i = 1; i < _order.Length; i++)
            for (int j = i; j > 0 && _depths[_order[j]] < _depths[_order[j - 1]]; j--) (_order[j], _order[j - 1]) = (_order[j - 1], _order[j]);
    }

    /// <summary>
    /// Used for channels without a neutral value of their own. Order is added to a depth, so 0
    /// changes nothing; scale, color and alpha are multiplied, so 1 does.
    /// </summary>
    static Vector4 GetNeutral(string property) => property == "order" ? Vector4.Zero : Vector4.One;
}
