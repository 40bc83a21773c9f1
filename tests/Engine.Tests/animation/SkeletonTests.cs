/*
 * Checks characters made of bones, slots and skins: how their animations queue, fade, layer and
 * share movements, and how they fit into their elements. Most tests write a skeleton with Show,
 * change the view's State or Skin, let time run with Pass, and measure points of bones or the
 * vertices drawn in the frame. Expected numbers follow from the keys in the text and the seconds
 * passed since the start, so a changed Pass shifts the checks after it. The diary collects events
 * and is emptied by each Take.
 */
using System.Numerics;
using engine.animation;
using engine.scene;
using engine.skeletons;
using tests.draw;

namespace tests.animation;

public sealed class SkeletonTests : IDisposable
{
    readonly DrawnFrame _frame = new();
    readonly WrittenScripts _scripts = new();
    readonly Diary _diary = new();

    public void Dispose() => _frame.Dispose();

    /// <summary>
    /// Writes the skeleton and a view around it; the attributes go into the skeleton element as
    /// they are. Files that the skeleton uses have to be written before the call, because the check
    /// for mistakes runs here.
    /// </summary>
    SkeletonView Show(string text, string attributes = "")
    {
        _scripts.Write("Bird.skeleton", text);
        _scripts.Write("View.xml", $"""<box><skeleton name="bird" data="Bird" {attributes} /></box>""");
        Assert.Empty(_scripts.Mistakes());
        return _scripts.Show("View").Find("bird")!.Require<SkeletonView>();
    }

    void Pass(double seconds)
    {
        for (int i = 0; i < Math.Round(seconds * 20); i++) _frame.Engine.Step(0.05f);
    }

    /// <summary>
    /// Without a mix time the animations switch at once, so the tests that use this text can check
    /// exact values. "idle" has its event at 0, which shows the start of each cycle.
    /// </summary>
    const string Bird = """
        size 100x200
        mix 0
        bones
          body 0,50
            head 0,100
        animation in 1s
          head x 0:0 linear 1:10
          event land at 0.5
        animation idle 0.4s
          head angle 0:0
          event flap at 0
        animation out 1s
        """;

    /// <summary>
    /// The distance from body to head leaves out where the element stands. It is 0 at rest, because
    /// the head lies straight above the body.
    /// </summary>
    float HeadX(SkeletonView bird) => bird.FindPoint("head")!.Value.Translation.X - bird.FindPoint("body")!.Value.Translation.X;

    [Fact]
    public void A_queued_animation_follows_the_previous_one_or_starts_a_given_time_after_it()
    {
        var bird = Show(Bird);
        bird.State.Completed.Add(entry => _diary.Add($"{entry.Name} done"));
        bird.State.Happened.Add(happening => _diary.Add(happening.Name));
        // On an empty track the delay counts from now, so nothing plays after 0.15 seconds.
        bird.State.Add(0, "in", loops: false, delay: 0.2f);
        bird.State.Add(0, "idle", loops: true);
        Pass(0.15);
        Assert.Null(bird.State[0].Current);
        Pass(0.95);
        // "in" began at 0.2, so after 1.1 seconds it is 0.9 seconds old and the head has moved by
        // 9.
        Assert.Equal(("land", "in", 9f), (_diary.Take(), bird.Animation, MathF.Round(HeadX(bird))));
        Pass(0.6);
        // At 1.7 seconds "in" has ended at 1.2, and "idle" has finished one cycle at 1.6 and begun
        // another.
        Assert.Equal("in done, flap, idle done, flap", _diary.Take());
        // A looping animation first finishes its cycle.
        bird.State.Add(0, "out", loops: false);
        Pass(0.4);
        Assert.Equal(("idle done", "out"), (_diary.Take(), bird.Animation));
        // "out" lasts a second, so without the delay "in" would still be waiting at the check
        // below.
        bird.State.Add(0, "in", loops: false, delay: 0.5f);
        Pass(0.5);
        Assert.Equal("in", bird.Animation);
    }

    [Fact]
    public void A_listener_can_start_the_next_animation_and_an_unknown_one_ends_at_once()
    {
        var bird = Show(Bird);
        var entry = bird.State.Set(0, "in", loops: false);
        // The listener sets the next animation while the event is being raised, so the state must
        // allow changes from inside its own events.
        entry.Completed.Add(Idle);
        Pass(1.1);
        Assert.Equal("idle", bird.Animation);
        // The skeleton has no animation "wave". Its entry completes without playing, so whoever
        // waits for the end still goes on.
        bird.State.Set(0, "wave", loops: false).Completed.Add(Idle);
        Pass(0.1);
        Assert.Equal("idle", bird.Animation);

        entry = bird.State.Set(0, "in", loops: false);
        entry.Completed.Add(Idle);
        entry.Completed.Remove(Idle);
        Pass(2);
        // Without a listener the ended animation stays current and holds its last pose.
        Assert.Equal(("in", true, 10f), (bird.Animation, entry.IsComplete, HeadX(bird)));
        void Idle(TrackEntry _) => bird.State.Set(0, "idle", loops: true);
    }

