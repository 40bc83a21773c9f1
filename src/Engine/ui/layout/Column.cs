namespace engine.ui.layout;

/// <summary>Arranges children from top to bottom.</summary>
public class Column() : LinearLayout(1);
