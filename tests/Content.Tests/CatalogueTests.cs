/*
 * Builds small content folders with a Workshop, opens the result as a Catalogue and checks what
 * loads return and how long it lives. A load stays unfinished until its Finish is called or the
 * engine takes a step, so the tests do one of these before they look for sprites, views or
 * records. Pixels are read separately from the texture of a sprite, which is why damage to files
 * or their removal is tested through FetchPixels.
 */
using System.Numerics;
using engine;
using engine.content;
using engine.draw;
using engine.scene;
using engine.templates;

namespace tests;

public sealed class CatalogueTests : IDisposable
{
    /// <summary>
    /// Three sprites that differ in how they are stored: "plain" leaves its left 10 units empty,
    /// "half" has two pixels per unit and so covers 80x20 pixels with its 40x10 rectangle, and
    /// "field" asks for a texture of its own.
    /// </summary>
    const string Squares = """
        <sprites size="40x20">
          <sprite name="plain"><rect x="10" width="30" height="20" fill="#ff0000" /></sprite>
          <sprite name="half" density="2" border="4"><rect width="40" height="10" fill="#00ff00/0.5" /></sprite>
          <sprite name="field" alone="true"><rect width="40" height="20" fill="#0000ff" /></sprite>
        </sprites>
        """;

    readonly Workshop _workshop = new();
    readonly Engine _engine = new();

    public void Dispose()
    {
        _engine.Dispose();
        _workshop.Dispose();
    }

    Catalogue Build(Templates? templates = null) => new(_workshop.BuildAll(), templates);

    /// <summary>
    /// Reads four bytes at a place counted from the corner of the sprite in its texture. On a
    /// little-endian machine red is the lowest byte and alpha the highest, so opaque red is
    /// 0xff0000ff.
    /// </summary>
    static uint ColorAt(Sprite sprite, int x, int y) =>
        BitConverter.ToUInt32(sprite.Texture.FetchPixels().AsSpan((((int)sprite.Pixels.Bottom + y) * sprite.Texture.Width + (int)sprite.Pixels.Left + x) * 4));

    [Fact]
    public void Sprites_of_a_page_share_a_texture_that_holds_nothing_else()
    {
        _workshop.Write("sprites/gui/squares.xml", Squares.Replace("name=\"half\"", "name=\"half\" page=\"other\""));
        // Gives the three sprites of the second file new names first, so that they don't collide
        // with the first file, and then moves only "more-half" to the other page.
        _workshop.Write("sprites/gui/more.xml", Squares.Replace("name=\"", "name=\"more-").Replace("name=\"more-half\"", "name=\"more-half\" page=\"other\""));
        var group = Build().LoadGroup("gui");
        group.Finish();

        Texture TextureOf(string sprite) => group.Find<Sprite>(sprite)!.Texture;
        Assert.Same(TextureOf("plain"), TextureOf("more-plain"));
        Assert.Same(TextureOf("half"), TextureOf("more-half"));
        Assert.NotSame(TextureOf("plain"), TextureOf("half"));
        // Green at half opacity is stored multiplied by its alpha: 255 * 0.5 rounds to 128, so
        // both green and alpha are 0x80.
        Assert.Equal(0x80008000u, ColorAt(group.Find<Sprite>("more-half")!, 1, 1));
    }

    [Fact]
    public void Sprites_arrive_with_their_place_and_premultiplied_pixels()
    {
        _workshop.Write("sprites/gui/squares.xml", Squares);
        var group = Build().LoadGroup("gui");
        // Before Finish the load has nothing to give, even though the files exist.
        Assert.Null(group.Find<Sprite>("plain"));
        group.Finish();

        var plain = group.Find<Sprite>("plain")!;
        Assert.Equal((new Vector2(40, 20), new Rect(10, 0, 30, 20)), (plain.Size, plain.Covered));
        Assert.Equal(0xff0000ffu, ColorAt(plain, 0, 0));

        var half = group.Find<Sprite>("half")!;
        // Covered counts upwards from the bottom: the rectangle is drawn in the upper 10 of 20
        // units, so it starts at 10.
        Assert.Equal((new Vector4(4), new Rect(0, 10, 40, 10), new Vector2(80, 20)), (half.Border, half.Covered, half.Pixels.Size));
        // The last pixel in both directions proves that the doubled density fills the whole 80x20
        // area.
        Assert.Equal(0x80008000u, ColorAt(half, 79, 19));

        Assert.Same(plain.Texture, half.Texture);
        Assert.Equal(40, group.Find<Sprite>("field")!.Texture.Width);
        Assert.Same(plain, group.Find<SpriteAtlas>("squares")!.Find("plain"));
    }

