/*
 * Compiles in stages that share _level and _mistakes: the constructor splits the text into lines,
 * drawings and legend, builds the cells from the board, reads the keyed lines and finally checks
 * the whole level. The board comes before the keyed lines because cell names are resolved against
 * its size. Within a stage, mistakes are collected so that several can be reported at once, but
 * the later stages only run if there are none so far. Compile then serialises the level or returns
 * the mistakes.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace match3.model;

/// <summary>
/// Compiles the text of a level into the level file for the game. The text consists of lines with keys and values, and of drawings with one word per
/// cell; <c>content/levels/README.md</c> describes them.
/// </summary>
public sealed partial class LevelText
{
    static readonly JsonSerializerSettings Format = new() { NullValueHandling = NullValueHandling.Ignore };

    /// <summary>
    /// Values holds the words after the key, joined by single spaces. It is empty for a key that
    /// stands alone, which is what lets indented rows follow.
    /// </summary>
    sealed record Line(int Number, string Key, string Values);

    readonly LevelData _level = new() { difficult = 0 };
    readonly List<(int line, string text)> _mistakes = [];
    readonly List<Line> _lines = [];

    // The indented rows below each key, split into words.
    readonly Dictionary<string, List<(int line, string[] words)>> _drawings = [];
    /// <summary>
    /// A bare '.' on the board becomes '?', unless the text defines '.' itself.
    /// </summary>
    readonly Dictionary<string, string> _legend = new() { ["."] = "?" };

    // Goals for everything of a kind.
    readonly List<GoalData> _completeGoals = [];

    /// <summary>Returns the level file, and the mistakes with their lines, or 0 if there is none. With mistakes, the file is empty.</summary>
    public static (string json, IReadOnlyList<(int line, string text)> mistakes) Compile(string text, bool withTutorial = true)
    {
        var level = new LevelText(text);
        // Removed only after compiling, so mistakes in the tutorial are still reported. Format
        // then leaves the null out of the file.
        if (!withTutorial) level._level.tutorial = null;
        return (level._mistakes.Count == 0 ? JsonConvert.SerializeObject(level._level, Format) : "", level._mistakes);
    }

    [GeneratedRegex(@"^([a-z])(\d+)$")]
    private static partial Regex CellName();

    LevelText(string text)
    {
        ReadLines(text);
        if (_drawings.ContainsKey("board")) ReadBoard();
        else _mistakes.Add((0, "there is no board"));
        if (_mistakes.Count > 0) return;
        foreach (var line in _lines) Try(line.Number, () => ReadLine(line));
        if (_mistakes.Count == 0) Check();
    }

    /// <summary>
    /// Records only a FormatException, so any other exception ends the compilation. Whatever the
    /// action changed before failing stays in _level, which Compile does not serialise once there
    /// is a mistake.
    /// </summary>
    void Try(int line, Action read)
    {
        try
        {
            read();
        }
        catch (FormatException failure)
        {
            _mistakes.Add((line, failure.Message));
        }
    }

    void ReadLines(string text)
    {
        var number = 0;
        foreach (var whole in text.Split('\n'))
        {
            number++;
            // TrimEnd also drops the '\r' of Windows line ends. Blank and comment lines are
            // skipped after counting, so the numbers match the text.
            var line = whole.Split("//")[0].TrimEnd();
            if (line.Length == 0) continue;
            var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            // The meaning is resolved at once, so it can build on names defined above it, but not
            // on those below.
            if (words is [var name, "=", var meaning]) _legend[name] = Resolve(meaning);
            else if (!char.IsWhiteSpace(line[0])) _lines.Add(new Line(number, words[0], string.Join(' ', words.Skip(1))));
            else if (_lines is not [.., { Values: "", Key: var drawing }])
                _mistakes.Add((number, "an indented row belongs below a word that stands alone, such as 'board'"));
            else if (_drawings.TryGetValue(drawing, out var rows)) rows.Add((number, words));
            else _drawings.Add(drawing, [(number, words)]);
        }
    }

    /// <summary>
    /// Takes the size from the board, then compares the other drawings with it. The tutorial has no
    /// cells, and the rows of Coming need the right width but may be of any number.
    /// </summary>
    void ReadBoard()
    {
        var board = _drawings["board"];
        _level.fieldHeight = board.Count;
        _level.fieldWidth = board[0].words.Length;
        foreach (var (name, rows) in _drawings)
        {
            if (name == Tutorial) continue;
            foreach (var (line, words) in rows)
                if (words.Length != _level.fieldWidth) _mistakes.Add((line, $"the row has {words.Length} cells, the board {_level.fieldWidth}"));
            if (name != Coming && rows.Count != _level.fieldHeight)
                _mistakes.Add((_lines.Find(line => line.Key == name)!.Number, $"'{name}' has {rows.Count} rows, the board {_level.fieldHeight}"));
        }
        // GetWord indexes each drawing by the board's coordinates without checking, so the sizes
        // must agree from here on.
        if (_mistakes.Count > 0) return;

        var entered = new bool[_level.fieldWidth];
        for (int y = 0; y < board.Count; y++)
            for (int x = 0; x < entered.Length; x++)
            {
                var word = GetWord(x, y);
                // New pieces enter at the top of every column.
                if (!entered[x] && word != "#")
                {
                    // Rows are visited from the top, so this marks the first cell in the column
                    // that is not '#'. In a column of '#', '#', '.', it is the third.
                    word += "/gen";
                    entered[x] = true;
                }
                // Runs immediately, so the captured x and y are current. A mistake gets the line
                // of the board's row, even if the faulty part comes from another drawing.
                Try(board[y].line, () => AddCell(x, y, word));
            }
    }

    /// <summary>Returns the cell's word, combined with the legend and the other drawings.</summary>
    string GetWord(int x, int y)
    {
        var word = Resolve(_drawings["board"][y].words[x]);
        // The other drawings add their name and word: '2' in a drawing 'ice' appends '/ice2',
        // while '.' adds nothing.
        foreach (var (name, rows) in _drawings)
            if (name is not ("board" or Tutorial or Coming) && rows[y].words[x] is var count and not ".")
                word += $"/{name}{count}";
        return word;
    }

    /// <summary>Replaces the first part of the word as the legend says.</summary>
    string Resolve(string word)
    {
        var name = word.Split('/')[0];
        // Only the part before the first '/' is replaced: if 'r' means 'red/big', 'r/gen' becomes
        // 'red/big/gen'. Unknown names stay as they are.
        return _legend.TryGetValue(name, out var meaning) ? meaning + word[name.Length..] : word;
    }

    void AddCell(int x, int y, string word)
    {
        try
        {
            CellWords.AddCell(_level, word);
        }
        catch (FormatException failure)
        {
            // Try only knows the row, so the cell's name is put in front of the message.
            throw new FormatException($"{NameOf(x + y * _level.fieldWidth)}: {failure.Message}", failure);
        }
    }

    /// <summary>
    /// Cells are numbered row by row from 0. On a board 9 wide, cell 29 is column 2 and row 3,
    /// hence 'c4'; ReadCell does the reverse.
    /// </summary>
    string NameOf(int cell) => $"{(char)('a' + cell % _level.fieldWidth)}{cell / _level.fieldWidth + 1}";

    /// <summary>Reads a cell: the letter of its column and the number of its row, counted from the top.</summary>
    int ReadCell(string name)
    {
        if (CellName().Match(name) is not { Success: true } match) throw new FormatException($"'{name}' is not a cell, such as c4");
        var (x, y) = (match.Groups[1].Value[0] - 'a', ReadNumber(match.Groups[2].Value) - 1);
        // The pattern rules out a negative x, but row 0 gives y = -1.
        if (x >= _level.fieldWidth || y < 0 || y >= _level.fieldHeight) throw new FormatException($"{name} is outside the board");
        return x + y * _level.fieldWidth;
    }

    /// <summary>Reads a cell, or all cells between two corners.</summary>
    List<int> ReadArea(string name)
    {
        // Without a '-', both corners are the same cell. Otherwise the first must be the upper
        // left one.
        var corners = name.Split('-');
        var (first, last) = (ReadCell(corners[0]), ReadCell(corners[^1]));
        var width = _level.fieldWidth;
        // On a board 9 wide, 'b2-c3' spans 10 to 20 and yields 10, 11, 19 and 20. The cells must
        // already have been added.
        return [.. Enumerable.Range(0, _level.cells.Count)
            .Where(cell => IsBetween(cell / width, first / width, last / width) && IsBetween(cell % width, first % width, last % width))];

        static bool IsBetween(int value, int low, int high) => low <= value && value <= high;
    }

    List<int> ReadAreas(IEnumerable<string> names) => [.. names.SelectMany(ReadArea).Distinct()];

    /// <summary>
    /// NumberStyles.None admits digits only, so signs, spaces and numbers too large for an int are
    /// refused.
    /// </summary>
    static int ReadNumber(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{text}' is not a number");

    void Check()
    {
        // The check works on a copy read back from the JSON, so it sees what the file will
        // contain.
        var read = JsonConvert.DeserializeObject<LevelData>(JsonConvert.SerializeObject(_level, Format))!;
        var check = new LevelCheck(read);
        // A fault with a cell is reported at its row of the board, any other at the 'goals' line,
        // or at 0 without one.
        foreach (var fault in check.Run())
            _mistakes.Add(fault.Cell is { } cell
                ? (_drawings["board"][cell / _level.fieldWidth].line, $"{NameOf(cell)}: {fault.Text}")
                : (_lines.Find(line => line.Key == "goals")?.Number ?? 0, fault.Text));
        if (_mistakes.Count > 0) return;
        foreach (var goal in _completeGoals)
        {
            // Counts are filled in only for a level without faults, and before Compile serialises
            // it.
            goal.count = check.Supply(goal);
            if (goal.count == LevelCheck.Unlimited) _mistakes.Add((0, $"the supply of {goal.type} is unlimited, so the goal needs a number"));
        }
    }
}
