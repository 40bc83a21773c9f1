namespace engine.ui.layout;

/// <summary>Children from top to bottom.</summary>
public class Column() : LinearLayout(1);