    [Fact]
    public void Speeds_work_for_one_animation_and_for_the_whole_character()
    {
        var bird = Show(Bird);
        var entry = bird.State.Set(0, "in", loops: false);
        entry.TimeScale = 0.5f;
        Pass(1);
        // One second at half speed reaches the middle of the movement, 10 * 0.5 = 5.
        Assert.Equal(5, HeadX(bird), 0.01f);
        bird.State.TimeScale = 0;
        Pass(1);
        Assert.Equal(5, HeadX(bird), 0.01f);
        bird.State.TimeScale = 2;
        // The two speeds multiply, 0.5 * 2 = 1, so the remaining 0.1 seconds take just as long to
        // play.
        entry.Time = entry.Length - 0.1f;
        Pass(0.1);
        Assert.True(entry.IsComplete);
        bird.Animation = "";
        Pass(0.1);
        Assert.Equal(0, HeadX(bird));
    }

    [Fact]
    public void Animations_fade_from_the_previous_state_and_tracks_are_layered()
    {
        var bird = Show("""
            mix 0.4
            bones
              body
                head 0,100
            animation left 1s
              head x 0:-10
            animation right 1s
              head x 0:10
            animation nod 1s
              head angle 0:20
            """, """animation="left" """);
        Pass(0.1);
        Assert.Equal(-10, HeadX(bird));
        bird.State.Set(0, "right", loops: true);
        Pass(0.2);
        // Half of the mix time has passed, so -10 and 10 weigh the same and give 0.
        Assert.Equal(0, HeadX(bird), 0.01f);
        Pass(0.3);
        // Clearing the track does not drop the pose: the next animation still fades from 10, which
        // gives 0 again after 0.2 seconds.
        bird.State.Clear();
        bird.State.Set(0, "left", loops: true);
        Pass(0.2);
        Assert.Equal(0, HeadX(bird), 0.01f);
        // This starts in the middle of the previous fade. After the full mix time nothing of the
        // older animations is left.
        bird.State.Set(0, "right", loops: true);
        // The second track turns the head by half of 20 degrees and leaves the x of the first
        // track alone.
        bird.State.Set(1, "nod", loops: true).Alpha = 0.5f;
        Pass(0.4);
        Assert.Equal(10, HeadX(bird), 0.01f);
        Assert.Equal(10, Angle(), 0.01f);
        // The time given here replaces the mix time: after 0.1 of 0.2 seconds, half of the 10
        // degrees are left.
        bird.State[1].Clear(0.2f);
        Pass(0.1);
        Assert.Equal(5, Angle(), 0.01f);
        Pass(0.2);
        Assert.Equal(0, Angle(), 0.01f);

        // For a rotation without scaling, M12 is the sine of the angle. This works up to 90
        // degrees.
        float Angle() => float.RadiansToDegrees(MathF.Asin(bird.FindPoint("head")!.Value.M12));
    }

    [Fact]
    public void Animations_can_share_movements()
    {
        // The skeleton below has no bone "tail", yet Show finds no mistake: a shared motion may
        // name bones that a character lacks.
        _scripts.Write("common.skeleton", """
            motion blink 0.2s
              eye picture 0:shut
            motion breathe 1.1s
              chest scale wave 1 1.5 every 1.1
              tail angle 0:90
            motion upright
              chest y 0:5
            """);
        var bird = Show("""
            use common
            bones
              chest
              eye 10,0
            slots
              eye
                open eye
                shut eye-shut
            animation idle 2s
              with breathe
              with upright
              with blink at 0.5
            animation talk
              with idle
              eye y 0:0 linear 1:5
            """, """animation="idle" """);
        // "idle" has the length it was given. "talk" has none, so its own last key at 1 decides,
        // although it includes the 2 seconds of "idle".
        Assert.Equal([2, 1], bird.Data!.Animations.Clips.Select(static clip => clip.Length));
        var widths = new List<float>();
        for (int i = 0; i < 4; i++)
        {
            Pass(0.2);
            // Vertices 0 and 2 are opposite corners of the eye's picture, so their distance tells
            // which picture is shown.
            widths.Add(_frame.List.Vertices[2].Position.X - _frame.List.Vertices[0].Position.X);
        }
        // The samples are taken at 0.2, 0.4, 0.6 and 0.8 seconds. The blink lasts from 0.5 to 0.7,
        // so just the third one finds the shut eye.
        Assert.Equal([3, 3, 8, 3], widths);
        // Two breaths fit into the two seconds, so the end of the animation matches its start.
        Pass(0.7);
        // Each breath is shortened from 1.1 seconds to 1, so 1.5 seconds is the middle of the
        // second one, where the chest is widest.
        Assert.Equal(1.5f, bird.FindPoint("chest")!.Value.M11, 0.01f);
        Pass(0.5);
        Assert.Equal(1, bird.FindPoint("chest")!.Value.M11, 0.01f);
        // The chest is raised by 5 and the eye stays at height 0, so the difference holds wherever
        // the character stands.
        Assert.Equal(5, bird.FindPoint("chest")!.Value.Translation.Y - bird.FindPoint("eye")!.Value.Translation.Y, 0.01f);
    }

