using System.Globalization;
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tasks;

namespace engine.input;

/// <summary>
/// Scripted play. Every line has a time and a command. Times are in seconds from the start, or in frames with an f after the number; a command
/// without a time runs at once. Positions are x and y in the game's picture, 1920 x 1080 in a usual window, from its top left corner, or the name of
/// an element, which stands for its centre. If several elements share a name, write that of a parent before it: window/closeButton.
/// <code>
/// 1.5 tap 960 540        2 tap playButton       3 press 100 200      3.5 release
/// 4 drag 100 200 300 200 0.5                    5 key Enter          200f text Hello
/// 6 shot board.png       6 do stars 20          7 see shopWindow
/// 8 wait                 9 quit
/// </code>
/// "do" runs a testers' command. "see" lists everything that can be tapped and all texts, on the whole screen or in one element. "wait" does nothing,
/// but keeps the script running until then.
/// The times below a line such as <c>when movesCounter</c> count from the moment when that element appears. If it does not appear within a minute,
/// the game ends with a failure.
/// </summary>
public sealed class Script
{
    const int TapFrames = 4;

    /// <summary>Frames to wait for an element before the script fails.</summary>
    const int Patience = 60 * 60;

    readonly Engine _engine;
    readonly ScreenReader _reader;
    readonly List<Act> _acts = [new Act(null)];
    Vector2 _pointer;
    long _start;
    int _line, _count, _act, _waited;

    /// <exception cref="FormatException">Names the line that cannot be read.</exception>
    public Script(Engine engine, IEnumerable<string> lines)
    {
        _engine = engine;
        _reader = new ScreenReader(engine);
        _start = engine.Clock.Frame;
        foreach (string line in lines) Read(line);
    }

    /// <summary>Whether nothing is left to do or to wait for.</summary>
    public bool IsDone => _act == _acts.Count - 1 && _acts[_act].Steps.Count == 0;

    /// <summary>Receives the output of "see".</summary>
    public Action<string> Told { get; set; } = Console.Write;

    /// <summary>File for the picture of the current frame.</summary>
    public string? Shot { get; private set; }

    public static long FrameOf(string time) => time.EndsWith('f')
        ? long.Parse(time.AsSpan(0, time.Length - 1), CultureInfo.InvariantCulture)
        : FrameOf(ParseNumber(time));

    public static long FrameOf(float seconds) => (long)MathF.Round(seconds * 60);

    /// <summary>Adds a line that runs after the others. Its time counts from now.</summary>
    /// <exception cref="FormatException">The line cannot be read.</exception>
    public void Continue(string line)
    {
        _acts.Clear();
        _acts.Add(new Act(null));
        (_act, _waited, _start) = (0, 0, _engine.Clock.Frame);
        Read(line);
    }

    /// <summary>Runs everything that is due before the next frame.</summary>
    public void Step()
    {
        Shot = null;
        var steps = _acts[_act].Steps;
        while (steps.TryPeek(out var step, out var due) && due.Frame <= _engine.Clock.Frame - _start)
        {
            steps.Dequeue();
            step();
        }
        if (steps.Count == 0 && _act + 1 < _acts.Count) WaitFor(_acts[_act + 1].Element!);
    }

    public void AddShot(long frame, string file) => At(frame, () => Shot = file);
    public void AddQuit(long frame) => At(frame, () => _engine.Application.Quit().Forget());

    void Read(string line)
    {
        _line++;
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (words.Length == 0 || words[0].StartsWith('#')) return;
        if (words is ["when", var element])
        {
            _acts.Add(new Act(element));
            return;
        }
        try
        {
            if (char.IsAsciiDigit(words[0][0])) Add(FrameOf(words[0]), words[1], words[2..]);
            else Add(0, words[0], words[1..]);
        }
        catch (Exception failure) when (failure is FormatException or IndexOutOfRangeException or ArgumentException)
        {
            throw new FormatException($"Line {_line} of the script cannot be read: {line}");
        }
    }

