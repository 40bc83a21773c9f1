/*
 * Ties the channels of the animation data to properties of elements and carries poses over to
 * them. Slot i stands for the same channel in the bound parts, the channel list and the pose, so
 * all three must keep one order. ClipPlayer calls TakeRest when it is enabled; for a frame to show
 * it resets the pose, lets the track fill it and calls Write.
 */
using System.Numerics;
using engine.scene;

namespace engine.animation.elements;

/// <summary>Applies the animations of a view to the elements below a node.</summary>
sealed class ElementRig
{
    readonly AnimatorData _data;
    /// <summary>
    /// Null where the element or its property was not found; such a channel is skipped from then
    /// on.
    /// </summary>
    readonly Part?[] _parts;

    public ElementRig(AnimatorData data, Node root)
    {
        _data = data;
        _parts = data.Animations.Channels.Select(channel => Bind(channel, root)).ToArray();
        Pose = new Pose(data.Animations, data.Animations.Channels.Select(static channel => channel.Neutral ?? default).ToArray());
    }

    public Pose Pose { get; }

    /// <summary>Stores the current values of the elements as their values at rest.</summary>
    public void TakeRest()
    {
        for (int i = 0; i < _parts.Length; i++)
        {
            if (_parts[i] is not { } part) continue;
            part.TakeRest();
            // A channel with a neutral value keeps that value as its rest in the pose, since Part
            // combines it with the element's own Rest on writing.
            if (_data.Animations.Channels[i].Neutral == null) Pose.Rest[i] = part.Rest;
        }
    }

    /// <summary>Updates the elements that the clips move, but only where something has changed.</summary>
    public void Write()
    {
        for (int i = 0; i < _parts.Length; i++)
        {
            if (_parts[i] is not { } part) continue;
            // A null word puts back the asset that was there at rest.
            if (part.Access.AssetType is { } type) part.Write(Pose.Words[i], Pose.Words[i] is { } word ? _data.FindAsset(type, word) : part.RestAsset);
            else part.Write(Pose.Values[i]);
        }
    }

    public void ReturnToRest()
    {
        Pose.Reset();
        Write();
    }

    Part? Bind(Channel channel, Node root)
    {
        var node = root;
        if (channel.Target != ".")
            foreach (string name in channel.Target.Split('/')) node = node?.Find(name);
        if (node == null) Log.Warning($"{_data.Name}({channel.Line}): {root.Path} has no element '{channel.Target}'");
        else if (PropertyAccess.Find(node, channel.Property) is var (owner, access)) return new Part(channel, owner, access);
        else Log.Warning($"{_data.Name}({channel.Line}): '{channel.Target}' has no '{channel.Property}'");
        return null;
    }

    /// <summary>One property of one element.</summary>
    sealed class Part(Channel channel, object owner, PropertyAccess access)
    {
        Vector4 _value, _written;
        string? _word;

        public PropertyAccess Access => access;
        public Vector4 Rest { get; private set; }
        public object? RestAsset { get; private set; }

        public void TakeRest()
        {
            Rest = _written = access.Get(owner);
            RestAsset = access.GetAsset?.Invoke(owner);
            // Makes a first write of the resting value count as unchanged, so it leaves the
            // element alone.
            _value = channel.Neutral ?? Rest;
            _word = null;
        }

        public void Write(Vector4 value)
        {
            if (value == _value) return;
            _value = value;
            if (channel.Neutral != null && access.Get(owner) is var now && now != _written)
                // If a tween or a layout has moved the element, this is its new position at rest.
                Rest = now;
            access.Set(owner, channel.Neutral == null ? value : channel.Combine(Rest, value));
            // Read back, not copied from the value sent, because a property may store something
            // else: an int given 2.6 returns 3. Comparing with 2.6 would look as if something else
            // had moved the element.
            _written = access.Get(owner);
        }

        public void Write(string? word, object? asset)
        {
            if (word == _word) return;
            _word = word;
            access.SetAsset!(owner, asset);
        }
    }
}
