using match3.model;
using match3.rules;
using match3.rules.autoplay;
using static match3.model.GoalData;
using static match3.model.PossibleMoveData;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace autoplay.trial;

/// <summary>The results of bots at a level.</summary>
public sealed class LevelTrial
{
    const float PlaytimeLimit = 3000;

    /// <summary>An earlier reshuffle suggests that the board has no good start.</summary>
    const int EarlyMoves = 5;

    /// <summary>Players who win with more moves left were never in danger of losing.</summary>
    const int NarrowMoves = 4;

    /// <summary>Coins in a safe. The game's screen counts them, not the rules.</summary>
    const int CoinsOfSafe = 50;

    /// <summary>With fewer lost games than this, common cells are a coincidence.</summary>
    const int FewestLosses = 10;

    readonly int[] _movesOfWins;
    readonly int[] _empty;
    readonly float[] _left;
    readonly Attempt[] _attempts;
    int _rests;

    LevelTrial(Attempt[] attempts, int moves)
    {
        Games = attempts.Length;
        _attempts = attempts;
        _movesOfWins = [.. attempts.Where(attempt => attempt.IsWon).Select(attempt => attempt.Moves).Order()];
        _empty = new int[attempts[0].Empty.Length];
        _left = [.. Enumerable.Range(0, moves + 1).Select(spent => Median(attempts.Select(attempt => attempt.Left.ElementAtOrDefault(spent))))];
    }

    public int Games { get; }
    public int Errors { get; private init; }

    /// <summary>Share of the games in which the board was reshuffled.</summary>
    public double Reshuffled { get; private init; }
    public double ReshuffledEarly { get; private init; }

    /// <summary>Average coins, including those of opened safes, or cups from a bonus level.</summary>
    public double Collected { get; private init; }

    /// <summary>Number of matches and taps available at the start of a typical game.</summary>
    public int FirstChoices { get; private init; }

    /// <summary>The move that reaches the first of several goals in a typical game. Mats do not count, because the game continues behind them.</summary>
    public int FirstGoal { get; private init; }

    /// <summary>The move that first changes a goal's counter in a typical game.</summary>
    public int FirstCount { get; private init; }

    /// <summary>The move that reaches each goal in a typical game.</summary>
    public IReadOnlyList<int> GoalMoves { get; private init; } = [];

    /// <summary>Share of the moves that change a goal's counter.</summary>
    public double Progress { get; private init; }

    /// <summary>Returns the percentage of the board that is left after this many moves of a typical game. Fractions are interpolated.</summary>
    public double LeftAfter(double moves)
    {
        var whole = Math.Clamp((int)moves, 0, _left.Length - 2);
        return double.Lerp(_left[whole], _left[whole + 1], Math.Clamp(moves - whole, 0, 1));
    }

    /// <summary>Returns the share of games that are won within this many moves, with one to four of them left.</summary>
    public double NarrowWins(int moves) => WinsWithin(moves - 1) - WinsWithin(moves - 1 - NarrowMoves);

    /// <summary>Returns the share of games that this many moves are enough to win.</summary>
    public double WinsWithin(int moves) => (double)_movesOfWins.Count(needed => needed <= moves) / Games;

    /// <summary>Returns the average share of the moves that is left when the level is won.</summary>
    public double LeftWhenWon(int moves) =>
        _movesOfWins.Where(needed => needed <= moves).Select(needed => 1 - (double)needed / moves).DefaultIfEmpty(0).Average();

    /// <summary>Returns the number of moves that wins the given share of games; null if too many games are never won.</summary>
    public int? MovesFor(double part) => _movesOfWins.ElementAtOrDefault((int)Math.Ceiling(Games * part) - 1) is > 0 and var moves ? moves : null;

    /// <summary>Returns the cell that was most often empty while the board rested, and how often.</summary>
    public (int Cell, double Part) MostEmpty()
    {
        var cell = Array.IndexOf(_empty, _empty.Max());
        return (cell, (double)_empty[cell] / Math.Max(_rests, 1));
    }

