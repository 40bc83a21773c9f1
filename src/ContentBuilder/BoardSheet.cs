/*
 * Renders a list of level files into one PNG, five boards to a row. Save compiles each file into a
 * Board, measures the rows, then moves the canvas from board to board and lets DrawLevel paint at
 * the current origin. An instance only holds what all boards share: the sprites of the gamefield
 * folder, the font and the ink. Within a board, later layers cover earlier ones, so the order of
 * the drawing calls decides what stays visible.
 */
using engine.content;
using match3.model;
using SkiaSharp;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace builder;

/// <summary>Draws the boards of several levels side by side, for comparing neighbours. Random pieces are left out.</summary>
sealed class BoardSheet
{
    const int Cell = 40, Gap = 30, Columns = 12, Rows = 9, BoardsInRow = 5, Caption = 46;
    /// <summary>
    /// Each board gets 12 * 40 + 30 = 510 by 9 * 40 + 30 + 46 = 436 pixels, whatever its level's
    /// size, so a level may have at most 12 columns and 9 rows.
    /// </summary>
    const int BoardWidth = Columns * Cell + Gap, BoardHeight = Rows * Cell + Gap + Caption;

    /// <summary>Pieces that wait above a board are drawn smaller, each above its column.</summary>
    const int WaitingCell = Cell / 2;

    /// <summary>
    /// Indexed by a goal's colour number, in the same order as the colours in BoardPictures.
    /// </summary>
    static readonly string[] ColorNames = ["", "green", "red", "violet", "yellow", "blue", "pink"];

    readonly Dictionary<string, (SKBitmap Texture, SKRect Pixels)> _sprites = [];
    /// <summary>
    /// This path is relative to the working directory, not to the content folder passed to Save.
    /// </summary>
    readonly SKFont _font = new(SKTypeface.FromFile("content/node_modules/@expo-google-fonts/nunito/600SemiBold/Nunito_600SemiBold.ttf"), 17);
    readonly SKPaint _ink = new() { Color = new SKColor(0x10, 0x1f, 0x45), IsAntialias = true };
    readonly bool _hasCaptions;

    BoardSheet(string folder, bool hasCaptions)
    {
        _hasCaptions = hasCaptions;
        var drawn = GroupFile.Read(File.ReadAllBytes(Path.Combine(folder, GroupEntry.MainFile)));
        // Sprites refer to their texture by its index, so this array must keep the file's order.
        var textures = drawn.Textures.Select(texture => ContactSheet.Load(folder, texture)).ToArray();
        foreach (var sprite in drawn.Sprites) _sprites[sprite.Name] = (textures[sprite.Texture], ContactSheet.ToSkia(sprite.Pixels));
    }

