/*
 * Checks boards larger than the window and the debug texts drawn over a board. Each test opens a
 * PlayedLevel from level text and reads the running game through static members such as
 * PlayedLevel.Screen, so a level must be open before anything is measured. The first test measures
 * where the board fades, the second compares hidden pieces before and after play, and the third
 * turns each debug switch on and off in turn.
 */
using System.Globalization;
using core;
using engine.text;
using match3.control;
using tests.level;

namespace tests.match3;

/// <summary>Boards that are only partly visible, and the testers' debug drawing.</summary>
public sealed class LargeBoardTests
{
    /// <summary>
    /// Writes a level of any size in which each cell is a dot. The goal of 900 is far above the 154
    /// cells of the largest board used here, so that play can go on.
    /// </summary>
    static string Level(int width, int height) =>
        $"moves 20\ncolors grv\ngoals g 900\nboard\n{string.Concat(Enumerable.Repeat($" {string.Concat(Enumerable.Repeat(" .", width))}\n", height))}";

    /// <summary>Distance between the playable area and the edges of the window, in world units: left, right, below, above.</summary>
    [Theory]
    [InlineData(9, 9, "14.4 14.4 14.4 14.4, 14.7 14.7 14.7 14.7")]
    [InlineData(14, 9, "14.4 -28.8 14.4 14.4, 14.7 0 14.7 14.7")]
    [InlineData(9, 11, "14.4 14.4 -28.8 14.4, 14.7 14.7 0 14.7")]
    public void A_board_fades_at_the_edges_beyond_which_it_continues(int width, int height, string margins)
    {
        using var level = new PlayedLevel(Level(width, height));
        var camera = RunningGame.System.CameraManager.MainCamera;
        var played = GameFieldComponentController.GetGameWorldRect();
        Assert.Equal(margins, $"{Measure(isInner: true)}, {Measure(isInner: false)}");

        string Measure(bool isInner)
        {
            // A positive margin means that the window reaches beyond the playable area, a negative
            // one that it ends inside. With 14 columns the right side gives -28.8 for the inner
            // window and 0 for the outer, so the fade covers the last 28.8 units of the playable
            // area.
            var window = GameFieldComponentController.GameFieldViewportFading(camera, isInner);
            var (low, high) = (camera.ViewportToWorld(window.Min), camera.ViewportToWorld(window.Max));
            float[] margins = [played.Left - low.X, high.X - played.Right, played.Bottom - low.Y, high.Y - played.Top];
            return string.Join(' ', margins.Select(static margin => decimal.Round((decimal)margin, 1).ToString("0.#", CultureInfo.InvariantCulture)));
        }
    }

    [Fact]
    public void Only_the_visible_part_is_played()
    {
        using var level = new PlayedLevel(Level(14, 11));
        var core = PlayedLevel.Screen!.LogicController.LogicCore;
        // Of 14 by 11 cells, 12 columns and 9 rows are visible, which leaves 154 - 108 = 46 hidden
        // ones. Their pieces are remembered before play begins.
        var hidden = Enumerable.Range(0, core.FieldArea).Where(i => i % 14 >= 12 || i / 14 >= 9).ToDictionary(static i => i, i => core.Chips[i]);
        level.Play();
        level.StepUntil(() => core.MovesCount < 10 && core.FieldIsStatic());
        // Compares identity, not value, so a hidden piece replaced by an equal one would fail too.
        // The wait above ends on a field at rest, after more than ten of the 20 moves.
        Assert.All(hidden, piece => Assert.Same(piece.Value, core.Chips[piece.Key]));
    }

    [Fact]
    public void Each_debug_switch_shows_its_own_texts_on_the_board()
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        level.Play();
        Assert.Empty(Read());
        var seen = new Dictionary<string, HashSet<string>>();
        foreach (var (name, set) in new (string, Action<bool>)[]
        {
            ("states", static on => TestSwitches.Current.DrawStateMachine = on),
            ("falls", static on => TestSwitches.Current.DrawFall = on),
            ("values", static on =>
            {
                TestSwitches.Current.DrawFieldValue = on;
                // The first cells get the values 0 and 7, but just "7" is expected to be read, so
                // a zero must not be drawn.
                PlayedLevel.Screen!.LogicController.ShowCellValues([0, 7]);
            }),
            ("generators", static on => TestSwitches.Current.DrawRuntimeData = on),
        })
        {
            set(true);
            try
            {
                seen[name] = [];
                for (int i = 0; i < 600; i++)
                {
                    level.Step();
                    // Texts come and go during play, so those of all 600 frames are gathered into
                    // one set.
                    seen[name].UnionWith(Read());
                }
            }
            finally
            {
                set(false);
            }
            // The switch is off again by now, and a single frame must be enough to remove its
            // texts. Otherwise they would mix with those of the next switch.
            level.Step();
            Assert.Empty(Read());
        }
        Assert.Contains(seen["states"], static text => text.StartsWith("FA", StringComparison.Ordinal));
        Assert.Contains("2", seen["falls"]);
        Assert.Equal(["7"], seen["values"]);
        Assert.Contains(seen["generators"], static text => text.EndsWith("RUNTIME\nOFF", StringComparison.Ordinal));
    }

    static IEnumerable<string> Read() =>
        PlayedLevel.Screen!.Node.GetBelow<GameFieldDebugOverlay>()!.Node.AllBelow<Label>().Select(static label => label.Text);
}
