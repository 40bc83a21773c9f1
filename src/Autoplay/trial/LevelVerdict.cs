using System.Globalization;
using match3.model;

namespace autoplay.trial;

/// <summary>What the bots say of a level, and what is wrong with it.</summary>
public sealed class LevelVerdict
{
    public const int FewestMoves = 15, MostMoves = 30;

    const double LargestReshuffled = 0.1, LargestReshuffledEarly = 0.05, LargestEmpty = 0.2, LargestLuck = 1.8;

    readonly List<string> _faults = [];

    LevelVerdict(LevelSource source) => Source = source;

    public LevelSource Source { get; }
    public int Moves { get; private set; }
    public double Wins { get; private set; }

    /// <summary>What a bonus level gives, without its safes.</summary>
    public double? Collected { get; private set; }
    public IReadOnlyList<string> Faults => _faults;

    /// <summary>Lets bots play a level as it is.</summary>
    public static LevelVerdict Judge(LevelSource source, LevelJury jury)
    {
        var verdict = new LevelVerdict(source);
        var level = source.Read();
        verdict.Moves = level.OriginMovesCount;
        if (level.isBonus)
        {
            verdict.JudgeBonus(jury.Play(source, verdict.Moves));
            return verdict;
        }
        var free = jury.Play(source.WithoutCurve(), LevelJury.ManyMoves);
        verdict.Wins = HasCurve(level) ? jury.Play(source, verdict.Moves).WinsWithin(verdict.Moves) : free.WinsWithin(verdict.Moves);
        verdict.JudgeBoard(free, level);
        if (source.Number == 0) return verdict;
        var wanted = Road.WantedWins(source.Number);
        verdict.Expect(Math.Abs(verdict.Wins - wanted) <= Road.Tolerance, $"{verdict.Wins:P0} are won, not {wanted:P0}");
        return verdict;
    }

    /// <summary>Whether the board helps by itself; then the rate depends on the moves the player really has.</summary>
    public static bool HasCurve(LevelData level) => level.runtimeCurve > 0 || level.runtime.Count > 0;

    void Expect(bool sound, FormattableString fault)
    {
        if (!sound) _faults.Add(fault.ToString(CultureInfo.InvariantCulture));
    }

    void JudgeBoard(LevelTrial trial, LevelData level)
    {
        Expect(trial.Errors == 0, $"the rules failed {trial.Errors} times");
        Expect(Moves is >= FewestMoves and <= MostMoves, $"{Moves} moves");
        Expect(level.fieldWidth <= GameFieldConfig.GAME_FIELD_VIEWPORT_WIDTH && level.fieldHeight <= GameFieldConfig.GAME_FIELD_VIEWPORT_HEIGHT,
            $"the screen does not show all of the board");
        Expect(trial.Reshuffled <= LargestReshuffled, $"reshuffled in {trial.Reshuffled:P0} of the games");
        Expect(trial.ReshuffledEarly <= LargestReshuffledEarly, $"reshuffled early in {trial.ReshuffledEarly:P0} of the games");
        var (cell, empty) = trial.MostEmpty();
        Expect(empty <= LargestEmpty, $"{(char)('a' + cell % level.fieldWidth)}{cell / level.fieldWidth + 1} is empty for {empty:P0} of the time");
        // Where everybody wins nobody complains of bad luck.
        if (Wins >= 0.94) return;
        var (quick, slow) = (trial.MovesFor(0.4), trial.MovesFor(0.95));
        Expect(slow is { } most && most <= LargestLuck * quick, $"luck decides: some need {quick} moves, others {slow?.ToString(CultureInfo.InvariantCulture) ?? "no end of them"}");
    }

    /// <summary>Such a level is won by everybody; what counts is what it pays.</summary>
    void JudgeBonus(LevelTrial trial)
    {
        const int least = 30, most = 80;
        Wins = trial.WinsWithin(Moves);
        Expect(trial.Errors == 0, $"the rules failed {trial.Errors} times");
        Collected = trial.Collected;
        Expect(Collected is >= least and <= most, $"it gives {Collected:F0} on average");
    }
}
