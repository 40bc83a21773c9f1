using System.Numerics;
using engine.draw;
using engine.scene;
using engine.ui;
using engine.ui.layout;

namespace engine.text;

/// <summary>A text in its node's rectangle. It understands tags, unless <see cref="IsLiteral"/> is set.</summary>
public sealed class Label : Drawable, IColored, IEditableText, IMeasured
{
    const int FittingSteps = 8;

    readonly TextLayout _layout = new();
    readonly TextPainter _painter = new();
    [Bound] string _text = "";
    [Bound] Font? _font;
    [Bound] float _letterSize = 36, _minSize, _lineSpacing = 1, _letterSpacing;
    [Bound] Color _color = Color.White;
    [Bound] TextMaterial? _material;
    [Bound] TextAlignment _alignment = TextAlignment.Center;
    [Bound] TextAnchor _anchor = TextAnchor.Middle;
    [Bound] bool _wraps = true, _isLiteral;
    [Bound] Vector4 _padding;
    int _visible = int.MaxValue;
    Func<int, CharacterPose>? _pose;

    /// <summary>Sizes by width, because layouts ask for the same ones every frame.</summary>
    readonly Dictionary<float, Vector2> _measured = [];
    (List<TextPiece>?, float, float, float) _measuredLetters;
    List<TextPiece>? _pieces;
    bool _isArranged, _isPainted;
    Rect _arrangedFor;

    public string Text { get => _text; set => Set(ref _text, value ?? "", ref _pieces); }
    public Font? Font { get => _font; set => Set(ref _font, value, ref _pieces); }

    /// <summary>Whether tags are printed instead of applied; for text that players write.</summary>
    public bool IsLiteral { get => _isLiteral; set => Set(ref _isLiteral, value, ref _pieces); }

    /// <summary>Letter size in units; the maximum if the text may shrink.</summary>
    public float Size { get => _letterSize; set => Set(ref _letterSize, value, ref _isArranged); }

    /// <summary>Minimum letter size to which the text may shrink to fit its rectangle; 0 to keep its size.</summary>
    public float MinSize { get => _minSize; set => Set(ref _minSize, value, ref _isArranged); }

    public float LineSpacing { get => _lineSpacing; set => Set(ref _lineSpacing, value, ref _isArranged); }
    public float LetterSpacing { get => _letterSpacing; set => Set(ref _letterSpacing, value, ref _isArranged); }
    public TextAlignment Alignment { get => _alignment; set => Set(ref _alignment, value, ref _isArranged); }
    public TextAnchor Anchor { get => _anchor; set => Set(ref _anchor, value, ref _isArranged); }

    /// <summary>Whether lines break at the edge of the rectangle.</summary>
    public bool Wraps { get => _wraps; set => Set(ref _wraps, value, ref _isArranged); }

    /// <summary>Space at the left, bottom, right and top edge of the rectangle.</summary>
    public Vector4 Padding { get => _padding; set => Set(ref _padding, value, ref _isArranged); }

    public Color Color { get => _color; set => Set(ref _color, value, ref _isPainted); }
    public float Alpha { get => _color.A; set => Color = _color.WithAlpha(value); }

    /// <summary>The look of all letters, unless a tag changes it.</summary>
    public TextMaterial? Material { get => _material; set => Set(ref _material, value, ref _isPainted); }

    /// <summary>Number of visible characters; hidden ones keep their space.</summary>
    public int VisibleCharacters { get => _visible; set => Set(ref _visible, value, ref _isPainted); }

    /// <summary>Called for every character whenever the text is drawn.</summary>
    public Func<int, CharacterPose>? Pose { get => _pose; set => Set(ref _pose, value, ref _isPainted); }

    /// <summary>The letter size after shrinking.</summary>
    public float ShownSize
    {
        get
        {
            Arrange();
            return field;
        }
        private set;
    }

    public IReadOnlyList<TextCharacter> Characters
    {
        get
        {
            Arrange();
            return _layout.Characters;
        }
    }

    public IReadOnlyList<TextLine> Lines
    {
        get
        {
            Arrange();
            return _layout.Lines;
        }
    }

    public float PreferredWidth => Measure(float.PositiveInfinity).X + _padding.X + _padding.Z;
    public float PreferredHeight => Measure(_wraps ? Area.Width : float.PositiveInfinity).Y + _padding.Y + _padding.W;

    /// <summary>Returns the size of the text if lines break at this width.</summary>
    public Vector2 Measure(float width)
    {
        if (Read() is not { Count: > 0 } pieces) return Vector2.Zero;
        var letters = (pieces, _letterSize, _lineSpacing, _letterSpacing);
        if (letters != _measuredLetters) _measured.Clear();
        _measuredLetters = letters;
        if (_measured.TryGetValue(width, out var known)) return known;
        var layout = new TextLayout();
        layout.Arrange(pieces, _letterSize, width, _lineSpacing, _letterSpacing, IsBalanced);
        return _measured[width] = new Vector2(MathF.Ceiling(layout.Width), MathF.Ceiling(layout.Height));
    }

