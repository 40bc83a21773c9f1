using System.Globalization;
using match3.model;

namespace autoplay.trial;

/// <summary>Judges levels one by one, and whether neighbours differ enough.</summary>
sealed class RoadCheck(LevelJury jury)
{
    const double LargestLikeness = 0.6;
    const int Neighbours = 10;

    readonly List<(LevelSource source, LevelShape shape)> _road = [];

    /// <summary>Prints a line for each level and a table by tens. Answers whether all is well.</summary>
    public bool Run(IReadOnlyList<LevelSource> levels)
    {
        _road.AddRange(LevelSource.LoadAll([]).Select(source => (source, new LevelShape(source.Read()))));
        var verdicts = new List<LevelVerdict>();
        var sound = true;
        foreach (var source in levels)
        {
            var verdict = LevelVerdict.Judge(source, jury);
            var faults = verdict.Faults.Concat(FindLikeness(source)).ToList();
            sound &= faults.Count == 0;
            verdicts.Add(verdict);
            var outcome = verdict.Collected is { } collected ? $"{collected,5:F0} coins" : $"{verdict.Wins,7:P0} won";
            Print($"{source.Name,-12}{verdict.Moves,4} moves{outcome,12}   {string.Join("; ", faults)}");
        }
        foreach (var ten in verdicts.Where(verdict => verdict.Source.Number > 0).GroupBy(verdict => (verdict.Source.Number - 1) / Neighbours))
            Print($"{ten.Key * Neighbours + 1,4} to {(ten.Key + 1) * Neighbours,-4}{string.Concat(ten.Select(verdict => string.Create(CultureInfo.InvariantCulture, $"{verdict.Wins,6:P0}")))}");
        return CheckVariety(levels) & CheckReturns(levels) & sound;
    }

    /// <summary>What players have learnt comes back before they forget it; what is new comes back soon.</summary>
    bool CheckReturns(IReadOnlyList<LevelSource> levels)
    {
        const int start = 60, soon = 10, latest = 30;
        var sound = true;
        var last = new Dictionary<LevelData.Mechanics, (int Level, int Count)>();
        foreach (var (source, _) in _road.Where(level => level.source.Number > 0))
            foreach (var mechanic in source.Read().MechanicsList().Where(mechanic => mechanic != LevelData.Mechanics.COLOR))
            {
                var (before, count) = last.GetValueOrDefault(mechanic);
                last[mechanic] = (source.Number, count + 1);
                if (count == 0 || source.Number <= start || !levels.Contains(source) || source.Number - before <= (count == 1 && before > start ? soon : latest)) continue;
                sound = false;
                Print($"{mechanic} is missing between {before} and {source.Number}");
            }
        return sound;
    }

    static void Print(FormattableString line) => Console.WriteLine(line.ToString(CultureInfo.InvariantCulture));

    IEnumerable<string> FindLikeness(LevelSource source)
    {
        if (source.Number == 0) yield break;
        var shape = new LevelShape(source.Read());
        foreach (var (other, otherShape) in _road)
            if (other.Number < source.Number && other.Number >= source.Number - Neighbours && shape.Likeness(otherShape) is > LargestLikeness and var likeness)
                yield return string.Create(CultureInfo.InvariantCulture, $"{likeness:P0} like {other.Name}");
    }

    /// <summary>Ten neighbours need boards of every sort.</summary>
    bool CheckVariety(IReadOnlyList<LevelSource> levels)
    {
        var sound = true;
        foreach (var ten in levels.Where(level => level.Number > 60).Select(level => (level.Number - 1) / Neighbours).Distinct())
        {
            var shapes = _road.Where(level => (level.source.Number - 1) / Neighbours == ten).ToList();
            if (shapes.Count < Neighbours) continue;
            Expect(shapes.Count(level => level.shape.IsPlain) <= 4, "more than four plain rectangles");
            Expect(shapes.Count(level => !level.shape.IsMirrored) >= 3, "fewer than three boards without mirror symmetry");
            Expect(shapes.Exists(level => level.shape.HasGap), "no islands and no hole in the middle");
            Expect(shapes.Exists(level => level.shape.Size <= 50), "no small board");
            Expect(shapes.Exists(level => level.shape.Width >= 10), "no wide board");
            Expect(shapes.Count(level => level.source.Read().HasMechanic(LevelData.Mechanics.BOX)) <= 3, "crates in more than three");

            void Expect(bool condition, string fault)
            {
                if (condition) return;
                sound = false;
                Print($"{ten * Neighbours + 1} to {(ten + 1) * Neighbours}: {fault}");
            }
        }
        return sound;
    }
}
