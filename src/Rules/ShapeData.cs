using match3.model;

namespace match3.rules;

public enum SHAPE_TYPE
{
    LINE_5 = 0,
    T = 1,
    L = 2,
    LINE_4 = 3,
    Quad = 4,
}

/// <summary>Matched cells that make a special piece.</summary>
public sealed class ShapeData
{
    public SHAPE_TYPE type;
    public int[] indexes = [];

    /// <summary>Cell in which the special appears; -1 for none.</summary>
    public int createIndex = -1;

    public uint color;

    public GameFieldChipData.TYPE GetChipType() => type switch
    {
        SHAPE_TYPE.LINE_5 => GameFieldChipData.TYPE.MULTI,
        SHAPE_TYPE.T or SHAPE_TYPE.L => GameFieldChipData.TYPE.BOMB,
        SHAPE_TYPE.LINE_4 => GameFieldChipData.TYPE.LINEAR,
        SHAPE_TYPE.Quad => GameFieldChipData.TYPE.FLY,
        _ => GameFieldChipData.TYPE.COLOR,
    };

    /// <summary>A row of four creates a special that clears a column, and vice versa.</summary>
    public uint GetOrientation() => type == SHAPE_TYPE.LINE_4 && Math.Abs(indexes[1] - indexes[0]) == 1 ? 1u : 0;

    public override string ToString() => $"{type} C{color} [{string.Join(' ', indexes)}] => {createIndex}";
}
