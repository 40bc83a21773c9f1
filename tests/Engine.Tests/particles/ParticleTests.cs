/*
 * Checks how many particles a system emits, how long they live, where they are drawn and how
 * gradients are read. Systems are added to the engine of a DrawnFrame, and Pass then advances it
 * in fixed steps of 0.05 seconds, so expected counts follow from rate, life and elapsed time.
 * Results come from LiveCount and the state flags, or from the drawn vertices through Places.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.particles;
using engine.scene;
using engine.tweens;
using tests.draw;

namespace tests.particles;

public sealed class ParticleTests : IDisposable
{
    readonly DrawnFrame _frame = new();

    public void Dispose() => _frame.Dispose();

    ParticleSystem Add(ParticleSystem system, Node? parent = null) => new Node("Sparks", parent ?? _frame.Engine.Root).Add(system);

    void Pass(double seconds)
    {
        // Rounding keeps products such as 0.45 * 20 from losing or gaining a step through
        // floating-point error. That call makes 9 steps; anything up to 0.025 seconds makes none.
        for (int i = 0; i < Math.Round(seconds * 20); i++) _frame.Engine.Step(0.05f);
    }

    /// <summary>Returns the centres of the particles, as drawn.</summary>
    List<Vector2> Places()
    {
        var corners = _frame.List.Vertices;
        var places = new List<Vector2>();
        // Each particle is drawn with four vertices, and the first and third are opposite corners,
        // so their mean is the centre.
        for (int i = 0; i < corners.Length; i += 4) places.Add((corners[i].Position + corners[i + 2].Position) / 2);
        return places;
    }

    [Fact]
    public void Bursts_and_a_steady_rate_last_for_the_duration_and_then_live_out()
    {
        var system = Add(new ParticleSystem { Rate = 10, Bursts = [new(0, 5), new(0.5f, 3)], Duration = 1, Life = 2, Delay = 0.5f });
        Pass(0.45);
        // The delay of 0.5 has not passed, yet a system that is waiting already counts as
        // emitting.
        Assert.Equal((0, true), (system.LiveCount, system.IsEmitting));
        Pass(0.1);
        Assert.Equal(5, system.LiveCount);
        Pass(1.05);
        // At 1.6 seconds the duration is over: bursts of 5 and 3 plus 10 a second for one second
        // make 18. The last of them were born by 1.5 and live for 2, so none is left at 3.6.
        Assert.Equal((18, false), (system.LiveCount, system.IsEmitting));
        Pass(2);
        Assert.False(system.IsAlive);
    }

    [Fact]
    public void Stopping_lets_the_particles_of_all_systems_below_live_out_while_clearing_removes_them()
    {
        var outer = Add(new ParticleSystem { Rate = 20, Loops = true, Life = 0.5f });
        var inner = Add(new ParticleSystem { Rate = 20, Loops = true, Life = 1 }, outer.Node);
        Pass(2);
        // A steady system holds rate times life: 20 * 0.5 = 10 and 20 * 1 = 20.
        Assert.Equal((10, 20), (outer.LiveCount, inner.LiveCount));
        outer.Stop();
        Pass(0.6);
        // After 0.6 seconds the outer particles, with a life of 0.5, are gone. The outer system
        // still counts as alive because particles of the inner one remain.
        Assert.Equal((0, true), (outer.LiveCount, outer.IsAlive));
        // Starts the outer system alone, while Clear still reaches the inner one: it loses its
        // particles and stays stopped.
        outer.Play(withBelow: false);
        outer.Clear();
        Assert.Equal((0, true, false), (inner.LiveCount, outer.IsEmitting, inner.IsEmitting));
    }

    [Fact]
    public void Every_activation_restarts()
    {
        var system = Add(new ParticleSystem { Bursts = [new(0, 4)], Life = 10 });
        var silent = Add(new ParticleSystem { Bursts = [new(0, 4)], Life = 10, AutoPlay = false }, system.Node);
        Pass(5);
        system.Node.ActiveSelf = false;
        // With a life of 10 the particles would still be there after 5 seconds, so it is the
        // deactivation that removes them.
        Assert.Equal(0, system.LiveCount);
        system.Node.ActiveSelf = true;
        Pass(0.1);
        // The burst is emitted afresh, while the system below, reactivated along with its parent,
        // stays silent without AutoPlay.
        Assert.Equal((4, 0), (system.LiveCount, silent.LiveCount));
    }

    [Fact]
    public void The_same_seed_gives_the_same_particles_again()
    {
        var system = Add(new ParticleSystem { Seed = 7, Bursts = [new(0, 20)], Speed = new(50, 400), Life = new(0.5f, 2) });
        Pass(0.3);
        var first = Places();
        system.Clear();
        system.Play();
        Pass(0.3);
        // The places are compared exactly, which works because both runs take the same number of
        // equal steps.
        Assert.Equal(first, Places());
        system.Seed = null;
        system.Clear();
        system.Play();
        Pass(0.3);
        Assert.NotEqual(first, Places());
    }

    [Theory]
    [InlineData(false, 500, 500)]
    [InlineData(true, 0, 450)]
    public void Particles_move_with_their_node_or_stay_in_the_world(bool inWorld, float oldest, float newest)
    {
        var system = Add(new ParticleSystem { Rate = 20, Speed = 0, Life = 10, Loops = true, InWorld = inWorld });
        for (int i = 0; i < 10; i++)
        {
            // Ten moves of 50 end at 500, with about one particle born per step. Particles tied to
            // the node all end there, while those in the world stay where they were born.
            system.Node.Position += new Vector2(50, 0);
            Pass(0.05);
        }
        var places = Places();
        // The tolerance of 51 allows for one step of 50, so the test does not depend on whether a
        // particle is born before or after the move.
        Assert.Equal((oldest, newest), (places[0].X, places[^1].X), (a, b) => MathF.Abs(a.Item1 - b.Item1) < 51 && MathF.Abs(a.Item2 - b.Item2) < 51);
    }

    [Fact]
    public void A_prewarmed_system_starts_as_if_it_had_been_running()
    {
        var system = Add(new ParticleSystem { Rate = 20, Loops = true, Life = 3, Prewarm = true });
        // No step has run: the count of 20 * 3 = 60 comes from prewarming alone.
        Assert.Equal(60, system.LiveCount, 2f);
    }

    [Fact]
    public void Time_may_pass_faster_or_without_regard_to_the_games_speed()
    {
        _frame.Engine.Clock.Scale = 0.5f;
        var slow = Add(new ParticleSystem { Rate = 20, Loops = true, Life = 10 });
        var fast = Add(new ParticleSystem { Rate = 20, Loops = true, Life = 10, TimeScale = 3 });
        var real = Add(new ParticleSystem { Rate = 20, Loops = true, Life = 10, Unscaled = true });
        Pass(1);
        // One second at half speed gives 20 * 0.5 = 10; three times that is 30; and unscaled time
        // gives the full 20.
        Assert.Equal((10, 30, 20), (slow.LiveCount, fast.LiveCount, real.LiveCount));
    }

    [Fact]
    public void Running_allocates_nothing()
    {
        // Measured without particles first, so that whatever the engine itself allocates is not
        // blamed on the system.
        long empty = Allocations.Measure(_frame.Engine);
        Add(new ParticleSystem
        {
            Rate = 500, Loops = true, Life = new(0.5f, 1), Trail = 0.2f, Shape = EmissionShape.Edge, InWorld = true,
            SizeOverLife = Curve.Linear, ColorOverLife = new Gradient(new Gradient.Key(0, Color.White), new Gradient.Key(1, Color.Clear)),
        });
        Assert.Equal(empty, Allocations.Measure(_frame.Engine));
    }

    /// <summary>
    /// A comma blends neighbouring colours, a bar switches at once. With three colours the switches
    /// lie at thirds, so 0.3 is still pure red and 0.7 already pure blue. A number before a colour
    /// sets its place.
    /// </summary>
    [Theory]
    [InlineData("#f00, #00f", 0.5f, 0.5f, 0.5f)]
    [InlineData("#f00 | #0f0 | #00f", 0.3f, 1, 0)]
    [InlineData("#f00 | #0f0 | #00f", 0.7f, 0, 1)]
    [InlineData("#f00, 0.2: #00f, #f00", 0.2f, 0, 1)]
    public void Gradients_blend_or_begin_abruptly(string text, float place, float red, float blue)
    {
        var color = Gradient.Parse(text, static name => Color.Parse(name.Trim())).At(place);
        Assert.Equal((red, blue), (color.R, color.B), (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 0.01f);
    }
}