    /// <summary>Returns the address of the link at a point in the label's own space.</summary>
    public string? GetLinkAt(Vector2 place)
    {
        foreach (var character in Characters)
        {
            var line = _layout.Lines[character.Line];
            if (place.X >= character.Pen.X && place.X < character.Pen.X + character.Advance && place.Y <= line.Top && place.Y >= line.BaseLine - line.Descent)
                return character.Piece.Style.Link;
        }
        return null;
    }

    public Rect GetCaret(int index)
    {
        var (characters, lines) = (Characters, Lines);
        if (lines.Count == 0) return GetEmptyCaret();
        foreach (var character in characters)
            if (character.Source >= index) return CaretAt(character.Pen.X, lines[character.Line]);
        return CaretAt(lines[^1].Count == 0 ? lines[^1].Left : characters[^1].Pen.X + characters[^1].Advance, lines[^1]);
    }

    public int GetIndexAt(Vector2 place)
    {
        var (characters, lines) = (Characters, Lines);
        if (lines.Count == 0) return 0;
        int line = 0;
        while (line < lines.Count - 1 && place.Y < lines[line].BaseLine - lines[line].Descent) line++;
        for (int i = lines[line].First; i < lines[line].First + lines[line].Count; i++)
            if (place.X < characters[i].Pen.X + characters[i].Advance / 2 || characters[i].Piece.IsLineEnd) return characters[i].Source;
        int next = lines[line].First + lines[line].Count;
        // At the end of a wrapped line, the caret goes before the last space.
        return next < characters.Count ? characters[next - 1].Source : _text.Length;
    }

    protected internal override void Draw(DrawList list)
    {
        Arrange();
        if (!_isPainted)
        {
            _isPainted = true;
            _painter.Paint(_layout.Characters, Math.Clamp(_visible, 0, _layout.Characters.Count), _material ?? TextMaterial.Plain, _color, _pose);
        }
        list.Material = null;
        _painter.Draw(list);
    }

    Rect Area
    {
        get
        {
            var rect = Node.Rect;
            return new Rect(rect.Left + _padding.X, rect.Bottom + _padding.Y, rect.Width - _padding.X - _padding.Z, rect.Height - _padding.Y - _padding.W);
        }
    }

    /// <summary>Blocks of text look better without a single word in the last line.</summary>
    bool IsBalanced => _wraps && (_alignment == TextAlignment.Center || _minSize > 0);

    static Rect CaretAt(float x, TextLine line) => new(x, line.BaseLine - line.Descent, 0, line.Height);

    Rect GetEmptyCaret()
    {
        var area = Area;
        float x = _alignment switch { TextAlignment.Left => area.Left, TextAlignment.Right => area.Right, _ => area.Center.X };
        float y = _anchor switch { TextAnchor.Top => area.Top - _letterSize, TextAnchor.Bottom => area.Bottom, _ => area.Center.Y - _letterSize / 2 };
        return new Rect(x, y, 0, _letterSize);
    }

    List<TextPiece>? Read()
    {
        if (_pieces != null) return _pieces;
        var assets = Engine.Current.Texts;
        if ((_font ?? assets.DefaultFont) is not { } font) return null;
        _isArranged = false;
        return _pieces = new TagReader(assets, font).Read(_text, !_isLiteral);
    }

    void Arrange()
    {
        var area = Area;
        if (Read() is not { } pieces || _isArranged && area == _arrangedFor) return;
        _isArranged = true;
        _isPainted = false;
        _arrangedFor = area;
        ShownSize = _letterSize;
        ArrangeAt(_letterSize, pieces, area, IsBalanced);
        if (_minSize > 0 && !Fits(area)) Shrink(pieces, area);
        _layout.Align(area, _alignment, _anchor);
    }

    void Shrink(List<TextPiece> pieces, Rect area)
    {
        float fits = _minSize, tooLarge = _letterSize;
        for (int i = 0; i < FittingSteps; i++)
        {
            float middle = (fits + tooLarge) / 2;
            ArrangeAt(middle, pieces, area, balances: false);
            if (Fits(area)) fits = middle;
            else tooLarge = middle;
        }
        ShownSize = fits;
        ArrangeAt(fits, pieces, area, IsBalanced);
    }

    void ArrangeAt(float size, List<TextPiece> pieces, Rect area, bool balances) =>
        _layout.Arrange(pieces, size, _wraps ? area.Width : float.PositiveInfinity, _lineSpacing, _letterSpacing, balances);

    /// <summary>A wrapped text does not fit if a word had to be broken.</summary>
    bool Fits(Rect area) => _layout.Width <= area.Width + 0.5f && _layout.Height <= area.Height + 0.5f && !(_wraps && _layout.BreaksWords);

    void Set<T>(ref T field, T value, ref bool isDone)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        isDone = false;
    }

    void Set<T>(ref T field, T value, ref List<TextPiece>? read)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        read = null;
    }
}
