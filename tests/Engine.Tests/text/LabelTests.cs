/*
 * Tests how Label breaks, measures and draws rich text. The constructor registers a made-up font,
 * the material Gold and one picture, then adds a label of size 20 in a rectangle 100 units wide,
 * so a letter takes 10 units and a line holds ten. The tests set properties and read the layout
 * back at once; only the last one steps the engine, because it looks at the vertices drawn.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.text;
using tests.draw;

namespace tests.text;

/// <summary>Every letter of the test font is half as wide as it is high, so that widths can be calculated.</summary>
public sealed class LabelTests : IDisposable
{
    readonly DrawnFrame _frame = new();
    readonly Label _label;

    public LabelTests()
    {
        _frame.Engine.Texts.Add(MakeFont("Plain", "abcdefghijklmnopqrstuvwxyz ABCXYZ0123456789<>/=?-."));
        _frame.Engine.Texts.Add(new TextMaterial("Gold") { Face = new Color(1, 0.8f, 0), Outline = Color.Black, OutlineWidth = 0.1f });
        var icon = new Sprite
        {
            Name = "star", Texture = Texture.White, Pixels = new Rect(0, 0, 1, 1), Size = new Vector2(40), Covered = new Rect(0, 0, 40, 40),
        };
        _frame.Engine.Texts.AddSprites(TextAssets.DefaultSprites, index => index == 0 ? icon : null);
        _label = new Node("label", _frame.Engine.Root) { SizeDelta = new Vector2(100, 200) }.Add<Label>();
        _label.Size = 20;
    }

    public void Dispose() => _frame.Dispose();

    /// <summary>
    /// A blank moves the text on like a letter, but its rectangle is empty and gives nothing to
    /// draw.
    /// </summary>
    static Font MakeFont(string name, string characters) => new(characters.EnumerateRunes().Select(rune =>
        KeyValuePair.Create(rune, new Glyph(0.5f, rune.Value == ' ' ? default : new Rect(0, 0, 0.5f, 0.7f), new Rect(0, 0, 1, 1)))))
    {
        Name = name, Texture = new Texture(name, 1, 1, () => [0], isDistanceField: true),
        Ascent = 0.8f, Descent = 0.2f, LineHeight = 1.2f, CapHeight = 0.7f, FieldRange = 0.3f,
    };

    /// <summary>
    /// Source leads from a laid out character back to its place in the text, so the result shows
    /// what is printed and not the tags around it.
    /// </summary>
    string[] Lines(string text)
    {
        _label.Text = text;
        return _label.Lines.Select(line => string.Concat(_label.Characters.Skip(line.First).Take(line.Count)
            .Select(c => _label.Text[c.Source]))).ToArray();
    }

    [Fact]
    public void Lines_break_at_blanks_and_where_a_word_is_too_long()
    {
        Assert.Equal(["abc def ", "ghi"], Lines("abc def ghi"));
        Assert.Equal(["abcdefghij", "klm"], Lines("abcdefghijklm"));
        Assert.Equal(["a\n", "b"], Lines("a\nb"));
        Assert.Equal(["abc ", "def ghi"], Lines("abc <nobr>def ghi</nobr>").Select(l => l.Replace("<", "")).ToArray());
        // These eleven characters need 110 units. The label's first alignment shares the words out
        // between the lines, while Left fills the first line and leaves the 'h' alone.
        Assert.Equal(["abc de ", "fg h"], Lines("abc de fg h"));
        _label.Alignment = TextAlignment.Left;
        Assert.Equal(["abc de fg ", "h"], Lines("abc de fg h"));
        _label.Wraps = false;
        Assert.Single(Lines("abc def ghi"));
    }

    [Theory]
    [InlineData("<b>ab</b>", "ab")]
    [InlineData("<size=150%><voffset=0.1em>ab</size></voffset>", "ab")]
    [InlineData("</color>ab</font></nobr>", "ab")]
    [InlineData("a<b", "a<b")]
    [InlineData("<unknown>b", "<unknown>b")]
    [InlineData("<color=wrong>b", "<color=wrong>b")]
    [InlineData("<font=\"Plain\" material=\"Plain Gold\">ab</font>", "ab")]
    public void Tags_are_read_in_any_order_and_anything_else_is_printed(string text, string printed)
    {
        _label.Wraps = false;
        Assert.Equal(printed, string.Concat(Lines(text)));
    }

    [Fact]
    public void Sizes_spaces_and_pictures_take_their_room()
    {
        _label.Wraps = false;
        _label.Text = "ab<size=200%>c</size><space=2em>a<sprite=0>";
        // In order: a, b, the c at double size, a space of 2 * 20, another a, and 23 for the
        // picture.
        Assert.Equal(10 + 10 + 20 + 40 + 10 + 23, _label.Lines[0].Width, 0.01f);
        Assert.Equal(113, _label.PreferredWidth, 1f);
    }

    [Fact]
    public void Text_from_players_never_becomes_a_tag()
    {
        _label.Text = $"<b>{RichText.Literal("<size=900%>x")}</b>";
        // Eleven characters of the harmless tag and the x are printed; only the bold tags around
        // them are read.
        Assert.Equal(12, _label.Characters.Count);
        _label.IsLiteral = true;
        _label.Text = "<b>x";
        Assert.Equal(4, _label.Characters.Count);
    }

    [Fact]
    public void A_text_shrinks_to_its_rectangle_but_not_below_its_smallest_size()
    {
        _label.Node.Size = new Vector2(100, 20);
        _label.MinSize = 5;
        _label.Text = "abcdefghijklmnopqrst";
        // Twenty letters need 200 units at size 20, so they fit into 100 at size 10.
        Assert.Equal(10, _label.ShownSize, 0.2f);
        _label.MinSize = 15;
        // At 15 the text no longer fits, but the smallest size goes before the rectangle.
        Assert.Equal(15, _label.ShownSize, 0.2f);
        _label.Text = "abc";
        Assert.Equal(20, _label.ShownSize);
    }

    [Fact]
    public void The_caret_finds_its_character_and_back()
    {
        _label.Alignment = TextAlignment.Left;
        _label.Text = "abc def ghi";
        // A point just right of caret i lies on character i, on the second line as well.
        for (int i = 0; i < _label.Text.Length; i++) Assert.Equal(i, _label.GetIndexAt(_label.GetCaret(i).Center + new Vector2(1, 0)));
        // A point beyond the end gives the length of the text, the place after the last character.
        Assert.Equal(11, _label.GetIndexAt(new Vector2(500, -500)));
        _label.Text = "";
        Assert.Equal(0, _label.GetIndexAt(Vector2.Zero));
        Assert.Equal(_label.Node.Rect.Left, _label.GetCaret(0).Left);
    }

    [Fact]
    public void Outlines_are_below_all_fills_and_hidden_characters_are_not_drawn()
    {
        _label.Material = _frame.Engine.Texts.FindMaterial("Gold");
        _label.Text = "ab c";
        _label.VisibleCharacters = 3;
        _frame.Engine.Step();
        var list = _frame.List;
        // Only a and b give quads, as the blank is empty and c is hidden. With an outline and a
        // fill for each, that is 4 quads of 4 vertices.
        Assert.Equal(4 * 4, list.Vertices.Length);
        uint outline = Color.Black.Pack(), fill = new Color(1, 0.8f, 0).Pack();
        // Both outlines come first, so that the outline of b cannot cover the fill of a.
        Assert.Equal([outline, outline, fill, fill], list.Vertices.ToArray().Chunk(4).Select(quad => quad[0].Color));
        Assert.Equal(1, list.BatchCount);
    }
}
