namespace views.colors;

/// <summary>The colour of a ribbon; the first is the one that the view gives it.</summary>
public enum TapeColor { inital, blue, brown, green, purple, red, green_open }