    /// <summary>Without captions, which say what a board shows, only the levels' numbers are written above them.</summary>
    public static void Save(string content, string file, IReadOnlyList<string> levels, bool hasCaptions)
    {
        var sheet = new BoardSheet(Path.Combine(content, "gamefield"), hasCaptions);
        var boards = levels.Select(level => new Board(level)).ToList();
        // The longest queue in a row sets the space above all its boards, which keeps them
        // aligned: queues of 3 and 5 pieces both get 5 * 20 = 100 pixels.
        var rows = boards.Chunk(BoardsInRow).Select(row => (boards: row, waiting: row.Max(board => board.Waiting) * WaitingCell)).ToList();
        // Seven levels without queues make two rows, 2 * 436 + 30 = 902 pixels high and 5 * 510 +
        // 30 = 2580 wide.
        var height = rows.Sum(row => BoardHeight + row.waiting) + Gap;
        using var bitmap = new SKBitmap(
            new SKImageInfo(Math.Min(levels.Count, BoardsInRow) * BoardWidth + Gap, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(new SKColor(0xbf, 0xdd, 0xf2));
        // Boards include a gap at their right and bottom only; this adds the one at the left and
        // top.
        canvas.Translate(Gap, Gap);
        foreach (var (row, waiting) in rows)
        {
            for (int i = 0; i < row.Length; i++)
            {
                // DrawLevel leaves the canvas shifted, so its caller has to restore it before the
                // next board.
                canvas.Save();
                canvas.Translate(i * BoardWidth, 0);
                sheet.DrawLevel(canvas, row[i], waiting);
                canvas.Restore();
            }
            canvas.Translate(0, BoardHeight + waiting);
        }
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(file, png.ToArray());
    }

    /// <summary>A level, or the mistakes in its text.</summary>
    sealed class Board
    {
        public readonly string Name, Idea;
        public readonly string? Mistake;
        /// <summary>
        /// Keeps its initial value if the text has mistakes, because Save asks for Waiting before
        /// it knows whether the board can be drawn.
        /// </summary>
        public readonly LevelData Level = new();

        public Board(string file)
        {
            var text = File.ReadAllText(file);
            Name = Path.GetFileNameWithoutExtension(file);
            // The first line of the file serves as the caption, without its comment slashes: "//
            // Ice first" becomes "Ice first".
            Idea = text.Split('\n')[0].TrimStart('/', ' ');
            var (json, mistakes) = LevelText.Compile(text);
            // Only the first mistake is kept, after its line number; a text with mistakes is not
            // passed to LevelFile.
            if (mistakes.Count > 0) Mistake = $"{mistakes[0].line} {mistakes[0].text}";
            else Level = LevelFile.Read(json, Name);
        }

        /// <summary>Number of rows of pieces that wait above the board.</summary>
        public int Waiting => Level.generatorsData.Select(generator => generator.chips.Count).DefaultIfEmpty().Max();
    }

    void DrawLevel(SKCanvas canvas, Board board, int waiting)
    {
        if (board.Mistake != null)
        {
            Write(canvas, $"{board.Name}: {board.Mistake}", Caption);
            return;
        }
        var level = board.Level;
        Write(canvas, _hasCaptions ? $"{board.Name}  {board.Idea}" : board.Name, 12);
        if (_hasCaptions) Write(canvas, $"{level.OriginMovesCount} moves  {string.Join(", ", level.goals.Select(Describe))}", 32);
        // From here on, y = 0 is the top edge of the field, and queues grow upwards into negative
        // y.
        canvas.Translate(0, Caption + waiting);
        // The first piece of a queue is the lowest. In column 3 it covers x from 130 to 150, the
        // middle of the cell from 120 to 160.
        foreach (var generator in level.generatorsData)
            for (int i = 0; i < generator.chips.Count; i++)
                DrawWaiting(canvas, generator.chips[i],
                    SKRect.Create((generator.index % level.fieldWidth + 0.25f) * Cell, -(i + 1) * WaitingCell, WaitingCell, WaitingCell));
        // The ground of all cells comes first, because a two-by-two obstacle is drawn from its
        // first cell and would be painted over by the ground of the other three.
        for (int i = 0; i < level.cells.Count; i++) DrawGround(canvas, level, i);
        for (int i = 0; i < level.cells.Count; i++) DrawContent(canvas, level, i);
        DrawCovers(canvas, level);
    }

    /// <summary>A line that is too long for its board is written smaller.</summary>
    void Write(SKCanvas canvas, string text, float y)
    {
        canvas.Save();
        canvas.Translate(0, y);
        // A text 600 pixels wide is scaled by 480 / 600 = 0.8. Moving to y before scaling keeps
        // the baseline in place.
        canvas.Scale(Math.Min(1, (BoardWidth - Gap) / _font.MeasureText(text)));
        canvas.DrawText(text, 0, 0, SKTextAlign.Left, _font, _ink);
        canvas.Restore();
    }

    /// <summary>
    /// A piece without a picture, such as one of a random colour, becomes a faint square of 8
    /// pixels, so that the queue still shows its length.
    /// </summary>
    void DrawWaiting(SKCanvas canvas, uint data, SKRect place)
    {
        var chip = new GameFieldChipData(data);
        if (BoardPictures.Of(chip) is { } picture) Draw(canvas, picture, place, IsUpright(chip));
        else Fill(canvas, SKRect.Inflate(place, -6, -6), 0x60335ca8);
    }

    /// <summary>
    /// The picture of a LINEAR piece depends on its grade alone, so its orientation only becomes
    /// visible by turning the sprite.
    /// </summary>
    static bool IsUpright(GameFieldChipData chip) => chip is { type: ChipType.LINEAR, orientation: 1 };

    /// <summary>
    /// Colour is checked first, so a coloured goal shows its count even if it is open-ended.
    /// </summary>
    static string Describe(GoalData goal) =>
        goal.color > 0 ? $"{ColorNames[goal.color]} {goal.count}" : goal.IsOpenEnded ? $"{goal.type}" : $"{goal.type} {goal.count}";

    /// <summary>
    /// Cells are numbered row by row: index 14 in a field 9 wide is column 5, row 1, at (200, 40).
    /// Width and height are in cells.
    /// </summary>
    static SKRect Place(LevelData level, int index, int width = 1, int height = 1) =>
        SKRect.Create(index % level.fieldWidth * Cell, index / level.fieldWidth * Cell, width * Cell, height * Cell);

    /// <summary>
    /// Fits the sprite into the place without distortion and centres it: 80 by 100 pixels in a cell
    /// of 40 become 32 by 40. Turned sprites are given square places, so the fit also holds after
    /// the turn. A name that is not in the sheet throws.
    /// </summary>
    void Draw(SKCanvas canvas, string name, SKRect place, bool isTurned = false)
    {
        var (texture, pixels) = _sprites[name];
        var scale = Math.Min(place.Width / pixels.Width, place.Height / pixels.Height);
        var (width, height) = (pixels.Width * scale, pixels.Height * scale);
        canvas.Save();
        if (isTurned) canvas.RotateDegrees(90, place.MidX, place.MidY);
        canvas.DrawBitmap(texture, pixels, SKRect.Create(place.MidX - width / 2, place.MidY - height / 2, width, height),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));
        canvas.Restore();
    }

    /// <summary>
    /// The colour is ARGB, so a first byte below 0xff lets the layers beneath show through.
    /// </summary>
    static void Fill(SKCanvas canvas, SKRect place, uint color, float radius = 6)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        canvas.DrawRoundRect(place, radius, radius, paint);
    }

