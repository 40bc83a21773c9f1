namespace views.colors;

/// <summary>The colour of a ribbon. The first member stands for the one set in the view.</summary>
public enum TapeColor { inital, blue, brown, green, purple, red, green_open }
