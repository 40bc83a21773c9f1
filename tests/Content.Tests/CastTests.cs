using System.Numerics;
using builder;
using builder.painting;
using builder.sprites;
using engine;

namespace tests;

/// <summary>The sun is at the upper left, and shadows are half as long as things are high.</summary>
public sealed class CastTests
{
    static readonly Effects Sun = new(CastAcross: 0.5f, CastDown: 0.5f, CastBlur: 0.5f, Cast: Color.Black);

    /// <summary>A near lamp, a distant one, and a lantern between two posts.</summary>
    [Theory]
    [InlineData("""<path d="M20,10 h8 v40 h-8z M70,50 h8 v40 h-8z" />""", "32,54 82,94", "32,90 24,70")]
    [InlineData("""<path d="M10,20 h80 v4 h-80z M10,20 h6 v70 h-6z M84,20 h6 v70 h-6z" /><circle cx="40" cy="50" r="8" />""", "60,110", "40,64 44,70")]
    public void Every_object_casts_its_shadow_from_its_base(string drawing, string dark, string clear)
    {
        var picture = Paint(new Vector2(100), drawing);
        Assert.All(Points(dark), point => Assert.InRange(Alpha(picture, point), 40, 255));
        Assert.All(Points(clear), point => Assert.Equal(0, Alpha(picture, point)));
    }

    [Fact]
    public void The_shadow_of_a_tower_is_not_cut_off()
    {
        var picture = Paint(new Vector2(60, 300), """<rect width="60" height="300" />""");
        Assert.InRange(picture.Left + picture.Width, 200, 230);
        Assert.InRange(picture.Top + picture.Height, 440, 470);
    }

    static SpritePixels Paint(Vector2 size, string drawing)
    {
        // Draws no picture of the set, so none needs to be installed.
        var painter = new SpritePainter(new PictureSet("", new Cache("")));
        return painter.Paint(new SpriteRecipe("thing", size, [new Layer(drawing, Effects.None)], Sun));
    }

    static IEnumerable<(int X, int Y)> Points(string text) => text.Split(' ').Select(static point => (int.Parse(point.Split(',')[0]), int.Parse(point.Split(',')[1])));

    static int Alpha(SpritePixels picture, (int X, int Y) at)
    {
        var (x, y) = (at.X - picture.Left, at.Y - picture.Top);
        return x < 0 || y < 0 || x >= picture.Width || y >= picture.Height ? 0 : picture.Bytes[(y * picture.Width + x) * 4 + 3];
    }
}
