/*
 * Checks clips played by a ClipPlayer and state machines played by an Animator, both written as
 * text and attached to elements of a view. A test writes the clips and the view through Show, lets
 * time run with Pass, and compares positions, fields and state names with values worked out from
 * the keys. The test runner creates a new object of the class for each test, so engine and scripts
 * are not shared between them.
 */
using System.Numerics;
using engine;
using engine.animation.elements;
using engine.draw;
using engine.particles;
using engine.scene;

namespace tests.animation;

public sealed class AnimatorTests : IDisposable
{
    readonly Engine _engine = new();
    readonly WrittenScripts _scripts = new();

    public void Dispose() => _engine.Dispose();

    /// <summary>
    /// Fails on a mistake in the written text before the view is created, so a typing error in a
    /// test is not taken for wrong playback.
    /// </summary>
    Node Show(string clips, string view)
    {
        _scripts.Write("Chest.clips", clips);
        _scripts.Write("View.xml", view);
        Assert.Empty(_scripts.Mistakes());
        return _scripts.Show("View");
    }

    /// <summary>
    /// Plays in frames of 0.05 seconds, so 0.3 seconds are 6 frames. The product is rounded so that
    /// an inexact one cannot add a frame.
    /// </summary>
    void Pass(double seconds)
    {
        for (int i = 0; i < Math.Round(seconds * 20); i++) _engine.Step(0.05f);
    }

    [Fact]
    public void A_clip_moves_elements_and_fields_of_all_kinds_and_calls_methods()
    {
        var view = Show("""
            animation open 1s
              lid pos 0:0,0 linear 1:10,20
              lid scale 0:1 linear 1:3
              lid alpha 0:1 linear 1:0
              lid color 0:#ffffff linear 1:#000000
              lid sprite 0:shut 0.5:open
              coins/first active 0:false 0.5:true
              . shine 0:0 linear 1:4
              event Ring at 0.5
              event Ring 3 at 0.6
              event sparks.Play at 0.7
            """, """
            <box class="ClipPlayer Bell" clips="Chest">
              <image name="lid" sprite="shut" pos="100,0" scale="2" color="#ffffff" />
              <box name="coins"><box name="first" /></box>
              <particles name="sparks" autoPlay="false" bursts="5" life="5" />
            </box>
            """);
        var (lid, bell, coin) = (view.Find("lid")!, view.Require<Bell>(), view.Find("first")!);
        // The first keys apply as soon as the view is shown, before a frame has passed.
        Assert.False(coin.ActiveSelf);
        Pass(0.5);
        // Halfway through, the position is added to the element's own, 100 + 5 and 0 + 10, while
        // the scale is multiplied: 2 * 2 = 4.
        Assert.Equal((new Vector2(105, 10), new Vector2(4)), (Round(lid.AnchoredPosition), Round(lid.Scale)));
        Assert.Equal((0.5f, 0.5f, "open"),
            (MathF.Round(lid.Require<Image>().Alpha, 2), MathF.Round(lid.Require<Image>().Color.R, 2), lid.Require<Image>().Sprite!.Name));
        // Alpha, colour and fields are replaced, not combined: shine is 2, halfway from 0 to 4,
        // whatever it was before. The first event has rung once.
        Assert.Equal((2, 1, true), (MathF.Round(bell.Shine, 2), bell.Rings, coin.ActiveSelf));
        Pass(0.3);
        // The event at 0.6 passes 3 to Ring, so 1 + 3 = 4, and the one at 0.7 starts the burst of
        // 5 particles.
        Assert.Equal((4, 5), (bell.Rings, view.Find("sparks")!.Require<ParticleSystem>().LiveCount));

        static Vector2 Round(Vector2 v) => new(MathF.Round(v.X, 2), MathF.Round(v.Y, 2));
    }

    [Fact]
    public void A_clip_ends_and_restarts_at_every_activation()
    {
        var view = Show("""
            animation shake 0.4s loop
              . x 0:10
            animation tap 0.2s
              . x 0:0 linear 0.2:50
            """, """<box class="ClipPlayer" clips="Chest" clip="tap" timeScale="0.5" />""");
        var player = view.Require<ClipPlayer>();
        int ends = 0;
        player.Completed.Add(_ => ends++);
        Assert.Equal(0.2f, player.Clip!.Length);
        Pass(0.5);
        // At half speed the clip of 0.2 seconds takes 0.4, so it has ended once and holds its last
        // value.
        Assert.Equal((1, 50, false), (ends, view.AnchoredPosition.X, player.IsPlaying));
        view.AnchoredPosition = new Vector2(200, 0);
        Pass(0.1);
        // A clip that has ended no longer writes, so the new position stays.
        Assert.Equal(200, view.AnchoredPosition.X);
        // The clip is relative to the element's current position.
        player.Play("shake");
        Assert.Equal(210, view.AnchoredPosition.X);
        Pass(1.7);
        // One cycle takes 0.4 / 0.5 = 0.8 seconds, so 1.7 seconds add two ends to the first one. A
        // loop reports the end of each cycle.
        Assert.Equal(3, ends);
        player.Current!.Loops = false;
        Pass(0.8);
        // The third cycle ends 2.4 seconds after the start, and without looping the player stops
        // there.
        Assert.Equal((4, false), (ends, player.IsPlaying));
        player.Play("shake");
        player.Stop();
        // Stopping takes the clip's offset of 10 away again. Deactivating the element in the
        // middle of a clip does the same below.
        Assert.Equal(200, view.AnchoredPosition.X);
        player.Play();
        Pass(0.2);
        view.ActiveSelf = false;
        Assert.Equal(200, view.AnchoredPosition.X);
        view.ActiveSelf = true;
        // Activation goes back to the clip named in the view, not to the one played last.
        Assert.Equal(("tap", 0), (player.Current!.Name, player.Current.Time));
    }

