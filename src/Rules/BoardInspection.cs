namespace match3.rules;

/// <summary>Data about a running board for the debug drawing.</summary>
public static class BoardInspection
{
    public static List<(int index, string state, int forkId, double time, double until, GameFieldDelays.DelayType type)> GetAllDelays(
        this GameFieldLogicCore core)
    {
        lock (core.Worker.FieldLock)
            return [.. core.Delays.AllDelays().Select(delay =>
                (delay.index, delay.result.state?.Name ?? "NULL", delay.result.id, delay.result.time, delay.until, delay.type))];
    }

    /// <summary>The steps of falling pieces and the rows they will still fall.</summary>
    public static List<(int index, int step, int prediction)> GetFallInfo(this GameFieldLogicCore core)
    {
        var falls = new List<(int index, int step, int prediction)>();
        lock (core.Worker.FieldLock)
            for (int i = 0; i < core.Chips.Length; i++)
                if (core.Chips[i] is { } chip && (chip.fallStep?.Number ?? 0) + chip.fallPrediction > 0)
                    falls.Add((i, chip.fallStep?.Number ?? 0, chip.fallPrediction));
        return falls;
    }

    /// <summary>How many rockets are on their way to each cell.</summary>
    public static Dictionary<int, int> GetRocketTargets(this GameFieldLogicCore core)
    {
        var targets = new Dictionary<int, int>();
        lock (core.Worker.FieldLock) core.States.Propeller.CountTargets(targets);
        return targets;
    }

    /// <summary>Colour, weight and the pieces made so far, by generator cell.</summary>
    public static List<(int index, List<(uint color, float weight, int count)> colors)> GetRuntimeGeneratorData(this GameFieldLogicCore core)
    {
        lock (core.Worker.FieldLock) return core.GeneratorsController.GetCurrentColorWeights();
    }
}
