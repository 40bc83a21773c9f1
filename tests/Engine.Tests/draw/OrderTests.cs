/*
 * Names boxes by the letter they draw, so that Order spells the sequence in which the engine
 * paints them. The letters are the expected positions, and boxes are added in another order where
 * sorting has to be proven. The nested Scope component gives a subtree opacity, canvas sorting or
 * group sorting without the real interface classes. Tests on holes, fading and covered elements
 * look at passes and batches instead, since they concern where something is drawn and not only
 * when.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.ui;

namespace tests.draw;

public class OrderTests
{
    [Fact]
    public void World_is_drawn_by_layer_then_order_then_depth_then_tree()
    {
        using var frame = new DrawnFrame();
        frame.Add("h", layer: "UI");
        frame.Add("f", order: 2);
        // Even a very high order stays below the next layer, so this box comes before the one in
        // UI.
        frame.Add("g", order: 13000);
        frame.Add("e", z: -3.01f);
        // Smaller z is drawn later, and a difference of 0.01 is enough. The boxes b and c are
        // equal in everything and keep their order in the tree.
        frame.Add("d", z: -3);
        frame.Add("b");
        frame.Add("c");
        frame.Add("a", layer: "Background", order: 50);
        Assert.Equal("abcdefgh", frame.Order);
    }

    [Fact]
    public void Canvases_keep_tree_order_and_nested_ones_have_their_own_order()
    {
        using var frame = new DrawnFrame();
        var canvas = new Node("Canvas", frame.Engine.Root);
        canvas.Add(new Scope { Sorting = ("UI", 0) });
        // Within a canvas the box's own order of 9 and the z of 5 below have no effect; c precedes
        // d because it comes first in the tree.
        frame.Add("c", canvas, order: 9);
        var raised = new Node("Raised", canvas);
        raised.Add(new Scope { Sorting = ("Tutorial", 1) });
        frame.Add("e", raised);
        frame.Add("d", canvas, z: 5);
        var backdrop = new Node("Backdrop", canvas);
        backdrop.Add(new Scope { Sorting = ("Background", 0) });
        frame.Add("a", backdrop);
        // A box outside the canvas is still sorted by its own layer, between Background and UI.
        frame.Add("b", layer: "Match3_above", order: 5000);
        Assert.Equal("abcde", frame.Order);
    }

    [Fact]
    public void Groups_are_sorted_internally_and_drawn_without_interruption()
    {
        using var frame = new DrawnFrame();
        var group = new Node("Group", frame.Engine.Root);
        group.Add(new Scope { Group = ("Default", 1) });
        // With its order of 100 this box would come after e if it were sorted outside its group.
        frame.Add("d", group, order: 100);
        frame.Add("c", group, order: -100);
        frame.Add("b");
        frame.Add("e", order: 2);
        Assert.Equal("bcde", frame.Order);
    }

    [Fact]
    public void A_hole_opens_only_the_layer_it_is_in()
    {
        using var frame = new DrawnFrame();
        frame.Add("a");
        var layer = new Node("Dark screen", frame.Engine.Root);
        layer.Add(new Layer { SortingOrder = 1 });
        frame.Add("b", layer);
        new Node("Hole", layer) { Size = new(50, 50) }.Add<SoftHole>();
        frame.Add("c", order: 2);
        frame.Engine.Step();

        // The dark layer is drawn aside, where the hole erases only its box, and is then placed on
        // the screen as a picture. The box a was drawn before that and stays whole.
        Assert.Equal(3, frame.List.PassCount);
        var (before, aside, after) = (frame.List.GetPass(0), frame.List.GetPass(1), frame.List.GetPass(2));
        Assert.Equal((null, null), (before.Target, after.Target));
        Assert.Equal(2, aside.BatchCount);
        Assert.Equal(Blend.Erase, frame.List.GetBatch(aside.FirstBatch + 1).Material!.Blend);
        Assert.Contains(aside.Target, frame.List.GetBatch(after.FirstBatch).Textures.ToArray());
    }

    [Fact]
    public void A_group_fades_as_one_picture_and_a_canvas_within_it_by_itself()
    {
        using var frame = new DrawnFrame();
        var canvas = new Node("Canvas", frame.Engine.Root);
        canvas.Add(new engine.ui.Canvas());
        var group = new Node("Group", canvas);
        group.Add(new engine.ui.CanvasGroup { Alpha = 0.5f });
        frame.Add("a", group);
        frame.Add("b", group);
        var raised = new Node("Raised", group);
        raised.Add(new engine.ui.Canvas { Order = 1 });
        frame.Add("c", raised);
        frame.Add("d", raised);
        frame.Engine.Step();
        var passes = Enumerable.Range(0, frame.List.PassCount).Select(i => frame.List.GetPass(i).Target != null);
        // The group and the raised canvas get a picture each, with the screen before, between and
        // after them.
        Assert.Equal([false, true, false, true, false], passes);
        Assert.Equal(
            [128, 128],
            frame.List.Vertices.ToArray().Select(static corner => corner.Color >> 24).Where(static alpha => alpha < 255)
                .Chunk(4).Select(static quad => (int)quad[0]));
    }

    [Fact]
    public void Only_what_is_active_and_visible_is_drawn()
    {
        using var frame = new DrawnFrame();
        frame.Add("a");
        frame.Add("b").Node.ActiveSelf = false;
        frame.Add("c").Enabled = false;
        var faded = new Node("Faded", frame.Engine.Root);
        faded.Add(new Scope { Alpha = 0 });
        frame.Add("d", faded);
        var hidden = new Node("Interface", frame.Engine.Root);
        hidden.Add(new CullingLayer { Name = "UI" });
        frame.Add("e", hidden);
        // An inactive node, a disabled component and an opacity of zero each remove a box.
        Assert.Equal("ae", frame.Order);
        frame.Camera.SetLayerVisible("UI", false);
        Assert.Equal("a", frame.Order);
        frame.Camera.SetLayerVisible("UI", true);
        // OnlyLayer also excludes a, which has no culling layer.
        frame.Camera.OnlyLayer = "UI";
        Assert.Equal("e", frame.Order);
    }

    [Fact]
    public void Opacity_multiplies_down_the_tree()
    {
        using var frame = new DrawnFrame();
        var outer = new Node("Outer", frame.Engine.Root);
        outer.Add(new Scope { Alpha = 0.5f });
        var inner = new Node("Inner", outer);
        inner.Add(new Scope { Alpha = 0.5f });
        frame.Add("a", inner);
        frame.Engine.Step();
        // 0.5 * 0.5 * 255 is 63.75, rounded to 64. The highest byte of the colour is the opacity.
        Assert.Equal(64u, frame.List.Vertices[0].Color >> 24);
    }

    sealed class Scope : Component, IDrawScope
    {
        public float Alpha = 1;
        public (string Layer, int Order)? Sorting, Group;

        public void Enter(ref DrawScope scope)
        {
            // Multiplying keeps the opacity that the scope has from the nodes above.
            scope.Alpha *= Alpha;
            // The pattern does not match null, so an unset Sorting or Group leaves the order as it
            // is.
            if (Sorting is var (layer, order)) scope.SortAsCanvas(SortingLayers.IndexOf(layer), order);
            if (Group is var (groupLayer, groupOrder)) scope.SortAsGroup(SortingLayers.IndexOf(groupLayer), groupOrder);
        }
    }

    /// <summary>
    /// Only the first case hides the box behind: a width of 1900 leaves a strip of 10 units on both
    /// sides, and an opacity below 1, of the picture or its group, lets the box show through.
    /// </summary>
    [Theory]
    [InlineData(1920, 1, 1, true)]
    [InlineData(1900, 1, 1, false)]
    [InlineData(1920, 0.9f, 1, false)]
    [InlineData(1920, 1, 0.9f, false)]
    public void Elements_completely_covered_by_an_opaque_picture_are_not_drawn(float width, float pictureAlpha, float groupAlpha, bool hides)
    {
        using var frame = new DrawnFrame();
        frame.Add("a");
        var screen = new Node("Screen", frame.Engine.Root);
        screen.Add(new Scope { Sorting = ("UI", 0) });
        screen.Add<CanvasGroup>().Alpha = groupAlpha;
        var cover = new Node("Cover", screen) { Size = new Vector2(width, 1080) }.Add<Image>();
        cover.Alpha = pictureAlpha;
        frame.Add("b", screen);
        frame.Engine.Step();
        var batches = Enumerable.Range(0, frame.List.BatchCount).Select(frame.List.GetBatch).ToArray();
        Assert.Equal(hides, batches[0].IsHidden);
        // Whole batches are hidden, so the covered box must not share one with b, which lies above
        // the picture.
        Assert.False(batches[^1].IsHidden);
    }
}
