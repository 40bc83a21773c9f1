namespace views.kit.lists;

/// <summary>A place in a list of sections.</summary>
public readonly record struct IndexPath(int SectionIndex, int CellIndex);
