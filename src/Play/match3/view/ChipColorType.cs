namespace match3.view;

/// <summary>The colours of pieces by their numbers.</summary>
public enum ChipColorType { None, Leaf, Apple, Blueberry, Banana, Shell, Flower }
