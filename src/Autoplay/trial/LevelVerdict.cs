using System.Globalization;
using match3.model;

namespace autoplay.trial;

/// <summary>The bots' judgement of a level, and its mistakes.</summary>
public sealed class LevelVerdict
{
    public const int FewestMoves = 8, MostMoves = 40;

    const double LargestReshuffled = 0.1, LargestReshuffledEarly = 0.05, LargestEmpty = 0.2, LargestLuck = 1.8;
    const double LeastProgress = 0.3, LargestRest = 0.5, LargestCoup = 0.01;
    const int FewestChoices = 5;

    readonly List<string> _faults = [];

    LevelVerdict(LevelSource source)
    {
        Source = source;
        Level = source.Read();
        Shape = new LevelShape(Level);
    }

    public LevelSource Source { get; }
    public LevelData Level { get; }
    public LevelShape Shape { get; }
    public int Moves => Level.OriginMovesCount;

    /// <summary>Shares of games won by a careful player, and by one who makes half of the moves at random.</summary>
    public double Wins { get; private set; }
    public double CarelessWins { get; private set; }

    /// <summary>Share of games that either of them wins with one to four moves left, added up.</summary>
    public double NarrowWins { get; private set; }

    /// <summary>Share of the moves that a careful player with the boosters of a streak keeps. Null before there are streaks.</summary>
    public double? LeftOnStreak { get; private set; }

    /// <summary>Coins from a bonus level, including those of its safes.</summary>
    public double? Collected { get; private set; }
    public IReadOnlyList<string> Faults => _faults;

    /// <summary>Lets bots play a level as it is.</summary>
    public static LevelVerdict Judge(LevelSource source, LevelJury jury)
    {
        var verdict = new LevelVerdict(source);
        if (verdict.Level.isBonus) verdict.JudgeBonus(jury.Play(source, verdict.Moves));
        else verdict.JudgeLevel(jury);
        return verdict;
    }

    /// <summary>Whether the board helps by itself. The share of wins then depends on the player's real number of moves.</summary>
    public static bool HasCurve(LevelData level) => level.runtimeCurve > 0 || level.runtime.Count > 0;

    void Expect(bool sound, FormattableString fault)
    {
        if (!sound) _faults.Add(fault.ToString(CultureInfo.InvariantCulture));
    }

    void JudgeLevel(LevelJury jury)
    {
        var free = jury.Play(Source.WithoutCurve(), LevelJury.ManyMoves);
        var played = HasCurve(Level) ? jury.Play(Source, Moves) : free;
        var careless = jury.Play(Source, Moves, Player.Careless);
        (Wins, CarelessWins) = (played.WinsWithin(Moves), careless.WinsWithin(Moves));
        var isForCareful = Road.PlayerAt(Source) == Player.Careful;
        var meant = isForCareful ? free : jury.PlayAsMeant(Source, Moves);
        var wins = isForCareful ? Wins : meant.WinsWithin(Moves);
        NarrowWins = played.NarrowWins(Moves) + careless.NarrowWins(Moves);
        Expect(Moves is >= FewestMoves and <= MostMoves, $"{Moves} moves");
        JudgeBoard(free);
        // The first levels are meant to be won by everyone.
        if (Source.Number is 0 or > Road.Lessons)
        {
            JudgeCourse(free, meant.MovesFor(wins / 2));
            JudgeGoals(played);
            JudgeLosses(free);
        }
        if (Road.WantedWins(Source) is not { } wanted) return;
        JudgeWins(wins, wanted);
        if (Road.StreakAt(Source.Number) is > 0 and var streak) JudgeStreak(jury.Play(Source, Moves, streak: streak));
        FindHiddenMeans(jury);
        if (Source.HighNumber == 0 && Source.Number <= Road.FirstLevels) return;
        JudgeDrawing();
        Expect(free.Progress >= LeastProgress, $"only {free.Progress:P0} of the moves count towards a goal");
    }

    /// <summary>Where hardly anyone should lose, the accepted deviation is smaller: at most three times as many losses.</summary>
    void JudgeWins(double wins, double wanted)
    {
        var who = Road.PlayerAt(Source) switch
        {
            Player.Newcomer => " by newcomers",
            Player.Careless => " by careless players",
            _ => "",
        };
        Expect(Math.Abs(wins - wanted) <= Math.Min(Road.Tolerance, 2 * (1 - wanted)), $"{wins:P0} are won{who}, not {wanted:P0}");
    }

    /// <summary>Players who win often have boosters at nearly every level. These should not decide it.</summary>
    void JudgeStreak(LevelTrial trial)
    {
        LeftOnStreak = trial.LeftWhenWon(Moves);
        Expect(trial.WinsWithin(1) <= LargestCoup, $"the boosters of a streak win {trial.WinsWithin(1):P0} of the games with the first move");
        Expect(LeftOnStreak <= LargestRest || Road.IsRestful(Source), $"players on a streak keep {LeftOnStreak:P0} of the moves");
    }

