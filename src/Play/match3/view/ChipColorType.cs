namespace match3.view;

/// <summary>The numbers of the colours of pieces.</summary>
public enum ChipColorType { None, Leaf, Apple, Blueberry, Banana, Shell, Flower }
