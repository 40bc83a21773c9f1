namespace views;

/// <summary>The side from which a panel slides in.</summary>
public enum PanelOrientation { Top, Bottom, Left, Right, TopRightCorner, TopLeftCorner, BottomRightCorner, BottomLeftCorner }
