/*
 * Measures how much of the drawn picture is masked and how much is not, to check sprite masks and
 * the transition between territories. The constructor places one mask in the scene, the tests add
 * sprites around it, and GetAreas runs a step of the engine and sums the areas of the resulting
 * quads. Sprites added here measure 80 by 80, an area of 6400, while the mask covers 40 by 40, or
 * 1600.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using spares.effects;
using spares.world;
using tests.draw;

namespace tests.spares;

public sealed class SpriteMaskTests : IDisposable
{
    static readonly Sprite Square = new()
    {
        Name = "square", Texture = DrawnFrame.Atlas, Size = new(40, 40), Covered = new(0, 0, 40, 40), Pixels = new(0, 0, 40, 40),
    };

    readonly DrawnFrame _frame = new();

    public SpriteMaskTests()
    {
        var mask = new Node("mask", _frame.Engine.Root);
        mask.Add(new WorldSprite { Sprite = Square });
        mask.Add(new SpriteMask { FrontOrder = 505 });
    }

    public void Dispose() => _frame.Dispose();

    /// <param name="free">Area that is drawn as without a mask.</param>
    /// <param name="masked">Area that is drawn through the picture of the mask.</param>
    [Theory]
    [InlineData(0, false, 0, 1600)]
    [InlineData(0, true, 4800, 1600)]
    [InlineData(506, false, 0, 0)]
    [InlineData(506, true, 6400, 0)]
    public void Sprites_are_visible_inside_or_outside_the_masks_of_their_order(int order, bool isVisibleOutside, int free, int masked)
    {
        var sprite = AddSprite("sprite", _frame.Engine.Root);
        sprite.SortingOrder = order;
        // The picture of the mask itself is not drawn, or its 1600 would be added here.
        Assert.Equal((6400, 0), GetAreas());
        sprite.Node.Add(new MaskedSprite { IsVisibleOutside = isVisibleOutside });
        // Outside the mask, 6400 - 1600 = 4800 is drawn freely and the rest through the mask.
        // Order 506 lies beyond the mask's front order of 505, so a sprite visible inside vanishes
        // and one visible outside is drawn whole.
        Assert.Equal((free, masked), GetAreas());
    }

    [Fact]
    public void A_masked_territory_shows_the_next_one_behind_it_until_the_transition_ends()
    {
        var territory = new Node("territory", _frame.Engine.Root);
        var masking = territory.Add<TerritoryMasking>();
        AddSprite("building", territory);
        AddSprite("effect", territory).Node.Add<DisablingMesh>();
        _frame.Add("next", order: 100);
        Assert.Equal((6400 * 2 + 10_000, 0), GetAreas());

        masking.PrepareToHide();
        // The building is now cut by the mask, the effect is gone, and the next territory keeps
        // its 10,000.
        Assert.Equal((4800 + 10_000, 1600), GetAreas());
        // The lowest byte of the colour identifies the quad of "next", which must now be drawn
        // first, behind the others.
        Assert.Equal('n', (char)(GetVisible()[0].Color & 255));
        // A sprite that joins the territory during the transition must be masked too.
        AddSprite("new building", territory);
        Assert.Equal((4800 * 2 + 10_000, 1600 * 2), GetAreas());

        masking.PrepareToShow();
        Assert.Equal((6400 * 3 + 10_000, 0), GetAreas());
        Assert.NotEqual('n', (char)(GetVisible()[0].Color & 255));
    }

    static WorldSprite AddSprite(string name, Node parent) => new Node(name, parent).Add(new WorldSprite { Sprite = Square, Size = new Vector2(80) });

    /// <summary>Returns the corners of everything that is not transparent, in drawing order.</summary>
    Vertex[] GetVisible()
    {
        _frame.Engine.Step();
        return [.. _frame.List.Vertices.ToArray().Where(static corner => corner.Color != 0)];
    }

    (int Free, int Masked) GetAreas()
    {
        // Four corners in a row form a quad, and the first one's mask slot decides its group. A
        // group without quads sums to 0.
        var quads = GetVisible().Chunk(4).ToLookup(static corners => corners[0].MaskSlot != 0, GetArea);
        return ((int)MathF.Round(quads[false].Sum()), (int)MathF.Round(quads[true].Sum()));
    }

    static float GetArea(Vertex[] corners)
    {
        // Half the cross product of the diagonals is the area: (80, 80) and (-80, 80) give 12,800
        // / 2 = 6400. The corners must go around the quad, in either direction.
        Vector2 a = corners[2].Position - corners[0].Position, b = corners[3].Position - corners[1].Position;
        return MathF.Abs(a.X * b.Y - a.Y * b.X) / 2;
    }
}
