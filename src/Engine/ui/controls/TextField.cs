/*
 * Lets the user edit a text: a TextEditor holds the text, caret and selection, and ShowText
 * carries its state over to the bound text node, the placeholder and the caret node. Pointer and
 * key handlers change the editor first and call ShowText afterwards. BeginEdit and EndEdit bracket
 * an edit with IsFocused. Both also change the pointer's selection, so OnSelect or OnDeselect may
 * call them again; the flag, set beforehand, makes that second call return. Until OnCreate has
 * made the caret node, ShowText does nothing.
 */
using System.Numerics;
using engine.input;
using engine.scene;

namespace engine.ui.controls;

/// <summary>
/// A field for typing. It receives keys while it is selected, and the edit ends when it loses the selection. Enter submits, or starts a new line if
/// several are allowed; Escape restores the text from before the edit.
/// </summary>
public class TextField : Selectable, IPointerClick, IDragHandler
{
    readonly TextEditor _editor = new();
    [Bound] IEditableText _text;
    [Bound] Node? _placeholder;
    [Bound] int _maxLength;
    [Bound] bool _multiline;
    [Bound] Color _caretColor = Color.Black, _selectionColor = new(0.35f, 0.65f, 1, 0.5f);
    TextCaret? _caret;
    /// <summary>
    /// Position of the text when it is not scrolled, taken once in OnCreate; KeepCaretInView
    /// measures its shift from here.
    /// </summary>
    Vector2 _textPlace;
    string _textBefore = "";

    public Signal Focused { get; } = new();

    /// <summary>Raised with the text whenever it changes, unless it was set silently.</summary>
    public Signal<string> Changed { get; } = new();

    public Signal<string> Submitted { get; } = new();

    /// <summary>Raised with the text when the edit ends.</summary>
    public Signal<string> EditEnded { get; } = new();

    public bool IsFocused { get; private set; }

    /// <summary>Whether the last edit was cancelled with Escape.</summary>
    public bool WasCancelled { get; private set; }

    public string Text { get => _editor.Text; set => SetText(value); }
    public CharacterCheck? Check { get => _editor.Check; set => _editor.Check = value; }
    public TextEditor Editor => _editor;

    public void SetText(string text, bool notify = true)
    {
        if (text == _editor.Text) return;
        _editor.SetText(text);
        ShowText();
        if (notify) Changed.Invoke(text);
    }

    /// <summary>Starts an edit, with the caret at the end.</summary>
    public void Focus()
    {
        BeginEdit();
        // BeginEdit refuses a field that is inactive or not interactable. If an edit is already
        // running, the caret still goes to the end.
        if (!IsFocused) return;
        _editor.MoveTo(Text.Length);
        ShowText();
    }

    /// <summary>Selects the whole text, so that typing replaces it.</summary>
    public void SelectAll()
    {
        _editor.SelectAll();
        ShowText();
    }

