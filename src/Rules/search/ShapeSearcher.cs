namespace match3.rules.search;

/// <summary>Picks the shapes that make specials out of a set of matched cells. A cell belongs to one shape at most.</summary>
public static class ShapeSearcher
{
    const int SmallestShape = 4;

    /// <summary>The best shapes come first; those of one rank make the same special.</summary>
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
    /// Shares the cells out between the shapes that are ready now and the better ones that will be ready
    /// once the pieces that moved last have rested.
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
