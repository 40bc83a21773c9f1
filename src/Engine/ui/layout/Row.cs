namespace engine.ui.layout;

/// <summary>Arranges children from left to right.</summary>
public class Row() : LinearLayout(0);
