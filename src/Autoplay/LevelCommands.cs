/*
 * Checks, tunes, drafts and replays level files from the command line. Find maps the first
 * argument to a method, and the caller passes it the remaining words. The commands share one
 * LevelJury and derive cheaper ones from it with WithGames where fewer games will do. Badly formed
 * words raise FormatException, which Main answers with the usage text.
 */
using System.Globalization;
using autoplay.drafts;
using autoplay.trial;

namespace autoplay;

/// <summary>The commands for level files. Each returns null, or a description of what went wrong.</summary>
static class LevelCommands
{
    const string Drafts = "build/drafts";
    const int Games = 300, SomeGames = 120, FewGames = 40;

    /// <summary>Leaves cores free for other programs.</summary>
    static readonly int Threads = Math.Clamp(Environment.ProcessorCount / 2, 1, 3);

    /// <summary>
    /// Static initialisers run in textual order, so this must stay below Threads, which would still
    /// be 0 above it.
    /// </summary>
    static LevelJury Jury { get; } = new(GameLevels.ReadConfig(), Games, Threads);

    public static Func<string[], string?>? Find(string command) => command switch
    {
        "check" => Check,
        "moves" => SetMoves,
        "draft" => Draft,
        "text" => PlayText,
        _ => null,
    };

    static string? Check(string[] levels) => Check(levels, Jury);

    static string? Check(string[] levels, LevelJury jury) => new RoadCheck(jury).Run(LevelSource.LoadAll(levels)) ? null : "Some levels need work";

    /// <summary>Sets the number of moves, and the plan of levels that have one. Returns the remaining mistakes.</summary>
    static string? SetMoves(string[] levels)
    {
        // The same smaller jury tunes the levels and then checks them, with 120 games in place of
        // 300.
        var jury = Jury.WithGames(SomeGames);
        foreach (var level in LevelSource.LoadAll(levels).Where(level => !level.Read().isBonus))
            if (Road.WantedWins(level) is { } wins) File.WriteAllText(level.Path, jury.SetMoves(level, wins, Road.IsPlanned(level)).Text);
        // Check loads the levels again, after the files have been written.
        return Check(levels, jury);
    }

    /// <summary>Draws boards for a level's place on the road until the requested number is good enough.</summary>
    static string? Draft(string[] words)
    {
        if (words is not [var place, var wanted, .. var mechanics] || mechanics.Length == 0)
            throw new FormatException("A draft needs the number of its level, how many to keep, and mechanics");
        var number = int.Parse(place, CultureInfo.InvariantCulture);
        var kept = 0;
        Directory.CreateDirectory(Drafts);
        // Ten seeds are tried for each wanted draft: for 3 the limit is 30, and limit / 10 gives
        // the 3 back. The loop can end with fewer.
        for (int seed = 0, limit = int.Parse(wanted, CultureInfo.InvariantCulture) * 10; seed < limit && kept < limit / 10; seed++)
        {
            var file = Path.Combine(Drafts, string.Create(CultureInfo.InvariantCulture, $"{number}-{seed}.level"));
            // Seed 4 for level 61 draws with 61004, so a repeated command draws the same boards
            // into the same files. Up to 1000 seeds, levels do not share any.
            var draft = new LevelSource(file, LevelDraft.Draw(number * 1000 + seed, mechanics, "grvyp"));
            // Cheap tests come first, since the next two steps play games: 40 to set the moves,
            // then 80 to judge the result.
            if (!IsPlayable(draft) || Road.WantedWins(draft) is not { } wins) continue;
            draft = Jury.WithGames(FewGames).SetMoves(draft, wins, Road.IsPlanned(draft));
            if (LevelVerdict.Judge(draft, Jury.WithGames(FewGames * 2)).Faults.Count > 0) continue;
            File.WriteAllText(file, draft.Text);
            kept++;
        }
        Console.WriteLine($"{kept} drafts are in {Drafts}. Choose, tidy and name them yourself.");
        return null;
    }

    /// <summary>Plays the given moves of one level, after an optional seed.</summary>
    static string? PlayText(string[] words)
    {
        // LoadAll must yield exactly one level here, so a range such as 61-70 is refused.
        if (words is not [var name, .. var moves] || LevelSource.LoadAll([name]) is not [var level])
            throw new FormatException("A game needs one level, and after it the moves");
        // Only plain digits count as a seed. A first word such as c4 fails to parse, leaves the
        // seed at 0 and is kept as a move.
        var hasSeed = int.TryParse(moves.FirstOrDefault(), NumberStyles.None, CultureInfo.InvariantCulture, out var seed);
        return new TextGame(level.Read(), GameLevels.ReadConfig(), seed, moves.Skip(hasSeed ? 1 : 0), Console.Out).Run();
    }

    static bool IsPlayable(LevelSource draft)
    {
        try
        {
            // Read throws when the drawn text is not a valid level. That only rejects this draft,
            // and the loop goes on to the next seed.
            return draft.Read().goals.Count > 0;
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }
}
