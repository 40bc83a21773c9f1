namespace views.colors;

/// <summary>The colour of a ribbon. The first one is that of the view.</summary>
public enum TapeColor { inital, blue, brown, green, purple, red, green_open }
