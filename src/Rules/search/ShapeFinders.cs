namespace match3.rules.search;

/// <summary>Five in a line.</summary>
public sealed class Line5ShapeSearcher() : BaseShapeSearcher(SHAPE_TYPE.LINE_5, [1, 0, -1, 0, 1],
[
    [(0, 0), (1, 0), (2, 0), (3, 0), (4, 0)],
    [(0, 0), (0, 1), (0, 2), (0, 3), (0, 4)],
]);

/// <summary>A bar of three with a stem of two; the anchor is the stem's cell next to the bar.</summary>
public sealed class TShapeSearcher() : BaseShapeSearcher(SHAPE_TYPE.T, [1, 1, -1, 1, 2],
[
    [(0, 0), (-1, -1), (0, -1), (1, -1), (0, 1)],
    [(0, 0), (1, -1), (1, 0), (1, 1), (-1, 0)],
    [(0, 0), (-1, 1), (0, 1), (1, 1), (0, -1)],
    [(0, 0), (-1, -1), (-1, 0), (-1, 1), (1, 0)],
]);

/// <summary>Two arms of two cells; the anchor is the corner.</summary>
public sealed class LShapeSearcher() : BaseShapeSearcher(SHAPE_TYPE.L, [-1, 1, 2, 1, 2],
[
    [(0, 0), (1, 0), (2, 0), (0, 1), (0, 2)],
    [(0, 0), (-1, 0), (-2, 0), (0, 1), (0, 2)],
    [(0, 0), (-1, 0), (-2, 0), (0, -1), (0, -2)],
    [(0, 0), (1, 0), (2, 0), (0, -1), (0, -2)],
]);

/// <summary>Four in a line.</summary>
public sealed class Line4ShapeSearcher() : BaseShapeSearcher(SHAPE_TYPE.LINE_4, [1, 0, 0, 1],
[
    [(0, 0), (1, 0), (2, 0), (3, 0)],
    [(0, 0), (0, 1), (0, 2), (0, 3)],
]);

/// <summary>A square of four.</summary>
public sealed class QuadShapeSearcher() : BaseShapeSearcher(SHAPE_TYPE.Quad, [0, 0, 0, 0],
[
    [(0, 0), (1, 0), (0, 1), (1, 1)],
]);
