namespace match3.rules.search;

/// <summary>Finds the shapes that create specials within a set of matched cells. Each cell belongs to at most one shape.</summary>
public static class ShapeSearcher
{
    const int SmallestShape = 4;

    /// <summary>Best shapes first. Shapes of one rank create the same special.</summary>
    static readonly BaseShapeSearcher[][] Ranks =
    [
        [new Line5ShapeSearcher()],
        [new TShapeSearcher(), new LShapeSearcher()],
        [new Line4ShapeSearcher()],
        [new QuadShapeSearcher()],
    ];

    public static void FindAllShapes(GameFieldLogicCore core, CellSet matches, CellSet used, List<ShapeData> shapes)
    {
        if (matches.Count < SmallestShape) return;

        used.Clear();
        foreach (var rank in Ranks) FindShapes(rank, core, matches, used, shapes);
    }

    /// <summary>
    /// Divides the cells between shapes that are complete now, and better ones that will be complete once recently moved pieces have rested.
    /// </summary>
    public static void FindReadyShapes(GameFieldLogicCore core, CellSet ready, CellSet pending, CellSet used,
        List<ShapeData> readyShapes, List<ShapeData> pendingShapes)
    {
        used.Clear();
        foreach (var rank in Ranks)
        {
            FindShapes(rank, core, ready, used, readyShapes);
            FindShapes(rank, core, pending, used, pendingShapes);
        }
    }

    static void FindShapes(BaseShapeSearcher[] rank, GameFieldLogicCore core, CellSet matches, CellSet used, List<ShapeData> shapes)
    {
        foreach (var finder in rank)
            foreach (var anchor in matches)
                if (finder.Find(core, matches, used, anchor) is { } shape)
                    shapes.Add(shape);
    }
}
