/*
 * Checks scripts, which play timed lines of input against an engine without a user. Both tests
 * that run a script step it before the engine, so what it reports is handled in the frame that
 * follows. One of them gives the lines up front, the other feeds them singly through Continue, and
 * the last test checks lines that cannot be read. Expected positions assume a screen of 1920x1080
 * with the world's origin at its centre.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.input;
using engine.scene;
using engine.ui;
using engine.ui.controls;

namespace tests;

public class ScriptTests
{
    [Fact]
    public void Runs_each_line_at_its_time()
    {
        using var engine = new Engine();
        new Node("Camera", engine.Root).Add<Camera>();
        new Node("button", engine.Root) { LocalPosition = new Vector2(100, -40), Size = new Vector2(50) };
        var script = new Script(engine, """
            # comments and empty lines are skipped

            0.1 tap 960 100
            20f tap button
            0.5 drag 0 0 600 300 0.1
            0.7 text Hello there
            1 shot end.png
            61f quit
            """.Split('\n'));

        var happened = new List<string>();
        string? shot = null;
        while (!engine.Application.HasQuit && engine.Clock.Frame < 100)
        {
            script.Step();
            shot ??= script.Shot;
            engine.Step();
            foreach (var input in engine.Input.Events)
                if (input.Kind != InputKind.Move)
                    happened.Add(FormattableString.Invariant($"{engine.Clock.Frame} {input.Kind} {input.Position.X},{input.Position.Y} {input.Text}"));
        }
        // An action due after n frames shows up in frame n + 1: 0.1 seconds are 6 frames, so the
        // tap goes down in frame 7. Script positions count y downwards and events upwards, so 100
        // becomes 1080 - 100 = 980. The button lies at 960 + 100 and 540 - 40.
        Assert.Equal([
            "7 Down 960,980 ", "11 Up 960,980 ",
            "21 Down 1060,500 ", "25 Up 1060,500 ",
            "31 Down 0,1080 ", "38 Up 600,780 ",
            "43 Text 0,0 Hello there",
        ], happened);
        Assert.Equal("end.png", shot);
        Assert.Equal(62, engine.Clock.Frame);
    }

    [Fact]
    public void Continues_line_by_line_and_lists_the_visible_elements()
    {
        using var engine = new Engine();
        new Node("Camera", engine.Root).Add<Camera>();
        var window = new Node("window", engine.Root) { Size = new Vector2(400) };
        var button = new Node("button", window) { Size = new Vector2(50), LocalPosition = new Vector2(100, 0) }.Add<Button>();
        int taps = 0;
        button.Clicked.Add(() => taps++);
        string told = "";
        var script = new Script(engine, []) { Told = text => told = text };
        long Do(string line)
        {
            long before = engine.Clock.Frame;
            script.Continue(line);
            while (!script.IsDone)
            {
                script.Step();
                engine.Step();
            }
            return engine.Clock.Frame - before;
        }

        // 30 frames of waiting, and one in which the line itself runs.
        Assert.Equal(31, Do("0.5 wait"));
        Do("see window");
        Assert.Equal("* 1060 540 window/button \"\"", told.Trim());
        Do("tap window/button");
        Assert.Equal(1, taps);
        // The cover lies over the button, so the listing drops the star that marked it before.
        var cover = new Node("cover", engine.Root) { Size = new Vector2(900) }.Add<Button>();
        Do("1f see window");
        Assert.StartsWith("  1060 540", told);
        cover.Node.ActiveSelf = false;
        button.Interactable = false;
        Do("1f see");
        Assert.Contains("window/button (off)", told);
        var code = new Node("code", window).Add<Note>();
        Do("1f see");
        Assert.Contains(code.Text, told);
        // This component on the same node keeps the label's text out of the listing.
        code.Node.Add<SecretText>();
        Do("1f see");
        Assert.DoesNotContain(code.Text, told);
        Assert.Throws<FormatException>(() => script.Continue("jump"));
    }

    [Theory]
    [InlineData("soon tap 1 2")]
    [InlineData("1 jump 1 2")]
    [InlineData("1")]
    [InlineData("1 tap one two")]
    [InlineData("1 key Unknown")]
    public void Reports_lines_that_it_cannot_read(string line)
    {
        using var engine = new Engine();
        // The valid first line shows that lines are counted from 1. The constructor already reads
        // them, so no step is needed to find the mistake.
        var failure = Assert.Throws<FormatException>(() => new Script(engine, ["0 quit", line]));
        Assert.Contains("Line 2", failure.Message);
        Assert.Contains(line, failure.Message);
    }

    sealed class Note : Component, ILabel
    {
        public string Text { get; set; } = "1234";
    }
}
