namespace match3.view.effects;

/// <summary>Sorting layers for the board's effects. The members have the names of the layers.</summary>
public enum SORTING_LAYER_NAME
{
    Gamefield = 0,
    Match3_above = 1,
}

/// <summary>Orders within a layer.</summary>
public static class SORTING_SUB_LAYER
{
    public const int Under = -5;
    public const int SF_Create = 2;
    public const int Up1 = 90;
    public const int Up2 = 150;
    public const int Up3 = 190;
    public const int Up4 = 290;
    public const int Goal = 1000;
}
