namespace views.kit.lists;

/// <summary>A position in a list with sections.</summary>
public readonly record struct IndexPath(int SectionIndex, int CellIndex);