    public void EndEdit()
    {
        if (!IsFocused) return;
        // Cleared before the selection, so that an EndEdit coming from OnDeselect returns and
        // EditEnded is raised once per edit.
        IsFocused = false;
        // If another node has already taken the selection, it keeps it.
        if (Engine.Current.Pointer.Selected == Node) Engine.Current.Pointer.Selected = null;
        _editor.MoveTo(_editor.Caret);
        ShowText();
        EditEnded.Invoke(Text);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        // Checked after the base call, so that a press which starts the edit by selecting the node
        // also places the caret.
        if (IsFocused && pointer.Button == 0) PlaceCaret(pointer, Engine.Current.Input.IsHeld(Key.Shift));
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button != 0) return;
        BeginEdit();
        if (pointer.ClickCount == 2) SelectAll();
        else ShowText();
    }

    public virtual void OnBeginDrag(PointerEvent pointer) { }
    public virtual void OnDrag(PointerEvent pointer) => PlaceCaret(pointer, select: true);
    public virtual void OnEndDrag(PointerEvent pointer) { }

    public override void OnSelect()
    {
        base.OnSelect();
        BeginEdit();
    }

    public override void OnDeselect()
    {
        base.OnDeselect();
        EndEdit();
    }

    public override void OnKey(InputEvent typed)
    {
        if (!IsFocused) return;
        // Compared at the end, so that keys which only move the caret do not raise Changed.
        string before = Text;
        switch (typed)
        {
            case { Kind: InputKind.Text }: _editor.Insert(typed.Text); break;
            // If several lines are allowed, this case is skipped and Press inserts the line break.
            // Submitted is raised before EditEnded, while the field is still focused.
            case { Kind: InputKind.KeyDown, Key: Key.Enter } when !_multiline:
                Submitted.Invoke(Text);
                EndEdit();
                return;
            case { Kind: InputKind.KeyDown, Key: Key.Escape }:
                // Set before the text is restored and the edit ends, so that handlers of Changed
                // and EditEnded can already read it.
                WasCancelled = true;
                Text = _textBefore;
                EndEdit();
                return;
            case { Kind: InputKind.KeyDown }: Press(typed.Key); break;
        }
        ShowText();
        if (Text != before) Changed.Invoke(Text);
    }

    protected internal override void OnCreate()
    {
        (_editor.MaxLength, _editor.IsMultiline) = (_maxLength, _multiline);
        _editor.SetText(_text.Text);
        _textPlace = _text.Node.AnchoredPosition;
        // A child of the text node, so that it moves along when the text is shifted.
        _caret = new Node("caret", _text.Node).Add<TextCaret>();
        _caret.Node.Fill();
        _caret.Show(_editor, _text, _caretColor, _selectionColor);
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        ShowText();
    }

    protected internal override void OnDisable()
    {
        EndEdit();
        base.OnDisable();
    }

    /// <summary>The text does not move when the edit starts, so that a press finds the character it was aimed at.</summary>
    void BeginEdit()
    {
        if (IsFocused || !IsActive || !IsInteractable()) return;
        IsFocused = true;
        WasCancelled = false;
        _textBefore = Text;
        _editor.MoveTo(0);
        Engine.Current.Pointer.Selected = Node;
        ShowText();
        Focused.Invoke();
    }

    void Press(Key key)
    {
        var input = Engine.Current.Input;
        bool select = input.IsHeld(Key.Shift), command = input.IsHeld(Key.Control);
        switch (key)
        {
            case Key.Left: _editor.Move(-1, command, select); break;
            case Key.Right: _editor.Move(1, command, select); break;
            case Key.Up: MoveLine(1, select); break;
            case Key.Down: MoveLine(-1, select); break;
            case Key.Home: _editor.MoveTo(0, select); break;
            case Key.End: _editor.MoveTo(Text.Length, select); break;
            case Key.Backspace: _editor.Delete(-1, command); break;
            case Key.Delete: _editor.Delete(1, command); break;
            case Key.Enter: _editor.Insert("\n"); break;
            case Key.A when command: _editor.SelectAll(); break;
            case Key.C when command: Copy(); break;
            case Key.X when command:
                Copy();
                // Inserting an empty text over the selection removes it; without a selection there
                // is nothing to replace.
                _editor.Insert("");
                break;
            case Key.V when command: _editor.Insert(Engine.Current.Application.ReadClipboard()); break;
        }
    }

    void Copy()
    {
        if (_editor.HasSelection) Engine.Current.Application.WriteClipboard(_editor.Selection);
    }

    void MoveLine(int upwards, bool select)
    {
        var caret = _text.GetCaret(_editor.Caret);
        // Y points upwards: with a caret 20 high and centred at -10, Down looks for the index at
        // -30.
        _editor.MoveTo(_text.GetIndexAt(caret.Center + new Vector2(0, upwards * caret.Height)), select);
    }

    void PlaceCaret(PointerEvent pointer, bool select)
    {
        if (!IsFocused || pointer.Button != 0) return;
        _editor.MoveTo(_text.GetIndexAt(_text.Node.ToLocal(pointer.World)), select);
        ShowText();
    }

    void ShowText()
    {
        if (_caret == null) return;
        _text.Text = _editor.Text;
        if (_placeholder != null) _placeholder.ActiveSelf = _editor.Text.Length == 0;
        _caret.Node.ActiveSelf = IsFocused;
        _caret.StartBlinking();
        KeepCaretInView();
    }

    /// <summary>Moves a text that does not fit along with the caret.</summary>
    void KeepCaretInView()
    {
        var view = _text.Node.Rect;
        var shift = _text.Node.AnchoredPosition - _textPlace;
        Rect start = _text.GetCaret(0), end = _text.GetCaret(Text.Length), caret = _text.GetCaret(_editor.Caret);
        bool fitsX = start.Left >= view.Left && end.Right <= view.Right, fitsY = start.Top <= view.Top && end.Bottom >= view.Bottom;
        // Shifts only as far as the caret needs. With a view from 0 to 100 and a caret from 130 to
        // 132, the range is -130 to -32, so a shift of 0 becomes -32 and the caret touches the
        // right edge. If it then goes back to 120, -32 is still within range and the text stays
        // put.
        shift.X = fitsX || !IsFocused ? 0 : Math.Clamp(shift.X, view.Left - caret.Left, view.Right - caret.Right);
        // A caret higher than the view would put the upper limit below the lower one, and
        // Math.Clamp would throw. Math.Max makes both equal then, which aligns the bottom edges.
        shift.Y = fitsY || !IsFocused ? 0 : Math.Clamp(shift.Y, view.Bottom - caret.Bottom, Math.Max(view.Top - caret.Top, view.Bottom - caret.Bottom));
        _text.Node.AnchoredPosition = _textPlace + shift;
    }
}
