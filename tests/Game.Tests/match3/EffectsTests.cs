/*
 * Runs effects on real boards and checks when they appear, where they move and that they end. The
 * tests open a Board from a text level, advance it frame by frame and look at the nodes below
 * board.Effects. Some effects are caused by swapping two special pieces, others are started
 * directly through the effects layer. A finished effect may stay as a node that is switched off,
 * so ActiveSelf and ActiveCount tell whether it runs, not the presence of the node.
 */
using System.Numerics;
using match3.model;
using match3.view.effects;
using static match3.model.GameFieldChipData;

namespace tests.match3;

public sealed class EffectsTests
{
    /// <summary>
    /// The star stands at column 2 of row 2, the place that the tests pass to IndexedXYtoIndex. Its
    /// right neighbour is the other special piece, so swapping the two starts a merge without
    /// needing a match.
    /// </summary>
    const string Pair = """
          g r v y g r v
          r v y g r v y
          v y * - v y g
          y g r v y g r
          g r v y g r v
        """;

    /// <summary>Returns the time of the rules at which each effect is first visible.</summary>
    static Dictionary<string, double> Watch(Board board, float seconds, Action<int>? beforeFrame = null)
    {
        var seen = new Dictionary<string, double>();
        for (int frame = 0; board.Core.ActualTime < seconds; frame++)
        {
            beforeFrame?.Invoke(frame);
            board.Step();
            // The name is the key and TryAdd keeps the first time, so many bursts of one kind
            // yield the moment of the earliest.
            foreach (var effect in board.Effects.Node.Children)
                if (effect.ActiveSelf) seen.TryAdd(effect.Name, board.Core.ActualTime);
        }
        return seen;
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(1, true)]
    public void Effects_follow_the_clock_of_the_rules_at_any_speed_and_after_a_pause(float speed, bool isPaused)
    {
        GameFieldConfig.TimeScale = speed;
        try
        {
            using var board = new Board(Pair);
            int bomb = board.Core.IndexedXYtoIndex(2, 2);
            Assert.True(board.Core.TrySwap(bomb, bomb + 1));
            var seen = Watch(board, 3, frame =>
            {
                // At normal speed frame 20 is about 0.33 s in, between the merge and the blast.
                // Effects that ran on through the hundred paused frames would show the blast too
                // early on the clock of the rules.
                if (isPaused && frame == 20)
                    for (int i = 0; i < 100; i++) board.Engine.StepPaused();
            });
            // The rules hit the first cells 0.79 s after the merge.
            double merged = seen["MeltingPair"], blast = seen["BigCrossBlast"];
            // A frame moves the clock of the rules by speed / 60 s, so the tolerances grow with
            // the speed. At speed 2 the blast may come 0.79 to 0.88 s after the merge, and the
            // first burst from 0.06 s before the blast to 0.1 s after it.
            Assert.InRange(merged, 0, 0.05 * speed);
            Assert.InRange(blast - merged, 0.79, 0.84 + 0.02 * speed);
            Assert.InRange(seen["PieceBurst"] - blast, -0.03 * speed, 0.05 * speed);
        }
        finally
        {
            // The scale is static and would change the speed of later tests if it stayed.
            GameFieldConfig.TimeScale = 1;
        }
    }

    [Fact]
    public void Leaving_a_level_in_the_middle_of_an_effect_removes_the_effect()
    {
        using var board = new Board(Pair);
        // Leaves after 1, 12, 23 and so on up to 78 frames. The last is 1.3 s, so the board is
        // closed both before and after the blast, which comes about 0.8 s after the merge. The
        // same board is opened again each time, so leftovers would show up in the new level.
        for (int frames = 1; frames < 80; frames += 11)
        {
            int bomb = board.Core.IndexedXYtoIndex(2, 2);
            board.Core.TrySwap(bomb, bomb + 1);
            for (int i = 0; i < frames; i++) board.Step();
            board.Close(isRestart: true);
            board.Engine.Step();
            Assert.DoesNotContain(board.Effects.Node.Children, static effect => effect.ActiveSelf && effect.Name != "flights");
            board.Open(Pair, isRestart: true);
            Assert.Equal(0, board.Effects.ActiveCount);
        }
    }

