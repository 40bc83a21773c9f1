namespace match3.rules.search;

/// <summary>Picks the shapes that make specials out of a set of matched cells. A cell belongs to one shape at most.</summary>
public static class ShapeSearcher
{
    const int SmallestShape = 4;

    static readonly Line5ShapeSearcher Line5 = new();
    static readonly TShapeSearcher T = new();
    static readonly LShapeSearcher L = new();
    static readonly Line4ShapeSearcher Line4 = new();
    static readonly QuadShapeSearcher Quad = new();

    public static void FindAllShapes(GameFieldLogicCore core, CellSet matches, CellSet used, List<ShapeData> shapes)
    {
        if (matches.Count < SmallestShape) return;

        used.Clear();
        FindShapes(Line5, core, matches, used, shapes);
        FindShapes(T, core, matches, used, shapes);
        FindShapes(L, core, matches, used, shapes);
        FindShapes(Line4, core, matches, used, shapes);
        FindShapes(Quad, core, matches, used, shapes);
    }

    /// <summary>
    /// Shares the cells out between the shapes that are ready now and the better ones that will be ready
    /// once the pieces that moved last have rested.
    /// </summary>
    public static void FindReadyShapes(GameFieldLogicCore core, CellSet ready, CellSet pending, CellSet used,
        List<ShapeData> readyShapes, List<ShapeData> pendingShapes)
    {
        if (ready.Count == 0) return;

        used.Clear();
        FindShapes(Line5, core, ready, used, readyShapes);
        FindShapes(Line5, core, pending, used, pendingShapes);
        FindShapes(T, core, ready, used, readyShapes);
        FindShapes(L, core, ready, used, readyShapes);
        FindShapes(T, core, pending, used, pendingShapes);
        FindShapes(L, core, pending, used, pendingShapes);
        FindShapes(Line4, core, ready, used, readyShapes);
        FindShapes(Line4, core, pending, used, pendingShapes);
        FindShapes(Quad, core, ready, used, readyShapes);
        FindShapes(Quad, core, pending, used, pendingShapes);
    }

    static void FindShapes(BaseShapeSearcher finder, GameFieldLogicCore core, CellSet matches, CellSet used, List<ShapeData> shapes)
    {
        foreach (var anchor in matches)
            if (finder.Find(core, matches, used, anchor) is { } shape)
                shapes.Add(shape);
    }
}
