/*
 * Judges the requested levels one by one and then by chapter, prints what it finds and returns
 * whether nothing was wrong. Run first loads the whole road and the high road, because a requested
 * level is compared with earlier ones that may not have been requested. It then gets each level's
 * verdict from the jury, adds the faults from FindLikeness and lets RoadTable print the
 * statistics. CheckChapters works on these verdicts, while CheckVariety and CheckReturns read the
 * loaded boards and need no games.
 */
using System.Globalization;
using match3.model;

namespace autoplay.trial;

/// <summary>Judges individual levels, and whether neighbouring ones differ enough.</summary>
sealed class RoadCheck(LevelJury jury)
{
    const double LargestLikeness = 0.6;
    /// <summary>
    /// Neighbours is how many levels back boards are compared, and also the least number of levels
    /// that FindChapters accepts as a chapter.
    /// </summary>
    const int Neighbours = 10, OutlinesRemembered = 40;

    /// <summary>Up to this level there is little to draw with, and boards differ in their pictures alone.</summary>
    const int FewThings = 20;

    /// <summary>
    /// Both lists must be in ascending order: CheckReturns takes the last entry as the end of the
    /// road and a mechanic's first entry as its debut, and FindLikeness names the latest match.
    /// </summary>
    readonly List<(LevelSource source, LevelShape shape)> _road = [];
    readonly List<(LevelSource source, LevelShape shape)> _highRoad = [];

    /// <summary>Prints a line for each level and a table for each ten. Returns whether everything is fine.</summary>
    public bool Run(IReadOnlyList<LevelSource> levels)
    {
        // AddRange appends, so Run is meant for one call per object. Doubled entries would no
        // longer match the chapter lengths that FindChapters expects.
        _road.AddRange(Load("1-100000"));
        _highRoad.AddRange(Load("high"));
        var verdicts = new List<LevelVerdict>();
        var sound = true;
        Print($"                     moves  won  carelessly  narrowly  left on streak  covered");
        foreach (var source in levels)
        {
            var verdict = LevelVerdict.Judge(source, jury);
            var faults = verdict.Faults.Concat(FindLikeness(verdict)).ToList();
            sound &= faults.Count == 0;
            verdicts.Add(verdict);
            // Only bonus levels have Collected. They are played without careless or streak games,
            // so spaces fill those columns.
            var outcome = verdict.Collected is { } collected
                ? $"{collected,5:F0} {(verdict.Level.isDaily ? "cups " : "coins")}                              "
                : RoadTable.DescribeGames([verdict]);
            Print($"{source.Name,-20}{verdict.Moves,6}{outcome}{verdict.Shape.Covered,9:P0}   {string.Join("; ", faults)}");
        }
        RoadTable.Print(verdicts);
        // The operator & evaluates both sides, unlike &&, so every check prints its findings even
        // after an earlier one has failed.
        return CheckChapters(verdicts) & CheckVariety(levels) & CheckReturns(levels) & sound;
    }

    static IEnumerable<(LevelSource, LevelShape)> Load(string levels) =>
        LevelSource.LoadAll([levels]).Select(source => (source, new LevelShape(source.Read())));

    /// <summary>New mechanics return soon. Coins and their safes have levels of their own.</summary>
    bool CheckReturns(IReadOnlyList<LevelSource> levels)
    {
        const int soon = 10, practice = 3;
        var sound = true;
        var last = _road[^1].source.Number;
        // The lookup keeps the order of the road, so each mechanic's numbers start with the level
        // that introduces it.
        var places = _road.Where(level => level.source.Number > 0)
            .SelectMany(level => level.source.Read().MechanicsList().Select(mechanic => (mechanic, level.source.Number)))
            .Where(place => place.mechanic is not (LevelData.Mechanics.COLOR or LevelData.Mechanics.BONUS or LevelData.Mechanics.SAFE))
            .ToLookup(place => place.mechanic, place => place.Number);
        foreach (var mechanic in places)
        {
            var numbers = mechanic.ToList();
            var debut = numbers[0];
            var practised = numbers.Count(number => number > debut && number <= debut + soon);
            // A mechanic new in level 70 must be in at least three of the levels 71 to 80. If the
            // road ends before 80, it is not judged yet.
            if (debut > Road.FirstLevels && debut + soon <= last)
                Expect(debut, practised >= practice, $"{mechanic.Key} is new in {debut}, and the ten levels after it have it only {practised} times");
        }
        return sound;

        void Expect(int number, bool condition, FormattableString fault)
        {
            // The whole road is examined, but a fault is reported only if the level of the debut
            // was requested.
            if (condition || number <= Road.FirstLevels || !levels.Any(level => level.Number == number)) return;
            sound = false;
            Print(fault);
        }
    }

    static void Print(FormattableString line) => Console.WriteLine(line.ToString(CultureInfo.InvariantCulture));