    void WaitFor(string element)
    {
        if (_engine.Root.FindActive(element) != null)
        {
            _start = _engine.Clock.Frame;
            _waited = 0;
            _act++;
        }
        else if (++_waited > Patience)
        {
            Log.Error($"The script waited for {element}, which did not appear");
            _act = _acts.Count - 1;
            _acts[_act].Steps.Clear();
            _engine.Application.Quit(exitCode: 1).Forget();
        }
    }

    void Add(long frame, string command, string[] words)
    {
        switch (command)
        {
            case "tap":
                AddPress(frame, words);
                At(frame + TapFrames, () => Report(InputKind.Up));
                break;
            case "press": AddPress(frame, words); break;
            case "move":
                var place = ReadPlace(words);
                At(frame, () => Move(place()));
                break;
            case "release": At(frame, () => Report(InputKind.Up)); break;
            case "drag": AddDrag(frame, words); break;
            case "key":
                var key = Enum.Parse<Key>(words[0], ignoreCase: true);
                At(frame, () => _engine.Input.Report(new InputEvent(InputKind.KeyDown, Key: key)));
                At(frame + 1, () => _engine.Input.Report(new InputEvent(InputKind.KeyUp, Key: key)));
                break;
            case "text": At(frame, () => _engine.Input.Report(new InputEvent(InputKind.Text, Text: string.Join(' ', words)))); break;
            case "do": At(frame, () => _engine.Application.DoAsked(string.Join(' ', words))); break;
            case "shot": AddShot(frame, words[0]); break;
            case "see": At(frame, () => Tell(words.Length > 0 ? words[0] : null)); break;
            case "wait": At(frame, static () => { }); break;
            case "quit": AddQuit(frame); break;
            default: throw new FormatException();
        }
    }

    void AddPress(long frame, string[] words)
    {
        var place = ReadPlace(words);
        At(frame, () =>
        {
            Move(place());
            Report(InputKind.Down);
        });
    }

    void AddDrag(long frame, string[] words)
    {
        Func<Vector2> from = ReadPlace(words[..2]), to = ReadPlace(words[2..4]);
        long frames = Math.Max(2, FrameOf(words.Length > 4 ? ParseNumber(words[4]) : 0.25f));
        AddPress(frame, words[..2]);
        for (long i = 1; i <= frames; i++)
        {
            float share = (float)i / frames;
            At(frame + i, () => Move(Vector2.Lerp(from(), to(), share)));
        }
        At(frame + frames + 1, () => Report(InputKind.Up));
    }

    void At(long frame, Action step) => _acts[^1].Steps.Enqueue(step, (frame, _count++));

    void Move(Vector2 place)
    {
        _pointer = place;
        Report(InputKind.Move);
    }

    void Report(InputKind kind) => _engine.Input.Report(new InputEvent(kind, _pointer));

    Func<Vector2> ReadPlace(string[] words)
    {
        if (words.Length == 1) return () => Find(words[0]);
        var place = new Vector2(ParseNumber(words[0]), Screen.Height - ParseNumber(words[1]));
        return () => place;
    }

    void Tell(string? element)
    {
        if ((element == null ? _engine.Root : FindElement(element)) is { } seen) Told(_reader.Read(seen));
        else Told($"{element} is not on the screen\n");
    }

    Node? FindElement(string path)
    {
        var found = (Node?)_engine.Root;
        foreach (string name in path.Split('/')) found = found?.FindActive(name);
        return found;
    }

    Vector2 Find(string element)
    {
        if (FindElement(element) is { } node && _engine.Renderer.MainCamera is { } camera)
            return camera.WorldToScreen(node.ToWorld(node.Rect.Center));
        Log.Error($"The script names {element}, which is not on the screen");
        return _pointer;
    }

    static float ParseNumber(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Steps that run once an element is on the screen.</summary>
    sealed record Act(string? Element)
    {
        public PriorityQueue<Action, (long Frame, int Count)> Steps { get; } = new();
    }
}
