/*
 * Checks animated elements, named particles, a speech bubble, a star button and a slot machine
 * reel on a KitStage. Some tests build their view from markup, while others clone an authored view
 * below the root of the stage's engine through Show. Time passes only through the stage, so a task
 * that Show or Hide returns can be checked both before and after its end.
 */
using System.Numerics;
using engine.draw;
using engine.particles;
using engine.scene;
using spares.effects;
using spares.hud;

namespace tests.views.kit;

/// <summary>Components that no view of the game uses yet, and that work without a running game.</summary>
public sealed class SparePartsTests : IDisposable
{
    readonly KitStage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void An_animated_element_reports_the_end_of_its_show_and_is_destroyed_after_hiding()
    {
        var element = _stage.Show("<box />").Add<Animated>();
        var showing = element.Show();
        _stage.Pass(1);
        // Initialize runs before MakeShowAnimation, as the order of the words shows. Time alone
        // does not complete the task: it stays open until EndShow is called.
        Assert.Equal(("prepared shown", false), (element.Steps, showing.IsCompleted));
        element.End();
        Assert.True(showing.IsCompleted);
        // Here EndShow is called from inside MakeShowAnimation, before Show has returned. The
        // caller must still get a completed task and not one that waits forever.
        element.EndsAtOnce = true;
        Assert.True(element.Show().IsCompleted);

        var hiding = element.Hide();
        // The hide animation lasts the 0.5 seconds that MakeHideAnimation returns, so the element
        // exists after 0.4 and is gone after 0.6.
        _stage.Pass(0.4);
        Assert.True(element.Exists);
        _stage.Pass(0.2);
        Assert.Equal((true, false), (hiding.IsCompleted, element.Exists));
    }

    [Fact]
    public void Particles_with_the_same_name_start_and_stop_together()
    {
        var effect = _stage.Show<VFXParticleController>("""
            <box class='VFXParticleController'><box name='particles'>
              <particles name='sparks' autoPlay='false' /><particles name='smoke' autoPlay='false' /><particles name='sparks' autoPlay='false' />
            </box></box>
            """);
        effect.Play("sparks");
        // A name that no particle system has must neither throw nor change what is playing.
        effect.Play("unknown");
        Assert.Equal([true, false, true], GetEmitting());
        effect.Play("smoke");
        // Stopping by name reaches both systems called "sparks" and leaves the smoke running.
        effect.Stop("sparks");
        Assert.Equal([false, true, false], GetEmitting());

        // Reads the systems in the order of the markup at the moment of the call: sparks, smoke,
        // sparks.
        bool[] GetEmitting() => [.. effect.Node.AllBelow<ParticleSystem>().Select(static system => system.IsEmitting)];
    }

    [Fact]
    public void A_bubble_follows_its_speaker_and_closes()
    {
        var bubble = Show<SpeechBubblePresenter>("FollowingBubble");
        // The bubble settles 50 above its bearer: -100 + 50 = -50.
        var speaker = bubble.Bearer = new Node("speaker", _stage.Engine.Root) { Position = new Vector2(300, -100) };
        _stage.Pass(0.5);
        Assert.Equal((new Vector2(300, -50), Vector2.One), (bubble.Node.Position, bubble.Node.Scale));
        // The speaker goes first on purpose. The bubble then has nobody to follow, and must keep
        // its last place and still shrink to nothing.
        speaker.Destroy();
        bubble.Hide();
        _stage.Pass(0.5);
        Assert.Equal((new Vector2(300, -50), Vector2.Zero), (bubble.Node.Position, bubble.Node.Scale));
    }

    [Fact]
    public void A_star_reports_its_index()
    {
        var star = Show<RateUsStarPresenter>("RateUsStar");
        List<int> tapped = [];
        star.Init(3);
        // Nobody listens to the first tap. It must not throw, and it must not be reported later,
        // so the list holds a single 3.
        _stage.Tap();
        star.StarClick += tapped.Add;
        _stage.Tap();
        Assert.Equal([3], tapped);
        star.ChangeSprite(AuthoredViews.Sprite("dark"));
        Assert.Equal("dark", star.Node.GetBelow<Image>()!.Sprite!.Name);
    }

    [Fact]
    public void A_reel_finds_its_pictures_from_first_to_last()
    {
        var reel = Show<SlotMachinePresenter>("SlotMachine");
        // The reel's own references must match the order of the images in the tree, with the
        // current one first and the last one at the end.
        Assert.Equal(reel.Container.AllBelow<Image>(), [reel.CurrentImage, .. reel.Images, reel.LastImage]);
    }

    /// <summary>
    /// Works on a clone, so that a test does not change the authored view. The component asked for
    /// has to be found on the clone, or the test cannot go on.
    /// </summary>
    T Show<T>(string view) where T : class => AuthoredViews.Find(view).Clone(_stage.Engine.Root).Require<T>();

    /// <summary>
    /// Records the calls it receives and lets a test decide when the show ends, either through End
    /// or at once during MakeShowAnimation.
    /// </summary>
    sealed class Animated : MetaAnimationBehaviour
    {
        public string Steps { get; private set; } = "";
        public bool EndsAtOnce { get; set; }
        public override bool NeedsAnimation => true;

        public void End() => EndShow();

        /// <summary>
        /// Assigns instead of appending, so a late or repeated call would wipe out " shown" and be
        /// noticed.
        /// </summary>
        protected override void Initialize() => Steps = "prepared";
        protected override float MakeHideAnimation() => 0.5f;

        protected override void MakeShowAnimation()
        {
            Steps += " shown";
            if (EndsAtOnce) EndShow();
        }
    }
}