    void JudgeBoard(LevelTrial trial)
    {
        Expect(trial.Errors == 0, $"the rules failed {trial.Errors} times");
        Expect(Level.fieldWidth <= GameFieldConfig.GAME_FIELD_VIEWPORT_WIDTH && Level.fieldHeight <= GameFieldConfig.GAME_FIELD_VIEWPORT_HEIGHT,
            $"the screen does not show all of the board");
        Expect(!Shape.BuriedBeds.Any(), $"no match reaches the flowers in {string.Join(' ', Shape.BuriedBeds)}");
        Expect(trial.FirstChoices >= FewestChoices, $"only {trial.FirstChoices} moves to choose from at the start");
        Expect(trial.Reshuffled <= LargestReshuffled, $"reshuffled in {trial.Reshuffled:P0} of the games");
        Expect(trial.ReshuffledEarly <= LargestReshuffledEarly, $"reshuffled early in {trial.ReshuffledEarly:P0} of the games");
        var (cell, empty) = trial.MostEmpty();
        Expect(empty <= LargestEmpty, $"{NameOf(cell)} is empty for {empty:P0} of the time");
    }

    /// <summary>Checks whether a game has a beginning, a middle and an end.</summary>
    /// <param name="halfOfWins">Number of moves that suffice for half of the wins.</param>
    void JudgeCourse(LevelTrial trial, int? halfOfWins)
    {
        // One or two moves more do not matter.
        const int spare = 2;
        var (quick, slow) = (trial.MovesFor(0.4), trial.MovesFor(0.95));
        Expect(slow is { } most && most <= LargestLuck * quick + spare,
            $"luck decides: some need {quick} moves, others {slow?.ToString(CultureInfo.InvariantCulture) ?? "never win"}");
        Expect(trial.WinsWithin(1) == 0, $"the first move can win it");
        Expect(halfOfWins is null || halfOfWins >= Moves / 2.0, $"half of the wins need only {halfOfWins} of {Moves} moves");
    }

    /// <summary>Goals that are reached early leave less to do later.</summary>
    void JudgeGoals(LevelTrial trial)
    {
        var leastPart = Source.Number > Road.FirstLevels ? 0.5 : 0.25;
        var moves = string.Join(", ", Level.goals.Zip(trial.GoalMoves, (goal, move) => $"{goal.type} {move}"));
        Expect(trial.FirstGoal >= Moves * leastPart, $"a goal is done after {trial.FirstGoal} of {Moves} moves: {moves}");
        Expect(trial.FirstCount <= Moves / 3.0, $"no counter moves before move {trial.FirstCount} of {Moves}");
    }

    /// <summary>Lost games should leave something worth breaking, and not always the same cell.</summary>
    void JudgeLosses(LevelTrial trial)
    {
        const double mostHarvest = 0.6, mostAlike = 0.85;
        var harvest = trial.HarvestLosses(Moves);
        Expect(harvest <= mostHarvest, $"{harvest:P0} of the lost games lack only a plain colour");
        var (cell, part) = trial.MostLeft(Moves);
        // What the picture is about may well be the last thing left.
        var isInMiddle = Math.Abs(cell % Level.fieldWidth - (Level.fieldWidth - 1) / 2.0) <= Level.fieldWidth / 4.0;
        // Every bare cell counts as left for a carpet.
        var hasCarpet = Level.goals.Exists(goal => goal.type == GoalData.GOAL_TYPE.CARPET);
        Expect(part <= mostAlike || isInMiddle || hasCarpet, $"{NameOf(cell)} is left in {part:P0} of the lost games");
    }

    string NameOf(int cell) => $"{(char)('a' + cell % Level.fieldWidth)}{cell / Level.fieldWidth + 1}";

    /// <summary>Checks whether the board shows a picture and offers choices.</summary>
    void JudgeDrawing()
    {
        var isDebut = Road.IsDebut(Source);
        var leastCovered = isDebut || Road.IsFeast(Source.Number) ? 0.15 : 0.3;
        Expect(Math.Round(Shape.Covered, 2) >= leastCovered, $"only {Shape.Covered:P0} of the cells are covered, not {leastCovered:P0}");
        // Where nearly everyone wins or loses, careful and careless players are closer together.
        var leastSkill = isDebut || Road.IsFeast(Source.Number) || Road.WantedWins(Source) < 0.5 ? 0.2 : 0.3;
        Expect(Wins - CarelessWins >= leastSkill, $"skill counts too little: careless players still win {CarelessWins:P0}");
    }

    /// <summary>Bots only pursue goals. A mechanic that helps players who do something else makes the bots' results meaningless.</summary>
    void FindHiddenMeans(LevelJury jury)
    {
        const int games = 100;
        const double difference = 0.15;
        foreach (var mechanic in Level.MechanicsList())
        {
            if (!Enum.TryParse<GoalData.GOAL_TYPE>(mechanic.ToString(), out var goal) || goal == GoalData.GOAL_TYPE.COLOR
                || Level.goals.Exists(known => known.type == goal) || Source.WithGoal($"{goal} all") is not { } changed) continue;
            double wins = jury.WithGames(games).Play(changed, Moves).WinsWithin(Moves);
            Expect(wins < Wins + difference, $"players who collect {goal} win {wins:P0}: make it a goal, because bots ignore everything else");
        }
    }

    /// <summary>Everyone wins a bonus level, so only its coins count.</summary>
    void JudgeBonus(LevelTrial trial)
    {
        const double fewestCups = 30, mostCups = 45, tolerance = 8;
        Wins = trial.WinsWithin(Moves);
        Collected = trial.Collected;
        JudgeBoard(trial);
        if (Level.isDaily)
        {
            Expect(Collected is >= fewestCups and <= mostCups, $"it gives {Collected:F0} cups, not {fewestCups} to {mostCups}");
            return;
        }
        Expect(Math.Abs(trial.Collected - Road.WantedCoins) <= tolerance, $"it gives {Collected:F0} coins, not {Road.WantedCoins:F0}");
    }
}
