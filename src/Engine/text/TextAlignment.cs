namespace engine.text;

/// <summary>Horizontal alignment in the rectangle.</summary>
public enum TextAlignment { Left, Center, Right }

/// <summary>Vertical alignment in the rectangle.</summary>
public enum TextAnchor { Top, Middle, Bottom }
