namespace views.kit.lists;

/// <summary>From top to bottom, from left to right, or row by row.</summary>
public enum ListViewType { ListVertical, ListHorizontal, Grid }