    /// <summary>
    /// The states of the first layer move the body to a different x each, from 1 to 4, so its
    /// position tells which one is playing. The second layer only turns the body, and its weight
    /// halves the 10 degrees to 5.
    /// </summary>
    const string Bomb = """
        bool Blocked
        int Grade 2
        trigger Hit
        animation idle 1s loop
          body x 0:1
        animation blocked 1s loop
          body x 0:2
        animation hit 0.2s
          body x 0:3
        animation gone
          body x 0:4
        animation shine 1s loop
          body angle 0:10
        animation dark 1s loop
          body angle 0:0
        idle -> blocked when Blocked
        blocked -> idle when not Blocked
        any -> gone when Grade = 0
        idle -> hit when Hit and Grade > 1
        hit -> idle at end
        layer light weight 0.5
          shine -> dark when Blocked over 0.4
        """;

    [Fact]
    public void Parameters_change_the_state_and_triggers_wait_until_they_are_used()
    {
        var view = Show(Bomb, """<box class="Animator" clips="Chest"><box name="body" /></box>""");
        var (animator, body) = (view.Require<Animator>(), view.Find("body")!);
        Assert.Equal(("idle", 1, 5), (animator.GetState(), body.AnchoredPosition.X, body.Angle));
        animator.SetBool("Blocked", true);
        Pass(0.05);
        // No transition out of "blocked" uses this trigger, so it stays set until "idle" is
        // reached.
        animator.SetTrigger("Hit");
        Pass(0.4);
        Assert.Equal(("blocked", 0), (animator.GetState(), body.Angle));
        animator.SetBool("Blocked", false);
        Pass(0.05);
        // One frame passes through two transitions, from "blocked" to "idle" and on to "hit",
        // where the waiting trigger is used.
        Assert.Equal("hit", animator.GetState());
        Pass(0.25);
        Assert.Equal("idle", animator.GetState());
        Pass(0.25);
        // The trigger has been used up, so the animator does not go to "hit" a second time.
        Assert.Equal("idle", animator.GetState());

        animator.SetTrigger("Hit");
        animator.ResetTriggers();
        Pass(0.05);
        Assert.Equal("idle", animator.GetState());
        animator.SetInt("Grade", 0);
        Pass(0.1);
        Assert.Equal((4, animator.GetState(), 0), (body.AnchoredPosition.X, "gone", animator.GetInt("Grade")));
        // Layer 0 holds the states above the "layer" line, so 1 is "light". Without weight it no
        // longer turns the body.
        animator.SetLayerWeight(1, 0);
        animator.Play("hit");
        Pass(0.05);
        // Grade is still 0, so the transition from any state leaves "hit" at once.
        Assert.Equal(("gone", 0), (animator.GetState(), body.Angle));
    }

    [Fact]
    public void Every_activation_begins_with_the_first_state_and_the_first_values()
    {
        var view = Show(Bomb, """<box class="Animator" clips="Chest"><box name="body" /></box>""");
        var animator = view.Require<Animator>();
        animator.SetInt("Grade", 0);
        animator.SetLayerWeight(1, 0);
        Pass(0.5);
        view.ActiveSelf = false;
        Assert.Equal(0, view.Find("body")!.AnchoredPosition.X);
        animator.SetTrigger("Hit");
        view.ActiveSelf = true;
        // Activation restores the parameter to 2 and the layer's weight to 0.5, which gives 5
        // degrees again. The trigger set while the element was inactive is forgotten, as the next
        // frames show.
        Assert.Equal(("idle", 2, 5), (animator.GetState(), animator.GetInt("Grade"), view.Find("body")!.Angle));
        Pass(0.1);
        Assert.Equal("idle", animator.GetState());
    }

    [Fact]
    public void Mistakes_are_reported_with_their_line_and_what_was_expected()
    {
        _scripts.Write("Chest.clips", """
            bool
            int Grade many
            animation idle
              body x 0:1
            idle -> open when Grade
            idle -> idle if Open
            idle => open
            """);
        Assert.Equal(
            [
                "Chest.clips(1): write 'bool Name' and, if it is not to be 0 or false, its first value",
                "Chest.clips(2): write 'int Name' and, if it is not to be 0 or false, its first value",
                "Chest.clips(5): there is no animation 'open'",
                "Chest.clips(5): there is no parameter 'Grade'; there are ",
                "Chest.clips(6): 'if' means nothing here; 'when', 'at end' and 'over 0.2' may follow a transition",
                "Chest.clips(7): 'idle' is none of: animation, motion, bool, int, trigger, layer, nor is it a transition such as 'idle -> hit when Hit'",
            ], _scripts.Mistakes());
    }

    sealed class Bell : Component
    {
        /// <summary>
        /// Clips reach this private field as "shine", without the underscore, and call the private
        /// method Ring, whose default counts when the event has no number.
        /// </summary>
        [Bound] float _shine = 1;
        public float Shine => _shine;
        public int Rings { get; private set; }
        void Ring(int times = 1) => Rings += times;
    }
}