    [Fact]
    public void Skins_can_be_combined()
    {
        var bird = Show("""
            bones
              body
            slots
              body bird
              hat on body
            skin straw
              hat hat-straw size 40x40
            skin red
              body bird-red
            """);
        Pass(0.1);
        // A picture has four vertices. The hat has no picture until a skin gives it one, so just
        // the body is drawn.
        Assert.Equal(4, _frame.List.Vertices.Length);
        var worn = new Skin("worn");
        // The skin is put on while still empty and filled afterwards, so later changes to it have
        // to reach the character.
        bird.Skin = worn;
        worn.Add(bird.Data!.FindSkin("red")!);
        worn.Add(bird.Data.FindSkin("straw")!);
        Pass(0.1);
        // Vertices 4 to 7 belong to the hat, whose height of 40 comes from the size in the skin.
        Assert.Equal((8, 40f), (_frame.List.Vertices.Length, _frame.List.Vertices[6].Position.Y - _frame.List.Vertices[4].Position.Y));
        worn.Remove(bird.Data.FindSkin("straw")!);
        // An unknown name leaves the current skin on. The four vertices are those of the body,
        // since the hat was just taken off.
        bird.SetSkin("unknown");
        Pass(0.1);
        Assert.Equal((4, worn), (_frame.List.Vertices.Length, bird.Skin));
    }

    [Fact]
    public void A_character_fits_into_its_element_and_moves_elements_that_are_pinned_to_it()
    {
        var bird = Show(Bird, """size="300x100" pos="20,0" animation="in" loops="false" """);
        var parcel = new Node("Parcel", _frame.Engine.Root);
        _scripts.Write("Pinned.xml",
            """<box><skeleton name="bird" data="Bird" scale="2" /><box class="SkeletonPin" skeleton="bird" point="head" turns="true" name="bubble" /></box>""");
        var bubble = _scripts.Show("Pinned").Find("bubble")!;
        Pass(1.5);
        // Half its size, aligned with the lower edge.
        Assert.Equal(new Vector2(25, 25), bird.FindPoint("head")!.Value.Translation);
        // The head is 50 above the middle of the 200 high character, which the scale of 2 turns
        // into 100. The pinned element takes over the scale too.
        Assert.Equal((new Vector2(0, 100), new Vector2(2)), (bubble.Position, bubble.Scale));
        Assert.True(parcel.Exists);
    }

    [Fact]
    public void Playing_allocates_nothing()
    {
        // Has to be measured before anything is shown, so that the comparison below leaves just
        // what the character and the animator add.
        long empty = Allocations.Measure(_frame.Engine);
        Show(Bird, """animation="idle" """);
        _scripts.Write("Chest.clips", """
            trigger Open
            animation idle 1s loop
              lid angle wave 0 10 every 1
              lid alpha wave 0 1 every 1
            animation open
            idle -> open when Open
            """);
        _scripts.Write("Chest.xml", """<box class="Animator" clips="Chest"><image name="lid" size="10" /></box>""");
        _scripts.Show("Chest");
        Assert.Equal(empty, Allocations.Measure(_frame.Engine));
    }

    [Fact]
    public void Mistakes_are_reported_with_their_line_and_what_was_expected()
    {
        _scripts.Write("Bird.skeleton", """
            bones
              body 0,x
            slots
              body missing
              tail on tial bird
            skin blue
              hat hat-blue
            animation idle 3
              with breath
              head angle 0:0
              body turn 0:0
              body angle 0:0 fast 1:0
              body angle 0:0 1:up
              body pos wave 1 2
              body angle
              tail picture 0:none 1:fan
            colour red
            """);
        Assert.Equal(
            [
                "Bird.skeleton(2): '0,x' is not a position such as 10,20",
                "Bird.skeleton(4): there is no picture 'missing'",
                "Bird.skeleton(5): there is no bone 'tial'; there are body",
                "Bird.skeleton(7): there is no slot 'hat'; there are body, tail",
                "Bird.skeleton(8): '3' means nothing here; a length such as 1.5s and 'loop' may follow the name",
                "Bird.skeleton(9): there is no animation 'breath' above this one",
                "Bird.skeleton(12): 'fast' is neither a key such as 0.5:12 nor an ease such as linear, out-back or hold",
                "Bird.skeleton(13): the values are partly numbers and partly names",
                "Bird.skeleton(14): write a wave as 'tail angle wave -3 3 every 1.5', followed by 'after 0.2' if it should lag",
                "Bird.skeleton(15): write what is moved, how, and its keys, such as 'head angle 0:0 0.5:12 1:0'",
                "Bird.skeleton(17): 'colour red' is none of: size, mix, use, bones, slots, skin, motion, animation",
                "Bird.skeleton(10): there is no bone 'head'",
                "Bird.skeleton(11): 'turn' cannot be animated; a bone has pos, x, y, angle and scale, a slot has picture, color, alpha and order",
                "Bird.skeleton(16): 'tail' has no picture 'fan'; 'none' hides it",
            ], _scripts.Mistakes());
    }
}
