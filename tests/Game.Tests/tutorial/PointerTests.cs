/*
 * Checks how a tutorial arrow follows a node and how a hub looks up its elements, with views built
 * from markup on a KitStage instead of in a running game. xUnit creates a new instance of the
 * class for each test, so each has its own stage, which Dispose releases.
 */
using engine.scene;
using model.tutorial;
using spares.windows;
using tests.views.kit;
using tutorial;

namespace tests.tutorial;

public sealed class PointerTests : IDisposable
{
    readonly KitStage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void An_arrow_follows_its_target_and_stays_when_the_target_is_gone()
    {
        var arrow = _stage.Show<ArrowPresenter>("<ArrowContainer />");
        var target = new Node("target", _stage.Engine.Root) { Position = new(100, 50) };
        var picture = arrow.Node.Find("picture")!;
        arrow.ShowArrow([new PointerConfig { offset = 40, additionalMovementDistance = 10, targetGO = TutorialViewController.Follow(target) }]);
        // The second round proves that the movement repeats: the picture is at -200 after 0 and
        // 1.5 seconds, and at -40 half a second later.
        foreach (int _ in new[] { 1, 2 })
        {
            Assert.Equal(-200, picture.LocalPosition.Y, 5f);
            _stage.Pass(0.5);
            Assert.Equal(-40, picture.LocalPosition.Y, 5f);
            target.Position += new System.Numerics.Vector2(30, 0);
            _stage.Pass(1);
            Assert.Equal(target.Position, arrow.Node.Position);
        }
        target.Destroy();
        _stage.Pass(0.1);
        // Two rounds of 30 took the target from 100 to 160, where the arrow stays.
        Assert.Equal(new(160, 50), arrow.Node.Position);
    }

    [Fact]
    public void A_view_names_its_elements_for_tutorials()
    {
        var hub = _stage.Show<TutorialWindowHub>(
            """<box class="TutorialWindowHub"><box name="tutorialObjects"><box name="gift" /><box name="ribbon" /></box></box>""");
        Assert.Equal("ribbon", hub.GetTutorialElement("ribbon")?.Name);
        // The lookup is case-sensitive.
        Assert.Null(hub.GetTutorialElement("Ribbon"));
    }
}
