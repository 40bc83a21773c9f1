namespace views;

/// <summary>The edge from which a panel slides in.</summary>
public enum PanelOrientation { Top, Bottom, Left, Right, TopRightCorner, TopLeftCorner, BottomRightCorner, BottomLeftCorner }
