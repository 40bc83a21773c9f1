/*
 * Draws a random level as text from a seed, a list of mechanics and the colours. The constructor
 * takes an outline and picks a symmetry; Place then adds the ingredients one after another, and
 * Write prints the result. Pieces and obstacles are written into _words, while layers collect in
 * _layers and become drawings of their own. Grow finds the cells for both and treats only those
 * still marked "." as free, so the order of the mechanics shapes the board.
 */
using System.Text;

namespace autoplay.drafts;

/// <summary>A random board: an outline, and clusters of a few mechanics that repeat symmetrically.</summary>
public sealed class LevelDraft
{
    /// <summary>
    /// The outline and all later choices draw from this one generator. Adding, removing or moving a
    /// draw changes the boards that existing seeds give.
    /// </summary>
    readonly Random _random;
    readonly bool[,] _cells;
    readonly string[,] _words;
    readonly List<(string Name, HashSet<(int x, int y)> Cells)> _layers = [];
    readonly Func<int, int, (int x, int y)> _twin;
    readonly int _width, _height;

    LevelDraft(Random random)
    {
        _random = random;
        _cells = Outline.Draw(random);
        (_width, _height) = (_cells.GetLength(0), _cells.GetLength(1));
        _words = new string[_width, _height];
        for (int x = 0; x < _width; x++)
            for (int y = 0; y < _height; y++) _words[x, y] = _cells[x, y] ? "." : "#";
        // Half of the boards mirror left and right, a quarter are turned by 180 degrees, and a
        // quarter have no symmetry, where each cell is its own twin. With a width of 9, mirroring
        // takes (2, 3) to (6, 3).
        _twin = random.Next(4) switch
        {
            0 or 1 => (x, y) => (_width - 1 - x, y),
            2 => (x, y) => (_width - 1 - x, _height - 1 - y),
            _ => (x, y) => (x, y),
        };
    }

    /// <summary>Returns the text of a level. The same seed gives the same board.</summary>
    public static string Draw(int seed, IReadOnlyList<string> mechanics, string colors)
    {
        var draft = new LevelDraft(new Random(seed));
        // ToList resolves all names at once, so an unknown one throws before anything is placed.
        var ingredients = mechanics.Select(name => Ingredient.Find(name)
            ?? throw new FormatException($"there is no recipe for {name}, only for {string.Join(' ', Ingredient.All.Keys)}")).ToList();
        foreach (var ingredient in ingredients) draft.Place(ingredient);
        return draft.Write(ingredients, colors);
    }

    void Place(Ingredient ingredient)
    {
        if (ingredient.NeedsExits)
        {
            // Each column gets its exit at its lowest cell. Lowest returns -1 for a column without
            // cells, which is filtered out.
            _layers.Add(("exit", [.. Enumerable.Range(0, _width).Select(x => (x, Lowest(x))).Where(cell => cell.Item2 >= 0)]));
            // Shuffles the columns and puts a piece on the topmost cell of the first few. An empty
            // column is skipped without a replacement, so there can be fewer than Most.
            foreach (var x in Enumerable.Range(0, _width).OrderBy(_ => _random.Next()).Take(ingredient.Most))
                if (Enumerable.Range(0, _height).FirstOrDefault(y => _cells[x, y], -1) is >= 0 and var top) _words[x, top] = ingredient.Words;
            return;
        }
        // The upper bound of Next is exclusive, hence the + 1: a Most of 16 asks for 10 to 16.
        var cluster = Grow(_random.Next(ingredient.Most * 2 / 3, ingredient.Most + 1), ingredient.Size);
        // A layer leaves _words alone, so later ingredients can still be placed on its cells.
        if (ingredient.IsLayer) _layers.Add((ingredient.Words, cluster));
        else Fill(cluster, ingredient);
    }

    int Lowest(int x) => Enumerable.Range(0, _height).LastOrDefault(y => _cells[x, y], -1);

