namespace match3.view;

/// <summary>The kinds of views that are drawn inside a piece.</summary>
public enum ChipsPoolType
{
    COLOR = 0,
    FLY = 1,
    BOMB = 2,
    MULTI = 3,
    LINEAR = 4,
    PINATA = 5,
    OYSTER = 6,
    MK = 7,
    GOLDEN_MULTI = 8,
    SIMPLE = 100,
}