    void DrawGround(SKCanvas canvas, LevelData level, int index)
    {
        var cell = new GameFieldCellData(level.cells[index]);
        // A cell of 0 is no part of the field and leaves the background visible.
        if (level.cells[index] == 0) return;
        var place = Place(level, index);
        // Nothing falls through this hole; a crossbar distinguishes it from others.
        if (cell is { type: CellType.BOX, grade: 0 })
        {
            Fill(canvas, SKRect.Create(place.Left + 6, place.MidY - 2, Cell - 12, 4), 0x80335ca8, 2);
            return;
        }
        // The sum has the parity of column + row, which gives a checkerboard for even and odd
        // widths. With width 8, index 9 gives 9 + 9 = 18 (light and dark alternate from there),
        // and index 8 gives 17.
        Fill(canvas, place, (index + index / level.fieldWidth * (level.fieldWidth + 1)) % 2 == 0 ? 0xff2a4f96 : 0xff335ca8, 0);
        if (level.carpets.Contains(index)) Fill(canvas, place, 0xffe0305a);
        // There are two pictures for each kind of glass, so a counter of 3 on hard glass shows
        // "glass-hard-2".
        if (cell.glassCounter > 0) Draw(canvas, $"glass-{(cell.isHardGlass ? "hard-" : "")}{Math.Min(cell.glassCounter, 2)}", place);
        if (level.IndexHasExit(index)) Draw(canvas, "exit", SKRect.Create(place.Left, place.Bottom - 12, Cell, 16));
    }

    void DrawContent(SKCanvas canvas, LevelData level, int index)
    {
        var cell = new GameFieldCellData(level.cells[index]);
        if (level.cells[index] == 0) return;
        var place = Place(level, index);
        if (cell.Is2By2) DrawLarge(canvas, level, index, cell);
        else if (BoardPictures.Of(cell) is { } obstacle) Draw(canvas, obstacle, place);
        else if (cell.type == CellType.WATER) Fill(canvas, place, cell.grade switch { 1 => 0xff7fd4ff, 2 => 0xff39a8f0, _ => 0xff1478cc }, 10);

        var chip = new GameFieldChipData(level.chips[index]);
        // Pieces only show on regular cells and water. Colour 9 must be left out before the lookup
        // below, since BoardPictures only knows colours up to 6.
        if (cell.type is not (CellType.REGULAR or CellType.WATER) || (chip.type == ChipType.COLOR && chip.color == 9)) return;
        if (BoardPictures.Of(chip) is { } picture) Draw(canvas, picture, SKRect.Inflate(place, -2, -2), IsUpright(chip));
        // Covers go on top of the piece, and are drawn even if it has no picture. Counters above
        // the last picture show that one.
        if (chip.chain > 0) Draw(canvas, $"chain-{Math.Min(chip.chain, 2)}", place);
        if (chip.ice > 0) Draw(canvas, $"ice-{Math.Min(chip.ice, 2)}", place);
        if (chip.amber > 0) Draw(canvas, $"amber-{Math.Min(chip.amber, 5)}", place);
    }

