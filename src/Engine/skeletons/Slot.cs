namespace engine.skeletons;

/// <summary>A place in the drawing order of a character, where one picture at a time hangs on a bone.</summary>
/// <param name="Name">What skins and animations call it.</param>
/// <param name="Bone">The bone's index.</param>
/// <param name="Attachment">The name of what hangs there at rest, if there is such a thing.</param>
public sealed record Slot(string Name, int Bone, string Attachment);
