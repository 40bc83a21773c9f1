namespace engine.text;

/// <summary>Where a text stands in its rectangle, across.</summary>
public enum TextAlignment { Left, Center, Right }

/// <summary>Where a text stands in its rectangle, upright.</summary>
public enum TextAnchor { Top, Middle, Bottom }