    /// <summary>Returns the share of lost games in which only pieces of a colour were missing.</summary>
    public double HarvestLosses(int moves) => LossesAfter(moves) is { Count: > 0 } losses ? losses.Average(loss => loss.Count == 0 ? 1.0 : 0) : 0;

    /// <summary>Returns the cell that was most often left for a goal in lost games, and in which share of them.</summary>
    public (int Cell, double Part) MostLeft(int moves)
    {
        var losses = LossesAfter(moves);
        if (losses.Count < FewestLosses) return (0, 0);
        var most = losses.SelectMany(loss => loss).GroupBy(cell => cell).MaxBy(cell => cell.Count());
        return most == null ? (0, 0) : (most.Key, (double)most.Count() / losses.Count);
    }

    /// <summary>Returns the cells that were left in each lost game.</summary>
    List<IReadOnlyList<int>> LossesAfter(int moves) =>
        [
            .. _attempts.Where(attempt => !attempt.IsWon || attempt.Moves > moves).Select(attempt => attempt.CellsLeft.ElementAtOrDefault(moves))
                .OfType<IReadOnlyList<int>>(),
        ];

    /// <summary>Plays the level. Every call repeats the same attempts.</summary>
    /// <param name="moves">Moves in every attempt. With more moves than a player has, the results show how many are needed.</param>
    /// <param name="carelessness">Share of random moves.</param>
    /// <param name="boosters">Codes of the pieces that the player brings along.</param>
    public static LevelTrial Play(string level, Match3Levels config, int games, int threads, int moves, float carelessness = 0,
        IReadOnlyList<uint>? boosters = null)
    {
        var attempts = new Attempt[games];
        Parallel.For(0, games, new ParallelOptions { MaxDegreeOfParallelism = threads },
            i => attempts[i] = new Attempt(level, config, i, moves, carelessness, boosters));
        var trial = new LevelTrial(attempts, moves)
        {
            Errors = attempts.Sum(attempt => attempt.Errors),
            Reshuffled = attempts.Average(attempt => attempt.FirstReshuffle <= moves ? 1.0 : 0),
            ReshuffledEarly = attempts.Average(attempt => attempt.FirstReshuffle <= EarlyMoves ? 1.0 : 0),
            Collected = attempts.Average(attempt => attempt.Collected),
            FirstChoices = Median(attempts.Select(attempt => attempt.FirstChoices)),
            FirstGoal = Median(attempts.Select(attempt => attempt.FirstGoal)),
            FirstCount = Median(attempts.Select(attempt => attempt.FirstCount)),
            GoalMoves = [.. attempts[0].GoalMoves.Select((_, goal) => Median(attempts.Select(attempt => attempt.GoalMoves[goal])))],
            Progress = (double)attempts.Sum(attempt => attempt.CountedMoves) / Math.Max(attempts.Sum(attempt => attempt.Moves), 1),
        };
        foreach (var attempt in attempts)
        {
            trial._rests += attempt.Rests;
            for (int i = 0; i < trial._empty.Length; i++) trial._empty[i] += attempt.Empty[i];
        }
        return trial;
    }

    static T Median<T>(IEnumerable<T> values) => values.Order().ToList() is var sorted ? sorted[sorted.Count / 2] : default!;

    sealed class Attempt
    {
        public readonly int[] Empty;

        /// <summary>Percentage of the board that was left after each move.</summary>
        public readonly List<float> Left = [];

        /// <summary>The cells that counted towards a goal after each move, without those of plain pieces.</summary>
        public readonly List<IReadOnlyList<int>> CellsLeft = [];

        readonly IReadOnlyList<GoalData> _goals;
        readonly Dictionary<int, int> _goalMoves = [];
        int _reached, _countedUntil, _safes, _safesLeft;

