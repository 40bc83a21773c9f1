/*
 * Tests how Templates turns XML views into trees of nodes with components. Written keeps the texts
 * in memory: Write stores one and refreshes, Read also fetches the finished node, and Mistakes
 * lists what CheckAll finds in views and styles. The components at the end have Bound fields,
 * which are filled from attributes and named elements and read back through properties. Tests with
 * several views write them before they look for mistakes, since a view may refer to one written
 * later.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.templates;
using engine.ui;
using engine.ui.controls;

namespace tests.templates;

public sealed class TemplateTests : IDisposable
{
    readonly Engine _engine = new();
    readonly Written _views = new();
    readonly Templates _templates;

    public TemplateTests() => _templates = new Templates(_views);

    public void Dispose() => _engine.Dispose();

    /// <summary>Reads a view. Pictures have 40 by 20 units, and all names exist except "missing".</summary>
    Node Read(string xml, string name = "View")
    {
        Write(xml, name);
        return _templates.Find(name)!;
    }

    /// <summary>
    /// IsNew has to be set before Refresh, or the source reports no change. Components and pictures
    /// are registered after it, so views can use them only because they are built later, by Find,
    /// Create or CheckAll.
    /// </summary>
    void Write(string xml, string name)
    {
        _views.Views[name] = xml;
        _views.IsNew = true;
        _templates.Refresh();
        _templates.Components.Add(typeof(TemplateTests).Assembly);
        _templates.Values.Add(static sprite => sprite == "missing" ? null : new Sprite
        {
            Name = sprite, Texture = Texture.White, Pixels = default, Size = new Vector2(40, 20), Covered = default,
        });
    }

    string[] Mistakes() => _templates.CheckAll().Select(static mistake => mistake.ToString()).ToArray();

    [Fact]
    public void An_element_has_a_place_components_and_their_values()
    {
        var root = Read("""
            <box size="400x300">
              <button name="close" sprite="cross" anchor="top right" pos="-20,-30" alpha="0.5" interactable="false" />
              <box name="back" margin="10 20" color="#ff8000" layer="Tutorial" order="3" taps="true" active="false" />
              <slider class="ToggleGroup" size="100x" max="5" value="2.5" allowsNone="true" />
              <image name="wide" sprite="bar" size="80x" />
            </box>
            """);
        Assert.Empty(Mistakes());
        var close = root.Find("close")!;
        // The button gives no size and takes that of its picture.
        Assert.Equal(("cross", new Vector2(40, 20)), (close.Get<Image>()?.Sprite?.Name, close.Size));
        // The top right corner is (200, 150) from the middle of the box; with the pos (-20, -30)
        // that makes (180, 120).
        Assert.Equal((new Vector2(180, 120), 0.5f), (close.LocalPosition, close.Get<CanvasGroup>()?.Alpha));
        Assert.False(close.Require<Button>().Interactable);
        var back = root.Find("back")!;
        // The margin is taken off on both sides: 400 - 2 * 10 = 380 and 300 - 2 * 20 = 260.
        Assert.Equal((new Vector2(380, 260), false), (back.Size, back.ActiveSelf));
        Assert.Equal(new Color(1, 128 / 255f, 0), back.Get<Image>()?.Color);
        Assert.Equal(("Tutorial", 3), (back.Get<Canvas>()?.Layer, back.Get<Canvas>()?.Order));
        var slider = root.Find("slider")!;
        Assert.Equal((5, 2.5f, true), (slider.Require<Slider>().Max, slider.Require<Slider>().Value, slider.Require<ToggleGroup>().AllowsNone));
        // Only the width is given, so the height keeps the shape of the picture: 80 * 20 / 40 =
        // 40.
        Assert.Equal(new Vector2(80, 40), root.Find("wide")!.Size);
    }

    [Fact]
    public void A_class_derived_from_the_components_of_its_tag_replaces_it()
    {
        var shelf = Read("""<scroll class="Shelf" horizontal="true" vertical="false" />""");
        Assert.Empty(Mistakes());
        // OfType also matches derived classes, so a plain ScrollView left beside the Shelf would
        // make two.
        var view = Assert.Single(shelf.Components.OfType<ScrollView>());
        Assert.True(view is Shelf { Horizontal: true, Vertical: false });
    }

    [Fact]
    public void Fields_are_filled_with_the_elements_of_their_names()
    {
        var root = Read("""
            <box class="Shop Canvas">
              <box name="goods">
                <image sprite="a" /><image sprite="b" /><box />
              </box>
              <box name="byKind"><image name="Apple" sprite="a" /><image name="pear" sprite="b" /></box>
              <box class="Price" name="first"><image name="icon" sprite="a" /></box>
              <box class="Price" name="second" icon="first/icon"><image name="icon" sprite="b" /></box>
              <button name="closeButton" size="10" />
            </box>
            """);
        Assert.Empty(Mistakes());
        var shop = root.Require<Shop>();
        Assert.Same(root.Find("closeButton")!.Get<Button>(), shop.CloseButton);
        // No element is named canvas; the component beside the Shop on the root fills the field.
        Assert.Same(root.Get<Canvas>(), shop.Canvas);
        // The third element of goods has no Image and is passed over without a mistake.
        Assert.Equal(["a", "b"], shop.Goods.Select(static image => image.Sprite!.Name));
        // The element 'pear' fills the key Pear although its first letter is small.
        Assert.Equal(["Apple:a", "Pear:b"], shop.ByKind!.Select(static pair => $"{pair.Key}:{pair.Value.Sprite!.Name}"));
        // The icons lie below the Price boxes and belong to those, so the optional field of Shop
        // stays empty instead of finding several.
        Assert.Null(shop.Icon);
        // The path first/icon in the attribute goes before the icon inside the second box, which
        // shows b.
        Assert.Equal("a", root.Find("second")!.Require<Price>().Icon.Sprite!.Name);
        Assert.Equal("a", root.Find("first")!.Require<Price>().Icon.Sprite!.Name);
    }

    /// <summary>
    /// Short lists and maps fit in an attribute, with blanks between entries and a colon between
    /// key and value. Entries with several fields, or texts with blanks, are written as set and
    /// item elements, which may be nested as for counts.
    /// </summary>
    [Fact]
    public void Lists_maps_and_records_can_be_written_out()
    {
        var component = Read("""
            <box class="Settings" numbers="1 2 3" kinds="Apple:#f00 Pear:#00f" curve="0,0 0.5,2 1,1" place="top left">
              <set field="steps">
                <item from="0.5" name="a long name" sprite="star" />
                <item from="2"><set field="counts"><item>4</item><item>5</item></set></item>
              </set>
              <set field="texts"><item key="Apple" value="An apple" /></set>
            </box>
            """).Require<Settings>();
        Assert.Equal([1, 2, 3], component.Numbers);
        Assert.Equal([(Kind.Apple, new Color(1, 0, 0)), (Kind.Pear, new Color(0, 0, 1))], component.Kinds.Select(static pair => (pair.Key, pair.Value)));
        // The curve has a point at 0.5 with the value 2, and 'top left' stands for x = 0, y = 1.
        Assert.Equal((2, new Vector2(0, 1)), (component.Curve!.Evaluate(0.5f), component.Place));
        Assert.Equal((0.5f, "a long name", "star"), (component.Steps[0].From, component.Steps[0].Name, component.Steps[0].Sprite!.Name));
        Assert.Equal([4, 5], component.Steps[1].Counts!);
        Assert.Equal("An apple", component.Texts[Kind.Apple]);
        Assert.Empty(Mistakes());
    }

    [Fact]
    public void A_nested_template_is_a_piece_of_its_own_that_can_be_changed_and_filled()
    {
        Write("""
            <box class="Price" size="200x100">
              <image name="icon" sprite="coin" pos="-50,0" />
              <column name="content" size="50x50" />
            </box>
            """, "PriceTag");
        var root = Read("""
            <box class="Shop">
              <box name="goods"><image sprite="x" /></box>
              <button name="closeButton" size="10" />
              <PriceTag name="tag" pos="0,70" icon.sprite="gem" icon.pos="10,0" value="7">
                <image name="inner" sprite="dot" />
              </PriceTag>
              <PriceTag />
            </box>
            """);
        Assert.Empty(Mistakes());
        var tag = root.Find("tag")!;
        Assert.Equal((new Vector2(0, 70), new Vector2(200, 100)), (tag.AnchoredPosition, tag.Size));
        // An attribute such as value goes to the root of the nested template, one with a dot such
        // as icon.sprite to the named element inside it.
        Assert.Equal((7, "gem", new Vector2(10, 0)),
            (tag.Require<Price>().Value, tag.Require<Price>().Icon.Sprite!.Name, tag.Require<Price>().Icon.Node.AnchoredPosition));
        // Elements written inside the tag land in the template's element 'content'.
        Assert.Equal("content", root.Find("inner")!.Parent!.Name);
        var plain = root.Children[^1];
        // The second tag has neither name nor changes: it is called after its template and still
        // has the coin and an empty content, so nothing done to the first tag has reached the
        // template.
        Assert.Equal(("PriceTag", "coin", 0), (plain.Name, plain.Require<Price>().Icon.Sprite!.Name, plain.Find("content")!.Children.Count));
        Assert.Null(root.Require<Shop>().Icon);
    }

    [Fact]
    public void A_view_can_be_a_variant_of_another_and_views_may_name_each_other_as_models()
    {
        Write("""<box size="100x50"><image name="face" sprite="green" /></box>""", "Plain");
        // The root tag is itself a view, so First begins with all that Plain has, then adds a Link
        // and another picture for the face. Second need not exist until the views are checked.
        Write("""<Plain class="Link" other="Second" face.sprite="blue" />""", "First");
        Write("""<box class="Link" other="First" size="5" />""", "Second");
        Write("""<box><image name="icon" sprite="gem" /></box>""", "Framed");
        Write("""<Framed class="Price" />""", "Third");
        Assert.Empty(Mistakes());
        var first = _templates.Find("First")!;
        Assert.Equal(("First", new Vector2(100, 50), "blue"), (first.Name, first.Size, first.Find("face")!.Get<Image>()!.Sprite!.Name));
        // The field refers to the very node that Find returns, not to a copy; this lets First and
        // Second point at each other without endless copying.
        Assert.Same(_templates.Find("Second"), first.Require<Link>().Other.Node);
        Assert.Same(first, first.Require<Link>().Other.Other.Node);
        // Price is added by the variant, yet its icon comes from the elements of Framed.
        Assert.Equal("gem", _templates.Find("Third")!.Require<Price>().Icon.Sprite!.Name);
    }

    [Fact]
    public void A_variant_fills_what_the_other_view_has_left_empty()
    {
        Write("""<box class="Shop"><box name="goods"><image sprite="x" /></box><button name="closeButton" size="10" /></box>""", "Stall");
        var fair = Read("""<Stall><image name="icon" sprite="gem" /></Stall>""", "Fair");
        Assert.Empty(Mistakes());
        Assert.Equal("gem", fair.Require<Shop>().Icon!.Sprite!.Name);
        // Filling the field in Fair must leave the Shop of Stall as it was.
        Assert.Null(_templates.Find("Stall")!.Require<Shop>().Icon);

        Read("""
            <Stall>
              <box name="icon" />
            </Stall>
            """, "Market");
        Assert.Equal("Market.xml(1): Shop needs an element 'icon' of type Image below <Stall>; the one in line 2 has none", Assert.Single(Mistakes()));
    }

    [Fact]
    public void Styles_give_attributes_that_elements_may_replace()
    {
        _views.StyleText = """
            <styles>
              <color name="gold" value="#ffcc00" />
              <style name="panel" sprite="frame" color="gold" size="300x200" />
              <style name="small" style="panel" size="100x50" />
            </styles>
            """;
        var root = Read("""<box><box name="a" style="small" /><box name="b" style="small panel" color="gold 0.5" /></box>""");
        Assert.Empty(Mistakes());
        var gold = Color.Parse("#ffcc00");
        // The style small takes picture and colour from panel and replaces the size.
        Assert.Equal((new Vector2(100, 50), "frame", gold), Look("a"));
        // Of several styles the later one wins, so panel brings back 300x200. The element's own
        // colour beats both, and the 0.5 after the name is its alpha.
        Assert.Equal((new Vector2(300, 200), "frame", gold.WithAlpha(0.5f)), Look("b"));

        (Vector2, string?, Color?) Look(string name) =>
            (root.Find(name)!.Size, root.Find(name)!.Get<Image>()?.Sprite?.Name, root.Find(name)!.Get<Image>()?.Color);
    }

    [Fact]
    public void Materials_of_the_styles_carry_numbers_colours_and_strips()
    {
        _views.StyleText = """
            <styles>
              <color name="gold" value="#ffcc00" />
              <material name="shiny" _Width="0.2" _FlareColor="gold" />
              <material name="pieces" shader="gradient-map" blend="normal" _GradientMap="#000 gold; #fff; #000 #fff #000" />
              <material name="broken" _Width="wide" />
            </styles>
            """;
        var root = Read("""<box><image name="a" material="shiny" /><image name="b" material="pieces" /></box>""");
        // No element uses the material 'broken'; it is found because the check covers the styles
        // too.
        Assert.Equal("styles.xml(5): 'wide' is neither a number, a colour nor a list of colours", Assert.Single(Mistakes()));
        var shiny = root.Find("a")!.Get<Image>()!.Material!;
        Assert.Equal((0.2f, Color.Parse("#ffcc00")), (shiny.GetFloat("_Width"), shiny.GetColor("_FlareColor")));
        var pieces = root.Find("b")!.Get<Image>()!.Material!;
        // Semicolons part the strips, and each strip is one row of the texture.
        Assert.Equal(("gradient-map", 3), (pieces.Shader, pieces.GetTexture("_GradientMap")!.Height));
        // At four bytes a texel, bytes 252 to 255 are texel 63, the end of the first strip, which
        // must be full gold.
        Assert.Equal([0xff, 0xcc, 0x00, 0xff], pieces.GetTexture("_GradientMap")!.FetchPixels()[252..256].ToArray());
    }

    /// <summary>
    /// One fault must give exactly one mistake, without others in its wake. The number is the line
    /// where the report is made: a Price without a fitting icon is reported at its own element, and
    /// the text then names the lines of the candidates. The case with &lt;View /&gt; contains
    /// itself because the text is stored under that name.
    /// </summary>
    [Theory]
    [InlineData("<box>\n  <image colr='red' />\n</box>", 2, "<image> has no attribute 'colr'; it has active, anchor, angle, color, covers, fill")]
    [InlineData("<box size='wide' />", 1, "'wide' is not a valid size: write width and height such as 400x120")]
    [InlineData("<box color='reddish' />", 1, "'reddish' is not a colour")]
    [InlineData("<image mode='Round' />", 1, "'Round' is not one of Simple, Sliced")]
    [InlineData("<image sprite='missing' />", 1, "there is no Sprite 'missing'")]
    [InlineData("<Buton />", 1, "there is no component or template 'Buton'")]
    [InlineData("<box class='Twin' />", 1, "'Twin' may mean tests.templates.a.Twin or tests.templates.b.Twin")]
    [InlineData("<box style='none' />", 1, "there is no style 'none'")]
    [InlineData("<box><View /></box>", 1, "View contains itself")]
    [InlineData("<box>", 1, "end of file")]
    [InlineData("<box class='Price' />", 1, "Price needs an element 'icon' of type Image below <box>")]
    [InlineData("<box class='Price'>\n<box name='icon' /></box>", 1, "below <box>; the one in line 2 has none")]
    [InlineData("<box class='Price'>\n<image name='icon' />\n<box><image name='icon' /></box></box>", 1,
        "Price finds several elements 'icon': <image> in line 2 and <image> in line 3")]
    [InlineData("<box class='Price' icon='other' />", 1, "there is no element or template 'other'")]
    [InlineData("<box class='Settings'><set field='steps'><item form='1' /></set></box>", 1, "a Step has no 'form'; it has from, name, sprite, counts")]
    public void A_mistake_is_reported_with_its_line_and_what_was_expected(string xml, int line, string text)
    {
        Write(xml, "View");
        string mistake = Assert.Single(Mistakes());
        Assert.StartsWith($"View.xml({line}): ", mistake);
        Assert.Contains(text, mistake);
    }

    [Fact]
    public void An_instance_is_laid_out_when_it_comes_to_life_and_has_its_own_parts()
    {
        Write("""
            <column class="Settings" spacing="10" numbers="1">
              <image sprite="a" /><box name="last" size="50x30" />
            </column>
            """, "View");
        var first = _templates.Create("View", _engine.Root)!;
        // The column is as wide as its widest part and as high as both parts with the gap: 20 + 10
        // + 30 = 60.
        Assert.Equal(new Vector2(50, 60), first.Size);
        // From the top at y = 30 the picture and the gap take 30, so the box reaches from 0 to -30
        // with its middle at -15.
        Assert.Equal(new Vector2(0, -15), first.Find("last")!.Position);
        // The next instance must still have only the 1 from the view, so the list may not be
        // shared.
        first.Require<Settings>().Numbers.Add(5);
        Assert.Equal([1], _templates.Create("View", _engine.Root)!.Require<Settings>().Numbers);
        Assert.Null(_templates.Create("Unknown", _engine.Root));
    }

    [Fact]
    public void Rewritten_views_are_reloaded_while_open_ones_stay()
    {
        // The clone plays the open view; it has to keep the size 10 after the text has changed.
        var old = Read("""<box size="10" />""").Clone(_engine.Root);
        int reloads = 0;
        _templates.Reloaded += () => reloads++;
        Write("""<box size="20" />""", "View");
        // Write has already refreshed and used up the change, so this call finds nothing new and
        // the count stays at 1.
        _templates.Refresh();
        Assert.Equal((1, 10, 20), (reloads, old.Size.X, _templates.Find("View")!.Size.X));
    }

    sealed class Written : ITemplateSource
    {
        public readonly Dictionary<string, string> Views = [];
        public string StyleText = "<styles />";
        public bool IsNew;

        public IEnumerable<string> Names => Views.Keys;
        public IEnumerable<TemplateFile> Styles => [new TemplateFile("styles.xml", StyleText)];
        public TemplateFile? Find(string name) => Views.TryGetValue(name, out string? text) ? new TemplateFile($"{name}.xml", text) : null;
        /// <summary>
        /// Answers true once after IsNew is set: the assignment clears the flag and yields false,
        /// which the negation turns into true. With the flag off, the right side does not run.
        /// </summary>
        public bool HasChanged() => IsNew && !(IsNew = false);
    }

    enum Kind { Apple, Pear }

    sealed class Shelf : ScrollView;

    /// <summary>
    /// Fields are matched by their names without the underscore. Those of nullable types may stay
    /// null; for the others a missing element is a mistake.
    /// </summary>
    sealed class Shop : Component
    {
        [Bound] Button _closeButton;
        [Bound] Canvas? _canvas;
        [Bound] Image[] _goods;
        [Bound] Dictionary<Kind, Image>? _byKind;
        [Bound] Image? _icon;

        public Button CloseButton => _closeButton;
        public Canvas? Canvas => _canvas;
        public Image[] Goods => _goods;
        public Dictionary<Kind, Image>? ByKind => _byKind;
        public Image? Icon => _icon;
    }

    sealed class Link : Component
    {
        /// <summary>
        /// The attribute names another view, and the field gets the Link on the root of that view.
        /// </summary>
        [Bound] Link _other;
        public Link Other => _other;
    }

    sealed class Price : Component
    {
        [Bound] Image _icon;
        /// <summary>
        /// Unlike the icon, a number without an attribute is no mistake and stays 0.
        /// </summary>
        [Bound] int _value;
        public Image Icon => _icon;
        public int Value => _value;
    }

    /// <summary>
    /// Covers values instead of elements. Any of them may be left out of a view without a mistake;
    /// the lists and maps then stay empty.
    /// </summary>
    sealed class Settings : Component
    {
        [Bound] List<int> _numbers = [];
        [Bound] Dictionary<Kind, Color> _kinds = [];
        [Bound] engine.tweens.Curve? _curve;
        [Bound] Vector2 _place;
        [Bound] List<Step> _steps = [];
        [Bound] Dictionary<Kind, string> _texts = [];
        public List<int> Numbers => _numbers;
        public Dictionary<Kind, Color> Kinds => _kinds;
        public engine.tweens.Curve? Curve => _curve;
        public Vector2 Place => _place;
        public List<Step> Steps => _steps;
        public Dictionary<Kind, string> Texts => _texts;
    }

    /// <summary>
    /// The parameter names, with a small first letter, are the attributes and fields that an item
    /// may set.
    /// </summary>
    sealed record Step(float From, string? Name, Sprite? Sprite, int[]? Counts);
}
