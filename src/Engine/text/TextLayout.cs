using System.Numerics;

namespace engine.text;

/// <summary>Breaks a text into lines and positions every character, at first to the lower right of the origin.</summary>
sealed class TextLayout
{
    const int BalancingSteps = 6;

    readonly List<TextCharacter> _characters = [];
    readonly List<TextLine> _lines = [];
    float _y, _capHeight;

    public IReadOnlyList<TextCharacter> Characters => _characters;
    public IReadOnlyList<TextLine> Lines => _lines;
    public float Width { get; private set; }

    /// <summary>Whether a word was longer than a line and had to be broken.</summary>
    public bool BreaksWords { get; private set; }

    public float Height => -_y;

    /// <param name="size">Letter size in units.</param>
    /// <param name="width">Where lines break; infinite to break only at line breaks in the text.</param>
    /// <param name="balances">Whether the lines of a paragraph get similar lengths, instead of a single word in the last one.</param>
    public void Arrange(List<TextPiece> pieces, float size, float width, float lineSpacing, float letterSpacing, bool balances)
    {
        _characters.Clear();
        _lines.Clear();
        Width = _y = 0;
        BreaksWords = false;
        float room = width;
        for (int start = 0; start < pieces.Count;)
        {
            if (balances && (start == 0 || pieces[start - 1].IsLineEnd)) room = Balance(pieces, start, size, width, letterSpacing);
            int end = FindLineEnd(pieces, start, size, room, letterSpacing);
            AddLine(pieces, start, end, size, lineSpacing, letterSpacing);
            start = end;
        }
        // A text that ends with a line break has one more line for the caret.
        if (pieces.Count > 0 && pieces[^1].IsLineEnd) AddLine(pieces, pieces.Count, pieces.Count, size, lineSpacing, letterSpacing);
    }

    public static float GetAdvance(List<TextPiece> pieces, int index, float textSize, float letterSpacing)
    {
        var piece = pieces[index];
        float size = piece.Style.GetSize(textSize);
        if (piece.IsLineEnd) return 0;
        if (piece.Gap != 0) return piece.Gap * (piece.GapInSizes ? size : 1);
        if (piece.Style.Pitch > 0) return piece.Style.Pitch;
        if (piece.Sprite is { } sprite) return GetSpriteSize(sprite, size).X;
        var (font, glyph) = piece.Style.Font.Find(piece.Character);
        float kerning = index + 1 < pieces.Count ? font.GetKerning(piece.Character, pieces[index + 1].Character) : 0;
        return (glyph.Advance + kerning + letterSpacing) * size;
    }

    /// <summary>Pictures are as high as a line's letters and keep their proportions.</summary>
    public static Vector2 GetSpriteSize(draw.Sprite sprite, float size) => sprite.Size * (1.15f * size / sprite.Size.Y);

    /// <summary>Aligns the lines in a rectangle.</summary>
    public void Align(Rect area, TextAlignment alignment, TextAnchor anchor)
    {
        if (_lines.Count == 0) return;
        float top = anchor switch
        {
            TextAnchor.Top => area.Top,
            TextAnchor.Bottom => area.Bottom + Height,
            // Visually, a text reaches from the top of its capitals to its last base line.
            _ => area.Center.Y - (_lines[0].BaseLine + _capHeight + _lines[^1].BaseLine) / 2,
        };
        for (int i = 0; i < _lines.Count; i++)
        {
            var line = _lines[i];
            float left = alignment switch
            {
                TextAlignment.Left => area.Left,
                TextAlignment.Right => area.Right - line.Width,
                _ => area.Center.X - line.Width / 2,
            };
            _lines[i] = line with { Left = left, Right = left + line.Width, BaseLine = line.BaseLine + top };
            for (int c = line.First; c < line.First + line.Count; c++)
                _characters[c] = _characters[c] with { Pen = _characters[c].Pen + new Vector2(left, top) };
        }
    }

    /// <summary>Returns the smallest width at which the paragraph does not need more lines.</summary>
    float Balance(List<TextPiece> pieces, int start, float size, float width, float letterSpacing)
    {
        int lines = CountLines(pieces, start, size, width, letterSpacing);
        if (lines < 2 || BreaksWords) return width;
        float fits = width, tooNarrow = 0;
        for (int i = 0; i < BalancingSteps; i++)
        {
            float middle = (fits + tooNarrow) / 2;
            if (CountLines(pieces, start, size, middle, letterSpacing) == lines && !BreaksWords) fits = middle;
            else tooNarrow = middle;
            BreaksWords = false;
        }
        return fits;
    }

    int CountLines(List<TextPiece> pieces, int start, float size, float width, float letterSpacing)
    {
        int lines = 0;
        do
        {
            start = FindLineEnd(pieces, start, size, width, letterSpacing);
            lines++;
        }
        while (start < pieces.Count && !pieces[start - 1].IsLineEnd);
        return lines;
    }

    int FindLineEnd(List<TextPiece> pieces, int start, float size, float width, float letterSpacing)
    {
        float x = 0;
        int lastBreak = -1;
        for (int i = start; i < pieces.Count; i++)
        {
            var piece = pieces[i];
            if (piece.IsLineEnd) return i + 1;
            x += GetAdvance(pieces, i, size, letterSpacing);
            // Spaces may extend beyond the edge.
            if (x > width + 0.01f && !piece.IsBlank && i > start)
            {
                if (lastBreak > start) return lastBreak;
                BreaksWords = true;
                return i;
            }
            if (!piece.Style.KeepsTogether && (piece.IsBlank || piece.Character.Value == '-')) lastBreak = i + 1;
        }
        return pieces.Count;
    }

    void AddLine(List<TextPiece> pieces, int start, int end, float size, float lineSpacing, float letterSpacing)
    {
        float ascent = 0, descent = 0, height = 0, capHeight = 0;
        for (int i = start; i < Math.Max(end, start + 1); i++)
        {
            var style = pieces[Math.Min(i, pieces.Count - 1)].Style;
            float own = style.GetSize(size);
            ascent = Math.Max(ascent, style.Font.Ascent * own);
            descent = Math.Max(descent, style.Font.Descent * own);
            capHeight = Math.Max(capHeight, style.Font.CapHeight * own);
            height = Math.Max(height, style.Font.LineHeight * own * lineSpacing);
        }
        if (_lines.Count == 0) _capHeight = capHeight;
        float baseLine = _y - ascent, x = 0, right = 0;
        for (int i = start; i < end; i++)
        {
            var piece = pieces[i];
            float own = piece.Style.GetSize(size), advance = GetAdvance(pieces, i, size, letterSpacing);
            var pen = new Vector2(x, baseLine + piece.Style.Rise * own + piece.Style.RiseUnits);
            _characters.Add(new TextCharacter(piece.Source, _lines.Count, pen, advance, own) { Piece = piece });
            x += advance;
            if (!piece.IsBlank) right = x;
        }
        _lines.Add(new TextLine(start, end - start, 0, right, baseLine, ascent, descent));
        Width = Math.Max(Width, right);
        // The last line needs no gap below it.
        _y -= end >= pieces.Count ? ascent + descent : height;
    }
}