    /// <summary>Draws a two-by-two obstacle. Obstacles that show their colours are drawn cell by cell.</summary>
    void DrawLarge(SKCanvas canvas, LevelData level, int index, GameFieldCellData cell)
    {
        // This method runs for each of the four cells, but only the first draws the picture,
        // across all of them.
        if (IsStart(index)) Draw(canvas, BoardPictures.Of(cell)!, Place(level, index, 2, 2));
        if (cell.color > 0) Fill(canvas, SKRect.Inflate(Place(level, index), -12, -12), BoardPictures.Paint(cell.color), 10);

        // All cells of an obstacle look alike, so its first one is found by counting from the top left.
        bool IsStart(int place)
        {
            // Counts neighbours of the same type to the left and above. With two obstacles side by
            // side in columns 4 to 7, column 6 counts 2 and starts one, while column 5 counts 1
            // and does not. This needs touching obstacles of one type to be aligned in steps of
            // two.
            var (x, y) = (place % level.fieldWidth, place / level.fieldWidth);
            var (left, above) = (0, 0);
            while (x - left > 0 && Same(place - left - 1)) left++;
            while (y - above > 0 && Same(place - (above + 1) * level.fieldWidth)) above++;
            return left % 2 == 0 && above % 2 == 0;
        }

        // Compares types only, because colours may differ between the cells of one obstacle.
        bool Same(int other) => GameFieldCellData.GetType(level.cells[other]) == cell.type;
    }

    void DrawCovers(SKCanvas canvas, LevelData level)
    {
        // The list has an entry for each cell. The last offset of a shape is taken as its far
        // corner, so (1, 2) frames 2 by 3 cells.
        for (int i = 0; i < level.runes.Count; i++)
            if (GameFieldRuneData.GetIndexesByRuneType((GameFieldRuneData.RUNE_TYPE)level.runes[i]) is { } shape)
                Frame(canvas, Place(level, i, shape[^1].x + 1, shape[^1].y + 1), 0xffffc94d);
        // Four numbers describe a rug: two opposite corner cells, the colour and the count. An
        // incomplete group at the end is ignored.
        for (int i = 0; i + 3 < level.mats.Count; i += 4)
        {
            var (from, to) = (Place(level, level.mats[i]), Place(level, level.mats[i + 1]));
            DrawMat(canvas, SKRect.Union(from, to), (uint)level.mats[i + 2], level.mats[i + 3]);
        }
        // Pairs of a top cell and a height in cells.
        for (int i = 0; i + 1 < level.towels.Count; i += 2)
            Fill(canvas, SKRect.Inflate(Place(level, level.towels[i], 1, level.towels[i + 1]), -3, -3), 0xe0fff4e0);
        foreach (var index in level.hiddenFields) Fill(canvas, SKRect.Inflate(Place(level, index), -1, -1), 0xe8b9641f);
        foreach (var index in level.clouds) Draw(canvas, "cloud", Place(level, index));
        for (int i = 0; i + 1 < level.fences.Count; i += 2)
        {
            // A fence is a pair of adjacent cells, the left or upper one first. Its bar lies
            // across their shared edge, 4 pixels on either side.
            var (low, high) = (Place(level, level.fences[i]), Place(level, level.fences[i + 1]));
            Fill(canvas, low.Left < high.Left ? SKRect.Create(high.Left - 4, high.Top, 8, Cell) : SKRect.Create(high.Left, high.Top - 4, Cell, 8),
                0xffffe0a0, 3);
        }
    }

    /// <summary>Draws a red rug, with a badge that shows what it collects.</summary>
    void DrawMat(SKCanvas canvas, SKRect place, uint color, int count)
    {
        Fill(canvas, SKRect.Inflate(place, -1, -1), 0xffe08a2c, 8);
        Fill(canvas, SKRect.Inflate(place, -5, -5), 0xffb8425e, 4);
        // The badge has a fixed size: the piece takes the left 18 pixels, the count the rest.
        var badge = SKRect.Create(place.MidX - 19, place.MidY - 11, 38, 22);
        Fill(canvas, badge, 0xfff6e3bd, 11);
        Draw(canvas, BoardPictures.OfColor(color), SKRect.Create(badge.Left, badge.Top + 2, 18, 18));
        canvas.DrawText($"{count}", badge.Left + 18, badge.Top + 17, SKTextAlign.Left, _font, _ink);
    }

    static void Frame(SKCanvas canvas, SKRect place, uint color)
    {
        // Half of the stroke lies on either side of its path, so the frame covers 1 to 5 pixels
        // inside the edge.
        using var paint = new SKPaint { Color = color, IsAntialias = true, IsStroke = true, StrokeWidth = 4 };
        canvas.DrawRoundRect(SKRect.Inflate(place, -3, -3), 8, 8, paint);
    }
}