    void Fill(HashSet<(int x, int y)> cluster, Ingredient ingredient)
    {
        var words = ingredient.Words.Split(' ');
        // With 0 the word depends on the row alone and gives horizontal bands; with 1 it also
        // moves on with the column and gives diagonals. For four words, x = 2 and y = 3 pick index
        // 3 or 1.
        var shift = _random.Next(2);
        foreach (var (x, y) in cluster)
        {
            // For large obstacles the cluster holds only top left corners. Four words fill the
            // block one by one; otherwise the first word stands in the corner and ditto marks fill
            // the rest.
            if (ingredient.Size == 2)
            {
                (_words[x, y], _words[x + 1, y], _words[x, y + 1], _words[x + 1, y + 1]) =
                    words is [var first, var second, var third, var fourth] ? (first, second, third, fourth) : (words[0], "\"", "\"", "\"");
                continue;
            }
            // Taking the smaller column gives both halves of a left-right mirror the same word:
            // with a width of 9, columns 2 and 6 both count as 2.
            var mirrored = Math.Min(x, _twin(x, y).x);
            _words[x, y] = words[(mirrored * shift + y) % words.Length];
        }
    }

    /// <summary>Returns clusters of free cells, including their mirror images.</summary>
    HashSet<(int x, int y)> Grow(int count, int size)
    {
        var grown = new HashSet<(int x, int y)>();
        // Holds all covered cells, while grown holds only the starts of blocks. They differ for
        // size 2, where neither may overlap.
        var taken = new HashSet<(int x, int y)>();
        // Large blocks move by their own size, so that neighbours touch. Small ones keep one step
        // for the whole cluster: 1 makes it dense, 2 leaves gaps.
        var step = size == 2 ? 2 : _random.Next(1, 3);
        (int x, int y) cell = (_random.Next(_width), _random.Next(1, _height));
        // The limit ends the search on a crowded board, with fewer cells than asked for. A last
        // pair can also exceed the count by one.
        for (int attempt = 0; attempt < 200 && grown.Count < count; attempt++)
        {
            var twin = _twin(cell.x, cell.y);
            // The twin of a top left corner is a corner on the other side of its block, so it
            // moves back by one. With a width of 9, a block at columns 1 and 2 has its mirror at 6
            // and 7: 7 - 1 = 6. A left-right mirror keeps the row.
            if (size == 2 && twin != cell) twin = (twin.x - (twin.x == cell.x ? 0 : 1), twin.y == cell.y ? cell.y : twin.y - 1);
            // The cell is taken before its twin is tested, so a twin that is the same cell or
            // overlaps it is refused. If only the twin is blocked, the cell stays alone.
            if (IsFree(cell) && Take(cell) && IsFree(twin)) Take(twin);
            // One time in six the walk jumps and starts another patch; otherwise it takes a step.
            // It may leave the board, where IsFree refuses the cell until it returns or jumps.
            cell = _random.Next(6) == 0 ? (_random.Next(_width), _random.Next(1, _height))
                : _random.Next(2) == 0 ? (cell.x + step * (_random.Next(2) * 2 - 1), cell.y) : (cell.x, cell.y + step * (_random.Next(2) * 2 - 1));
        }
        return grown;

        IEnumerable<(int x, int y)> Block((int x, int y) start) =>
            from x in Enumerable.Range(start.x, size) from y in Enumerable.Range(start.y, size) select (x, y);

        // Row 0 never counts as free, so clusters stay out of the top row.
        bool IsFree((int x, int y) start) => Block(start).All(place => place is { x: >= 0, y: >= 1 } && place.x < _width && place.y < _height
            && _words[place.x, place.y] == "." && !taken.Contains(place));

        bool Take((int x, int y) start)
        {
            taken.UnionWith(Block(start));
            return grown.Add(start);
        }
    }

    string Write(List<Ingredient> ingredients, string colors)
    {
        var goals = ingredients.Select(ingredient => ingredient.Goal).OfType<string>().ToList();
        // Ingredients that are only obstacles have no goal. Collecting a random colour, such as "g
        // 35", fills in when fewer than two goals remain.
        if (goals.Count < 2) goals.Add($"{colors[_random.Next(colors.Length)]} 35");
        var text = new StringBuilder($"// A draft.\nmoves 25\ncolors {colors}\ngoals {string.Join(", ", goals)}\n");
        foreach (var line in ingredients.Select(ingredient => ingredient.Line).OfType<string>()) text.Append(line).Append('\n');
        WriteDrawing(text, "board", (x, y) => _words[x, y]);
        foreach (var (name, cells) in _layers) WriteDrawing(text, name, (x, y) => cells.Contains((x, y)) ? "1" : ".");
        return text.ToString();
    }

    void WriteDrawing(StringBuilder text, string name, Func<int, int, string> word)
    {
        text.Append('\n').Append(name).Append('\n');
        for (int y = 0; y < _height; y++) text.Append("  ").AppendJoin(' ', Enumerable.Range(0, _width).Select(x => word(x, y))).Append('\n');
    }
}
