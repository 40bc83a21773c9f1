using engine.animation;

namespace engine.skeletons;

/// <summary>A character as it is written: bones, pictures, skins and animations. Shared by all who show it.</summary>
public sealed class SkeletonData
{
    public required string Name { get; init; }

    /// <summary>The room that the character takes, as seen from the point it stands on.</summary>
    public required Rect Frame { get; init; }

    /// <summary>Seconds over which its animations emerge from each other.</summary>
    public required float Mix { get; init; }

    public required AnimationSet Animations { get; init; }

    /// <summary>All skins but the character's own.</summary>
    public required IReadOnlyList<Skin> Skins { get; init; }

    /// <summary>Every bone stands behind the one it hangs on.</summary>
    public required IReadOnlyList<Bone> Bones { get; init; }

    /// <summary>From the rearmost to the front.</summary>
    public required IReadOnlyList<Slot> Slots { get; init; }

    public required Skin OwnSkin { get; init; }

    /// <summary>What each channel of the animations moves.</summary>
    internal Lever[] Levers { get; init; } = [];

    /// <summary>Null for an unknown name.</summary>
    public Skin? FindSkin(string name) => Skins.FirstOrDefault(skin => skin.Name == name);
}
