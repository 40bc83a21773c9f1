/*
 * Checks text entry, both through a TextField in a running engine and on a bare TextEditor. The
 * constructor builds a field of 100 by 20 around the middle of the screen and logs its four
 * events, so a test can compare their order as one text. Monospaced replaces real fonts with
 * letters 10 wide, which lets pointer positions be worked out as letter indices: the left edge is
 * at -50, so x -30 is index 2.
 */
using System.Numerics;
using engine;
using engine.input;
using engine.scene;
using engine.ui;
using engine.ui.controls;

namespace tests.ui;

public sealed class TextFieldTests : IDisposable
{
    readonly Player _player = new();
    readonly Diary _log = new();
    readonly Monospaced _text;
    readonly TextField _field;

    public TextFieldTests()
    {
        var template = new Node("field") { SizeDelta = new Vector2(100, 20) };
        _text = new Node("text", template).Add<Monospaced>();
        _text.Node.Fill();
        _field = template.Add<TextField>();
        // Sets the private field by its name, so renaming `_text` in TextField makes the
        // constructor, and with it each test here, fail. The node joins the tree only after this.
        typeof(TextField).GetField("_text", System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!.SetValue(_field, _text);
        template.SetParent(_player.Engine.Root);
        _field.Focused.Add(() => _log.Add("focus"));
        _field.Changed.Add(text => _log.Add($"change {text}"));
        _field.Submitted.Add(text => _log.Add($"submit {text}"));
        _field.EditEnded.Add(text => _log.Add($"end {text}"));
    }

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_field_receives_typed_text_while_it_is_selected()
    {
        _player.Type("lost");
        _player.Tap(0, 0);
        _player.Type("ab");
        // Text typed before the tap is lost, and the two letters arrive as one change.
        Assert.Equal("focus, change ab", _log.Take());
        Assert.Equal("ab", _text.Text);
        _field.SetText("abc", notify: false);
        // The press outside ends the editing by itself; no release is needed.
        _player.Press(500, 0);
        Assert.Equal("end abc", _log.Take());
        _player.Type("lost");
        Assert.Equal("abc", _field.Text);
    }

    [Fact]
    public void Enter_submits_and_Escape_brings_the_old_text_back()
    {
        _field.Text = "old";
        _log.Take();
        _field.Focus();
        _player.Type("er");
        _player.Type(Key.Enter);
        // Focus puts the caret behind the old text, so the letters are appended. Enter submits
        // before it ends the editing.
        Assert.Equal("focus, change older, submit older, end older", _log.Take());
        _field.Focus();
        _player.Type("!");
        _player.Type(Key.Escape);
        // Escape restores the text from the time of the focus, reports that as a change and then
        // ends without a submit.
        Assert.Equal("focus, change older!, change older, end older", _log.Take());
        Assert.True(_field.WasCancelled);
    }

    [Fact]
    public void Keys_move_select_copy_and_paste()
    {
        string clipboard = "";
        var application = _player.Engine.Application;
        (application.ReadClipboard, application.WriteClipboard) = (() => clipboard, text => clipboard = text);
        _field.Text = "one two";
        _field.Focus();
        _player.Type(Key.End);
        // Control stays down until the end of the test; Shift is let go before A. With both held,
        // Left selects a whole word and X cuts it.
        Hold(Key.Control, Key.Shift);
        _player.Type(Key.Left);
        _player.Type(Key.X);
        Assert.Equal("two", clipboard);
        Assert.Equal("one ", _field.Text);
        Let(Key.Shift);
        _player.Type(Key.A);
        _player.Type(Key.V);
        _player.Type(Key.V);
        // The first paste replaces the selected text, the second adds to it.
        Assert.Equal("twotwo", _field.Text);
        // With Control still held, this deletes the whole word and not one letter.
        _player.Type(Key.Backspace);
        Assert.Equal("", _field.Text);

        void Hold(params Key[] keys)
        {
            foreach (var key in keys) _player.Engine.Input.Report(new InputEvent(InputKind.KeyDown, Key: key));
        }

        void Let(Key key) => _player.Engine.Input.Report(new InputEvent(InputKind.KeyUp, Key: key));
    }

    [Fact]
    public void A_press_places_the_caret_and_a_long_text_moves_along_with_it()
    {
        _field.Text = "0123456789abcdef";
        _player.Tap(-30, 0);
        _player.Type("x");
        Assert.Equal("01x23456789abcdef", _field.Text);
        _player.Type(Key.End);
        // The caret behind 17 letters is at 170, and 170 - 100 = 70 has to move out on the left to
        // keep it in view.
        Assert.Equal(-70, _text.Node.AnchoredPosition.X);
        _player.Press(40, 0);
        _player.MoveTo(10, 0);
        // The shifted text starts at -50 - 70 = -120, so 40 is index 16 and 10 is index 13. The
        // selection runs from 13 up to but not including 16.
        Assert.Equal("cde", _field.Editor.Selection);
        _field.EndEdit();
        Assert.Equal(0, _text.Node.AnchoredPosition.X);
    }

    /// <summary>
    /// A limit of 0 means none. The limit counts UTF-16 units: the emoji takes two, which would
    /// make 5 of 4, and it is left out whole and not cut in half.
    /// </summary>
    [Theory]
    [InlineData("ab\r\ncd", false, 0, "abcd")]
    [InlineData("ab\r\ncd", true, 0, "ab\ncd")]
    [InlineData("abcdef", false, 4, "abcd")]
    [InlineData("abc😀", false, 4, "abc")]
    [InlineData("a1b2", false, 0, "AB")]
    public void Entered_text_is_checked_and_limited(string entered, bool isMultiline, int limit, string expected)
    {
        var editor = new TextEditor { IsMultiline = isMultiline, MaxLength = limit };
        // Only the last case uses a check; returning '\0' drops the typed letter, and another
        // result replaces it.
        if (expected == "AB") editor.Check = static (_, _, typed) => char.IsDigit(typed) ? '\0' : char.ToUpperInvariant(typed);
        editor.Insert(entered);
        Assert.Equal(expected, editor.Text);
        Assert.Equal(expected.Length, editor.Caret);
    }

    [Fact]
    public void The_caret_passes_a_character_of_several_units_as_one()
    {
        var editor = new TextEditor();
        // The emoji consists of five UTF-16 units, two for each picture and one for the joiner,
        // yet a single Delete removes it.
        editor.Insert("a👩‍🚀b");
        editor.Move(-1);
        editor.Delete(-1);
        Assert.Equal("ab", editor.Text);
        editor.Move(-1);
        // The caret is already at the start, so this move and the deletion after it change
        // nothing.
        editor.Move(-1);
        editor.Delete(-1);
        Assert.Equal("ab", editor.Text);
    }

    /// <summary>A text with letters of 10 by 20 units, starting at the left.</summary>
    sealed class Monospaced : Component, IEditableText
    {
        public string Text { get; set; } = "";
        public Rect GetCaret(int index) => new(Node.Rect.Left + index * 10, Node.Rect.Bottom, 0, 20);
        /// <summary>
        /// Rounds to the nearest gap between letters; places outside the text give its start or
        /// end.
        /// </summary>
        public int GetIndexAt(Vector2 place) => Math.Clamp((int)MathF.Round((place.X - Node.Rect.Left) / 10), 0, Text.Length);
    }
}
