/*
 * Builds fonts from real font files and checks their measures, kerning, fallback and drawn
 * letters, then checks how mistakes in fonts.xml are reported. The first test needs the installed
 * packages; the second needs only a name that leads nowhere. Finishing the load of the "fonts"
 * group is what makes a font available through the engine's Texts.
 */
using System.Text;
using builder;
using engine;
using engine.content;

namespace tests;

public sealed class FontTests : IDisposable
{
    readonly Workshop _workshop = new();
    readonly Engine _engine = new();

    public void Dispose()
    {
        _engine.Dispose();
        _workshop.Dispose();
    }

    [Fact]
    public void Letters_are_measured_and_drawn_with_their_kerning_and_fallback()
    {
        string content = Path.Combine(Project.Folder, "content");
        // Null means that the packages are in place; otherwise the returned value appears in the
        // failure.
        Assert.Null(Packages.Install(content));
        // Links the packages into the workshop, so the build finds them there without copying
        // them.
        Directory.CreateSymbolicLink(Path.Combine(_workshop.Content, Packages.Folder), Path.Combine(content, Packages.Folder));
        _workshop.Write("fonts.xml", """
            <fonts>
              <font name="Title" file="@expo-google-fonts/fredoka/700Bold/Fredoka_700Bold.ttf" fallback="ReadingBold" />
              <font name="ReadingBold" file="@expo-google-fonts/nunito/900Black/Nunito_900Black.ttf" />
            </fonts>
            """);
        new Catalogue(_workshop.BuildAll()).LoadGroup("fonts").Finish();

        var title = _engine.Texts.FindFont("Title")!;
        Assert.InRange(title.CapHeight, 0.6f, 0.8f);
        // V moves towards A, so the kerning is negative, while the pair HH below has none.
        Assert.InRange(title.GetKerning(new Rune('A'), new Rune('V')), -0.2f, -0.01f);
        Assert.Equal((title, 0f), (title.Find(new Rune('A')).Font, title.GetKerning(new Rune('H'), new Rune('H'))));
        // The first font has no Cyrillic letter, so the search goes on in the font named as its
        // fallback.
        Assert.Equal("ReadingBold", title.Find(new Rune('Ж')).Font.Name);

        // The stem of an I is solid in its middle, and the outline has space on all sides.
        byte[] pixels = title.Texture.FetchPixels().ToArray();
        var letter = title.Find(new Rune('I')).Glyph;
        Assert.True(At(letter.Pixels.Center.X, letter.Pixels.Center.Y) > 128);
        Assert.True(At(letter.Pixels.Left, letter.Pixels.Bottom) < 20);
        Assert.Equal(title.CapHeight + title.FieldRange, letter.Box.Height, 0.05f);

        // The font texture has one byte per pixel, unlike the four of sprites.
        byte At(float x, float y) => pixels[(int)y * title.Texture.Width + (int)x];
    }

    [Fact]
    public void A_missing_font_file_is_a_mistake()
    {
        // Both mistakes are in the same element, and one build has to report both.
        _workshop.Write("fonts.xml", "<fonts>\n<font name='Title' file='gone.ttf' bold='Fat' /></fonts>");
        Assert.Collection(_workshop.Build(),
            mistake => Assert.StartsWith("fonts.xml:2: there is no node_modules/gone.ttf", mistake),
            mistake => Assert.StartsWith("fonts.xml:2: there is no font 'Fat'", mistake));
    }
}