        public Attempt(string level, Match3Levels config, int seed, int moves, float carelessness, IReadOnlyList<uint>? boosters)
        {
            var data = LevelFile.Read(level, "");
            Empty = new int[data.fieldWidth * data.fieldHeight];
            var settings = new GameFieldSettings { LogLevel = -1, Seed = seed };
            var bot = new GameFieldLogicAutoplay(level, carelessness, PlaytimeLimit, "", settings, moves: moves, boosters: boosters);
            _goals = bot.Goals;
            bot.BoardRested += Observe;
            var record = new AutoplayRecord(seed, false, bot.TimeController);
            bot.RunAutoplay(record, config);
            (IsWon, Moves, Errors) = (record.Status == LevelData.END_RESON.WIN, record.MovesSpent, record.Errors);
            Collected = _goals.Where(goal => goal.IsOpenEnded).Sum(goal => goal.Reached) + CoinsOfSafe * (_safes - _safesLeft);
            GoalMoves = [.. _goals.Select((_, goal) => _goalMoves.GetValueOrDefault(goal, Moves))];
            FirstGoal = GoalMoves.Where((_, goal) => _goals[goal].type != GOAL_TYPE.MAT).DefaultIfEmpty(Moves).Min();
            CountMove(Moves);
            if (CountedMoves == 0) FirstCount = Moves;
        }

        public bool IsWon { get; }
        public int Moves { get; }
        public int Errors { get; }
        public int Collected { get; }
        public int Rests { get; private set; }
        public int FirstReshuffle { get; private set; } = int.MaxValue;
        public int FirstChoices { get; private set; }

        /// <summary>The move that reached each goal; the last move if that was not observed.</summary>
        public int[] GoalMoves { get; }

        public int FirstGoal { get; }
        public int CountedMoves { get; private set; }
        public int FirstCount { get; private set; }

        void Observe(GameFieldLogicCore core, IReadOnlyList<PossibleMoveResult> moves)
        {
            if (Rests == 0) FirstChoices = moves.Count(IsChoice);
            _safesLeft = Enumerable.Range(0, Empty.Length)
                .Count(cell => core.Cells[cell] is { type: GameFieldCellData.TYPE.SAFE } safe && safe.baseIndex == cell);
            if (Rests == 0) _safes = _safesLeft;
            if (core.Reshuffles > 0) FirstReshuffle = Math.Min(FirstReshuffle, core.MovesSpent);
            for (int i = 0; i < _goals.Count; i++)
                if (_goals[i].IsGoalReached) _goalMoves.TryAdd(i, core.MovesSpent);
            CountMove(core.MovesSpent);
            while (Left.Count <= core.MovesSpent) Left.Add(core.FieldValuePercentLeft());
            if (CellsLeft.Count <= core.MovesSpent)
            {
                var left = FindCellsLeft(core);
                while (CellsLeft.Count <= core.MovesSpent) CellsLeft.Add(left);
            }
            Rests++;
            for (int i = 0; i < Empty.Length; i++)
                if (core.Cells[i] is { type: GameFieldCellData.TYPE.REGULAR } && core.Chips[i] is null or { type: ChipType.EMPTY } && core.GetMat(i) < 0)
                    Empty[i]++;
        }

        List<int> FindCellsLeft(GameFieldLogicCore core)
        {
            var goals = Enumerable.Range(0, _goals.Count).Where(goal => _goals[goal] is { IsGoalReached: false, type: not GOAL_TYPE.COLOR }).ToList();
            return [.. Enumerable.Range(0, Empty.Length).Where(cell => goals.Exists(goal => core.GoalsController.CheckGoalByIndex(core, cell, goal)))];
        }

        /// <summary>A board may come to rest several times after one move.</summary>
        void CountMove(int spent)
        {
            var reached = _goals.Sum(goal => goal.Reached);
            if (reached > _reached && spent > _countedUntil)
            {
                if (CountedMoves == 0) FirstCount = spent;
                CountedMoves++;
                _countedUntil = spent;
            }
            _reached = reached;
        }

        /// <summary>A special counts once, however many ways there are to move it.</summary>
        static bool IsChoice(PossibleMoveResult move) => move.From == move.To || move.Parts.Exists(part => part.Type is MoveType.Match or MoveType.Create);
    }
}
