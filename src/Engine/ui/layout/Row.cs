namespace engine.ui.layout;

/// <summary>Children from left to right.</summary>
public class Row() : LinearLayout(0);