    [Fact]
    public void Every_effect_that_a_level_can_use_has_a_view_and_a_duration()
    {
        // Nothing in the game uses these.
        VFX_TYPE[] unused =
        [
            VFX_TYPE.TRAIL_MT_SF, VFX_TYPE.FLY_MINI, VFX_TYPE.RESHUFFLE_DROPS, VFX_TYPE.StoneCrack_1, VFX_TYPE.StoneCrack_2, VFX_TYPE.StoneCrack_3,
        ];
        using var board = new Board(Pair);
        // Built to hold each cell type and each piece type at once, and used just for collecting
        // effects. The extra cells add colour from bit 13 and glass from bit 10 to see the effects
        // that depend on them.
        var level = new LevelData
        {
            cells = [.. Enum.GetValues<GameFieldCellData.TYPE>().Select(static type => (uint)type), 2 | 1 << 13, 1 | 1 << 10, 1 | 1 << 10 | 1 << 12],
        };
        level.chips = [.. Enum.GetValues<TYPE>().Select(static type => (uint)type << 5 | 1 << 12 | 1 << 23 | 1 << 27)];
        var effects = board.Field.Parent!;
        // A separate layer is set up for the made-up level, because the board's own was opened for
        // Pair.
        var layer = RunningGame.System.ResourceManager.InstantiatePrefabByName<VFXController>("VFXController", model.config.ResourceGroup.gamefield, effects)!;
        layer.Init(level, isGold: true);
        foreach (var type in LevelEffects.Collect(level).Except(unused))
        {
            Assert.True(layer.GetFromPool(type, autoActivate: true) != null, $"{type} has no view");
            // Borrowed effects and the two named types are excused from having a duration. Any
            // other type with a duration of zero fails here.
            Assert.True(layer.GetDuration(type) > 0 || EffectKinds.IsBorrowed(type) || type is VFX_TYPE.SF_FRAME or VFX_TYPE.CHEST_IDLE, $"{type} has no end");
        }
    }

    [Fact]
    public void A_rocket_keeps_flying_between_updates_from_the_rules()
    {
        using var board = new Board(Pair);
        // The rocket starts at x 100 with a speed of 600 a second. Six frames, or 0.1 s, later it
        // must be at 100 + 60 = 160 without any word from the rules.
        board.Effects.Rockets.AddPropeller(1, SPEC_LOGIC.NONE, 0, new Vector2(100, 0), new Vector2(600, 0), 1);
        var rocket = board.Effects.Node.Children.Single(static effect => effect.Name == "FlyingRocket" && effect.ActiveSelf);
        Fly(0.1);
        Assert.Equal(new Vector2(160, 0), Round(rocket.LocalPosition));
        // The update replaces both place and velocity: from y 20 at 300 a second, 0.1 s leads to y
        // 50, while x stays at 160.
        board.Effects.Rockets.MovePropeller(1, 0.1f, new Vector2(160, 20), new Vector2(160, 400), new Vector2(0, 300), 0.5f, 0);
        Fly(0.1);
        Assert.Equal(new Vector2(160, 50), Round(rocket.LocalPosition));
        // After the next flight 18 frames, or 0.3 s, have passed in all, which is beyond the 0.25
        // given here.
        board.Effects.Rockets.RemovePropeller(1, 0.25f);
        Fly(0.1);
        Assert.False(rocket.ActiveSelf);
        Assert.Equal(0, board.Effects.ActiveCount);

        void Fly(double seconds)
        {
            for (int i = 0; i < seconds * 60; i++) board.Step();
        }

        static Vector2 Round(Vector2 place) => new(MathF.Round(place.X), MathF.Round(place.Y));
    }

    [Fact]
    public void Nothing_flies_to_a_goal_that_is_not_shown()
    {
        using var board = new Board(Pair);
        board.Effects.Run(board.Effects.Goals.ShowGoalEffect(default, GoalData.GOAL_TYPE.TOWEL, 0, 0, 1, 1, 1));
        board.Effects.Run(board.Effects.Goals.ShowCoinEffect(default, 0, 1));
        board.Step();
        Assert.Equal(0, board.Effects.ActiveCount);
    }

    [Fact]
    public void A_popcorn_resets_its_picture_for_the_next_flight()
    {
        using var board = new Board(Pair);
        board.Effects.Run(board.Effects.Flights.ShowPopcornSeedFlyEffect(default, new Vector3(300, 0, 0), 0, 0.5f));
        board.StepFor(0.25f);
        var icon = board.Effects.Node.AllBelow<GoalIconController>().Single(static icon => icon.Node.ActiveSelf);
        // Half of the 0.5 s flight is over, so the picture must be clearly turned; otherwise the
        // check for a reset angle below would prove nothing.
        Assert.InRange(MathF.Abs(icon.TransformToRotate.Angle), 100, 260);
        board.StepFor(0.5f);
        Assert.False(icon.Node.ActiveSelf);
        // An icon used again must start upright, with its shadow back below the node that turns
        // and without an offset.
        Assert.Equal((0, icon.TransformToRotate, Vector2.Zero), (icon.TransformToRotate.Angle, icon.Shadow.Node.Parent, icon.Shadow.Node.LocalPosition));
    }

    [Fact]
    public void A_path_leads_through_its_points()
    {
        var path = new CubicBezierPath(new Vector2(0, 0), new Vector2(100, 200), new Vector2(400, 0));
        // Positions outside 0 to 1 are held at the ends. At 0.5 the path gives the middle point
        // itself, which is thus a point on the curve and not merely one that pulls at it.
        Assert.Equal([new Vector2(0, 0), new Vector2(100, 200), new Vector2(400, 0)], [path.GetPointNorm(-1), path.GetPointNorm(0.5f), path.GetPointNorm(2)]);
        Assert.Equal(new Vector2(50, 0), new CubicBezierPath(new Vector2(0, 0), new Vector2(50, 0), new Vector2(100, 0)).GetPointNorm(0.5f));
    }
}
