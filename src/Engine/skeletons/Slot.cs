namespace engine.skeletons;

/// <summary>A position in the drawing order of a character. It shows one picture at a time, attached to a bone.</summary>
/// <param name="Name">Its name in skins and animations.</param>
/// <param name="Bone">The bone's index.</param>
/// <param name="Attachment">The name of the default picture; empty if there is none.</param>
public sealed record Slot(string Name, int Bone, string Attachment);
