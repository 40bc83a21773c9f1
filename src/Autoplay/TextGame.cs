using System.Globalization;
using match3.model;
using match3.rules;
using match3.rules.search;
using static match3.model.PossibleMoveData;

namespace autoplay;

/// <summary>Replays moves without a screen and prints the board that they lead to, so that a level can be played move by move.</summary>
public sealed class TextGame
{
    readonly GameFieldLogicCore _core;
    readonly LevelData _level;
    readonly Queue<string> _moves;
    readonly TextWriter _output;
    readonly List<string> _faults = [];

    /// <param name="seed">The same seed and moves always lead to the same board.</param>
    /// <param name="moves">Swaps such as c4-c5, and taps such as c4.</param>
    public TextGame(LevelData level, Match3Levels config, int seed, IEnumerable<string> moves, TextWriter output)
    {
        _level = level;
        _moves = new Queue<string>(moves);
        _output = output;
        _core = new GameFieldLogicCore(null, true, false, new GameFieldSettings { LogLevel = -1, Seed = seed });
        _core.OnLogError += _faults.Add;
        _core.OnLogException += failure => _faults.Add(failure.ToString());
        _core.StateLoopFinished += Continue;
        _level.Reset(0);
        _core.Init(_level, config, 1, null);
    }

    /// <summary>Returns null, or a description of what went wrong.</summary>
    public string? Run()
    {
        const float timeLimit = 3000;
        _core.RunAutoplay(timeLimit);
        if (_core.GameEndResult != LevelData.END_RESON.NONE)
        {
            PrintBoard();
            Print($"{_core.GameEndResult}, {_core.MovesCount} moves left: {Goals}");
        }
        return _faults.Count == 0 ? null : string.Join('\n', _faults);
    }

    string Goals => string.Join(", ", _level.goals.Select(goal =>
        $"{(goal.color > 0 ? $"{CellWords.Colors[(int)goal.color]}" : goal.type)} {goal.Reached}{(goal.IsOpenEnded ? "" : $"/{goal.count}")}"));

    /// <summary>Makes the next move, or prints the board after the last one.</summary>
    void Continue()
    {
        var possible = PossibleMovesSearcher.Search(_core, activateByTapOnly: false);
        if (_moves.TryDequeue(out var word))
        {
            Print($"{_core.MovesSpent,3} {Goals}; {word}");
            // The list contains only one direction of most swaps.
            if ((possible.Find(move => Name(move.From, move.To) == word) ?? possible.Find(move => Name(move.To, move.From) == word)) is { } chosen)
            {
                _core.MakeAutoplayMove(chosen.From, chosen.To);
                return;
            }
            _faults.Add($"{word} is not a possible move");
        }
        PrintBoard();
        Print($"{_core.MovesCount} moves left: {Goals}");
        _core.DamageSearcher.CalculateMoveValues(possible);
        foreach (var move in possible.OrderByDescending(move => move.Value))
            Print($"  {Name(move.From, move.To),-7} {string.Join(", ", move.Parts.Select(Describe))}");
    }

    string Name(int from, int to) => from == to ? BoardText.NameOf(_core, from) : $"{BoardText.NameOf(_core, from)}-{BoardText.NameOf(_core, to)}";

    static string Describe(PossibleMoveData part) => part.Type switch
    {
        MoveType.Match => $"{part.Match.Count} {CellWords.Colors[(int)part.Color]}",
        MoveType.Create => $"{part.Match.Count} {CellWords.Colors[(int)part.Color]} for {part.SpecType}",
        MoveType.Merge => $"{part.SpecType} and {part.SpecType2}",
        _ => $"{part.SpecType}",
    };

    void PrintBoard()
    {
        foreach (var row in BoardText.Draw(_core)) _output.WriteLine(row);
    }

    void Print(FormattableString line) => _output.WriteLine(line.ToString(CultureInfo.InvariantCulture));
}
