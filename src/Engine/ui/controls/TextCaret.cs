/*
 * Rebuilds its quads on every draw from the editor's indices and the caret rectangles that the
 * text reports for them. A selection takes the place of the blinking caret. Show must run before
 * the first draw, because the editor and the text are null until then.
 */
using engine.draw;

namespace engine.ui.controls;

/// <summary>Draws the caret or the selection of a text field.</summary>
sealed class TextCaret : Drawable
{
    const float Width = 3;
    const double BlinkSeconds = 0.5;

    readonly QuadList _quads = new();
    TextEditor _editor = null!;
    IEditableText _text = null!;
    Color _caretColor, _selectionColor;
    double _shownSince;

    public void Show(TextEditor editor, IEditableText text, Color caretColor, Color selectionColor) =>
        (_editor, _text, _caretColor, _selectionColor) = (editor, text, caretColor, selectionColor);

    /// <summary>The caret is always visible directly after it has moved.</summary>
    public void StartBlinking() => _shownSince = Engine.Current.Clock.UnscaledTime;

    protected internal override void Draw(DrawList list)
    {
        _quads.Clear();
        // Visible for the first half of each second: 0.7 s gives 1.4, hidden; 1.2 s gives 2.4 % 2
        // = 0.4, visible.
        if (_editor.HasSelection) AddSelection();
        else if ((Engine.Current.Clock.UnscaledTime - _shownSince) / BlinkSeconds % 2 < 1)
        {
            var caret = _text.GetCaret(_editor.Caret);
            Add(new Rect(caret.Left - Width / 2, caret.Bottom, Width, caret.Height), _caretColor);
        }
        list.AddQuads(_quads.Corners, Texture.White);
    }

    /// <summary>Adds one bar for every line of the selection.</summary>
    void AddSelection()
    {
        var first = _text.GetCaret(_editor.SelectionStart);
        var last = first;
        for (int i = _editor.SelectionStart + 1; i <= _editor.SelectionEnd; i++)
        {
            var next = _text.GetCaret(i);
            // A different bottom means that a new line has begun, so the bar ends at the previous
            // index's position.
            if (next.Bottom != first.Bottom)
            {
                Add(new Rect(first.Left, first.Bottom, last.Left - first.Left, first.Height), _selectionColor);
                first = next;
            }
            last = next;
        }
        // The loop adds a bar only when the line changes, which leaves the last or only line.
        Add(new Rect(first.Left, first.Bottom, last.Left - first.Left, first.Height), _selectionColor);
    }

    void Add(Rect rect, Color color)
    {
        // Marks where the new corners begin, so that earlier bars keep their colour.
        int start = _quads.Corners.Length;
        SpriteShape.Add(_quads, null, rect, new Rect(0, 0, 1, 1));
        foreach (ref var corner in _quads.Corners[start..]) corner.Color = color.Pack();
    }
}