    IEnumerable<string> FindLikeness(LevelVerdict verdict)
    {
        var (number, shape) = (verdict.Source.Number, verdict.Shape);
        // Level 25 is compared with 15 to 24, and a likeness of exactly 0.6 is still accepted.
        // Only earlier levels count, so of two similar boards the later one gets the fault.
        if (number > 0)
            foreach (var (other, otherShape) in _road)
                if (other.Number < number && other.Number >= number - Neighbours
                    && (number <= FewThings ? shape.LikenessOfPicture(otherShape) : shape.Likeness(otherShape)) is > LargestLikeness and var likeness)
                    yield return string.Create(CultureInfo.InvariantCulture, $"{likeness:P0} like {other.Name}");

        // Level 100 is checked against the outlines of 60 to 99. High levels are checked against
        // all high levels before them, without a limit.
        var before = number > Road.FirstLevels ? _road.Where(level => level.source.Number < number && level.source.Number >= number - OutlinesRemembered)
            : _highRoad.Where(level => level.source.HighNumber < verdict.Source.HighNumber);
        // Without a match, LastOrDefault returns a tuple whose source is null, which the pattern
        // rejects.
        if (before.LastOrDefault(level => level.shape.Outline == shape.Outline).source is { } twin) yield return $"the outline of {twin.Name}";
    }

    /// <summary>The levels that make up a whole chapter, with its first and last number. The finale is too short to judge.</summary>
    static IEnumerable<((int First, int Last) Key, List<T> Levels)> FindChapters<T>(IEnumerable<T> levels, Func<T, LevelSource> source) =>
        levels.Where(level => source(level).Number > Road.FirstLevels).GroupBy(level => Road.ChapterAround(source(level).Number))
            .Select(chapter => (chapter.Key, chapter.ToList()))
            .Where(chapter => chapter.Item2.Count >= Neighbours && chapter.Item2.Count == chapter.Key.Last - Math.Max(chapter.Key.First - 1, Road.FirstLevels));

    /// <summary>A single level may be simple or easy for careless players, but not a whole chapter.</summary>
    static bool CheckChapters(IReadOnlyList<LevelVerdict> verdicts)
    {
        const double leastCovered = 0.35, tolerance = 0.05, leastNarrow = 0.48;
        var sound = true;
        // Only complete chapters are judged, so a run with a few levels skips this. Levels up to
        // 60 are left out of the count: the chapter from 57 to 84 needs 24 levels, the next one,
        // from 85 to 110, needs 26.
        foreach (var (chapter, levels) in FindChapters(verdicts, verdict => verdict.Source))
        {
            // Bonus levels have no careless or narrow wins and would lower those averages. They
            // still count for the covered cells.
            var games = levels.Where(verdict => verdict.Collected == null).ToList();
            var (covered, careless, narrow) = (levels.Average(verdict => verdict.Shape.Covered), games.Average(verdict => verdict.CarelessWins), RoadTable.NarrowWins(games));
            Expect(Math.Round(covered, 2) >= leastCovered, $"only {covered:P0} of the cells are covered");
            // Rounding keeps a share that is printed as 48 % from failing: 0.476 passes.
            Expect(Math.Round(narrow, 2) >= leastNarrow, $"only {narrow:P0} of the wins have one to four moves left");
            // The limit follows from the wins wanted at each level. Where 0.8 are wanted, careless
            // players may win 0.6 * 0.8 * 0.8 = 0.384, and the tolerance is added to the average
            // of these. WantedWins is not null here, because chapters contain only numbers above
            // 60.
            Expect(careless <= games.Average(verdict => Road.CarelessWins(Road.WantedWins(verdict.Source)!.Value)) + tolerance, $"careless players win {careless:P0}");

            void Expect(bool condition, FormattableString fault)
            {
                if (condition) return;
                sound = false;
                Print($"{chapter.First} to {chapter.Last}: {fault.ToString(CultureInfo.InvariantCulture)}");
            }
        }
        return sound;
    }

    /// <summary>A chapter needs boards of every kind.</summary>
    bool CheckVariety(IReadOnlyList<LevelSource> levels)
    {
        var sound = true;
        // The boards come from the loaded road, reduced to requested levels by LevelSource's
        // equality.
        foreach (var (chapter, found) in FindChapters(_road.Where(level => levels.Contains(level.source)), level => level.source))
        {
            var shapes = found.ConvertAll(level => level.shape);
            // The first three rules are shares and grow with the chapter: of 26 boards, at most 10
            // may be plain, and at least 8 must be asymmetric and 12 layered. The other three are
            // fixed counts, whatever the chapter's length.
            Expect(Share(shape => shape.IsPlain) <= 0.4, "too many plain rectangles");
            Expect(Share(shape => !shape.IsMirrored) >= 0.3, "too few boards without mirror symmetry");
            Expect(Share(shape => shape.Layered > 0) >= 0.45, "too few levels in which one thing covers another");
            Expect(shapes.Count(shape => shape.HasGap) >= 2, "too few islands and holes in the middle");
            Expect(shapes.Exists(shape => shape.Size <= 50), "no small board");
            Expect(shapes.Count(shape => shape.Width >= 10) >= 3, "too few wide boards");

            double Share(Func<LevelShape, bool> isSo) => shapes.Average(shape => isSo(shape) ? 1.0 : 0);

            void Expect(bool condition, string fault)
            {
                if (condition) return;
                sound = false;
                Print($"{chapter.First} to {chapter.Last}: {fault}");
            }
        }
        return sound;
    }
}
