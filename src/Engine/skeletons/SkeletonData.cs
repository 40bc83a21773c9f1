using engine.animation;

namespace engine.skeletons;

/// <summary>A character as described in its file: bones, pictures, skins and animations. Shared by all its instances.</summary>
public sealed class SkeletonData
{
    public required string Name { get; init; }

    /// <summary>The space that the character needs, relative to its origin.</summary>
    public required Rect Frame { get; init; }

    /// <summary>Seconds over which its animations blend into each other.</summary>
    public required float Mix { get; init; }

    public required AnimationSet Animations { get; init; }

    /// <summary>All skins except the default one.</summary>
    public required IReadOnlyList<Skin> Skins { get; init; }

    /// <summary>Parents come before their children.</summary>
    public required IReadOnlyList<Bone> Bones { get; init; }

    /// <summary>From back to front.</summary>
    public required IReadOnlyList<Slot> Slots { get; init; }

    public required Skin OwnSkin { get; init; }

    /// <summary>The property that each channel of the animations changes.</summary>
    internal Lever[] Levers { get; init; } = [];

    /// <summary>Returns null for an unknown name.</summary>
    public Skin? FindSkin(string name) => Skins.FirstOrDefault(skin => skin.Name == name);
}