    [Fact]
    public void Pixels_that_were_read_ahead_are_the_same()
    {
        _workshop.Write("sprites/gui/squares.xml", Squares);
        var texture = Build().FindSprite("plain")!.Texture;
        using var direct = texture.ReadLevels();
        texture.ReadAhead();
        using var ahead = texture.ReadLevels();
        // The bytes of ReadLevels begin with the full-size picture, four bytes per pixel, and only
        // that part is comparable with FetchPixels.
        Assert.Equal(texture.FetchPixels(), direct.Bytes[..(texture.Width * texture.Height * 4)].ToArray());
        Assert.Equal(direct.Bytes.ToArray(), ahead.Bytes.ToArray());
        // Unload comes between reading ahead and using the result, and the next read must still
        // deliver the same bytes.
        texture.ReadAhead();
        texture.Unload();
        using var again = texture.ReadLevels();
        Assert.Equal(direct.Bytes.ToArray(), again.Bytes.ToArray());
    }

    [Theory]
    [InlineData("gui/0.pixels")]
    [InlineData("gui/group")]
    public void A_damaged_file_is_reported_when_its_pictures_are_used(string name)
    {
        _workshop.Write("sprites/gui/squares.xml", Squares);
        string file = Path.Combine(_workshop.BuildAll(), name);
        byte[] bytes = File.ReadAllBytes(file);
        // Flipping one bit of the last byte leaves the length as it was, so only a check of the
        // contents can notice the damage.
        bytes[^1] ^= 1;
        File.WriteAllBytes(file, bytes);
        string? damaged = null;
        var catalogue = new Catalogue(_workshop.Output);
        catalogue.DamageFound += found => damaged = found;
        // Touches all three sprites because the damaged pixel file may belong to either of the two
        // textures. A sprite that can't be found is passed over, since the test waits for the
        // report alone.
        foreach (string sprite in new[] { "plain", "half", "field" }) catalogue.FindSprite(sprite)?.Texture.FetchPixels();
        // The engine is stepped until the report has come, for two minutes at most.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            _engine.Step();
            return damaged != null;
        }, TimeSpan.FromMinutes(2)));
        Assert.Equal(file, damaged);
    }

    [Fact]
    public void Outlines_shine_through_the_faint_parts_of_a_picture()
    {
        _workshop.Write("sprites/gui/glow.xml", """
            <sprites size="40x20">
              <sprite name="glow" outline="4 white"><rect width="40" height="20" fill="#ff0000/0.2" /><rect x="10" y="5" width="20" height="10" /></sprite>
            </sprites>
            """);
        var group = Build().LoadGroup("gui");
        group.Finish();
        // White must show through the red of 0.2 opacity: green and blue become 255 * 0.8 = 204,
        // which is 0xcc, while red and alpha reach 255.
        Assert.Equal(0xffccccff, ColorAt(group.Find<Sprite>("glow")!, 8, 10));
    }

    [Fact]
    public void A_load_completes_in_the_next_frame_and_pixels_are_released_with_the_last_use()
    {
        _workshop.Write("sprites/gui/squares.xml", Squares);
        var catalogue = Build();
        // Two loads of the same group hold its textures together, so the data may be freed only
        // after both are disposed.
        ContentLoad first = catalogue.LoadGroup("gui"), second = catalogue.LoadGroup("gui");
        Assert.False(first.IsDone || first.Task.IsCompleted);
        _engine.Step();
        Assert.True(first.HasSucceeded && second.HasSucceeded && first.Task.IsCompleted);

        var sprite = first.Find<Sprite>("plain")!;
        var data = new DeviceData();
        sprite.Texture.DeviceData = data;
        first.Dispose();
        // Disposing the same load twice must count once, or the data would be freed while the
        // second load still needs it.
        first.Dispose();
        Assert.False(first.IsValid || data.IsFreed);
        second.Dispose();
        Assert.True(data.IsFreed);

        var again = catalogue.LoadGroup("gui");
        again.Finish();
        // After the release the catalogue hands out the same Sprite object, and its pixels can be
        // read again.
        Assert.Same(sprite, again.Find<Sprite>("plain"));
        Assert.Equal(0xff0000ffu, ColorAt(sprite, 0, 0));
    }

    [Fact]
    public void Missing_content_is_logged_and_stops_nothing()
    {
        _workshop.Write("sprites/gui/squares.xml", Squares);
        var catalogue = Build();
        var lines = new List<string>();
        Log.Written += Note;
        try
        {
            var group = catalogue.LoadGroup("location_7");
            var level = catalogue.LoadAsset("Levels/99.json");
            _engine.Step();
            Assert.True(group.IsDone && level.IsDone);
            Assert.False(group.HasSucceeded || level.HasSucceeded);
            Assert.Null(group.Find<Sprite>("plain"));
            Assert.Null(catalogue.FindSprite("no such picture"));

            var sprite = catalogue.FindSprite("plain")!;
            // The sprite is found before its files disappear, so the failure happens when the
            // pixels are read, which gives zeros and a log line instead of an exception.
            Directory.Delete(Path.Combine(_workshop.Output, "gui"), recursive: true);
            Assert.Equal(0u, ColorAt(sprite, 0, 0));
        }
        finally
        {
            // Log.Written outlives the test, so a handler left behind would go on collecting lines
            // from other tests.
            Log.Written -= Note;
        }
        Assert.Contains(lines, static line => line.Contains("location_7"));
        Assert.Contains(lines, static line => line.Contains("Levels/99.json"));
        // Which of the two textures holds "plain" is left open, so either file name will do.
        Assert.Contains(lines, static line => line.Contains("gui/0.pixels cannot be read") || line.Contains("gui/1.pixels cannot be read"));

        void Note(LogLine line) => lines.Add(line.Text);
    }

    [Fact]
    public void Views_records_texts_and_levels_are_found_by_name()
    {
        _workshop.Write("sprites/gui/squares.xml", Squares);
        _workshop.Write("views/Start.xml", "<image sprite='plain' />");
        _workshop.Write("views/expansion_27_clans/ClanWindow.xml", "<box />");
        _workshop.Write("records/lives_config.json", "{}");
        _workshop.Write("records/state.json", "{ \"raw\": true }");
        _workshop.Write("levels/12.json", "{ \"width\": 9 }");
        var templates = new Templates(new TemplateFolder(_workshop.Content));
        var catalogue = Build(templates);

        // A view directly under views belongs to "gui", while one in a subfolder belongs to the
        // group with the name of that folder.
        Assert.Equal(["Start"], catalogue.GetViews("gui"));
        Assert.Equal(["ClanWindow"], catalogue.GetViews("expansion_27_clans"));
        ContentLoad configs = catalogue.LoadGroup("configs"), gui = catalogue.LoadGroup("gui"), level = catalogue.LoadAsset("Levels/12.json"),
            view = catalogue.LoadAsset("Start");
        _engine.Step();
        // The two records arrive differently: lives_config as bytes under a name ending in _bin,
        // state as its unchanged text under its own name.
        Assert.NotEmpty(configs.Find<byte[]>("lives_config_bin")!);
        Assert.Equal("{ \"raw\": true }", configs.Find<string>("state"));
        Assert.Equal("{ \"width\": 9 }", level.Find<string>("Levels/12.json"));
        // The catalogue returns the very node that the templates hold, not a second one, so a
        // change to it is seen by both.
        Assert.Same(templates.Find("Start"), gui.Find<Node>("Start"));
        Assert.Equal("plain", view.Find<Node>("Start")!.Get<Image>()!.Sprite!.Name);
        Assert.Null(gui.Find<Node>("ClanWindow"));
    }

    /// <summary>
    /// Attached to a texture to show, through IsFreed, when the texture lets go of its data.
    /// </summary>
    sealed class DeviceData : IDisposable
    {
        public bool IsFreed { get; private set; }
        public void Dispose() => IsFreed = true;
    }
}
