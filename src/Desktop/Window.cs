/*
 * Opens the raylib window, connects the engine to graphics, input, sound and clipboard, and drives
 * the main loop. Run chooses between a live loop, paced by the real clock, and a staged loop,
 * which steps through a script without waiting. A live turn steps the engine once and then listens
 * for input until the next frame is due. Both loops end once the application reports HasQuit.
 * Requests for pictures wait in _pictureAsked until a loop takes them up.
 */
using System.ComponentModel;
using System.Diagnostics;
using System.Numerics;
using desktop.graphics;
using engine;
using engine.draw;
using engine.input;
using engine.tasks;
using start;
using Raylib_cs;

namespace desktop;

/// <summary>The game's window: shows the engine's pictures at 60 frames per second, and passes on the player's input.</summary>
public sealed class Window : IDisposable
{
    /// <summary>
    /// Longest wait in seconds between two looks at the input. At 60 frames per second, that allows
    /// about eight per frame.
    /// </summary>
    const double ListeningTime = 0.002;

    /// <summary>Seconds between pictures while the game is in a hurry.</summary>
    const double HurriedPictureTime = 0.05;

    readonly Engine _engine;
    readonly Options _options;
    readonly Graphics _graphics;
    readonly InputReader _input;
    readonly SoundDevice? _sound;
    /// <summary>
    /// File for the requested picture, or null. A second request before the first is taken up
    /// replaces it.
    /// </summary>
    string? _pictureAsked;

    public Window(Engine engine, Options options)
    {
        _engine = engine;
        _options = options;
        if (options.IsStaged) engine.Stage();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        // Raylib reads these flags while it opens the window, so they must be set before.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.HighDpiWindow);
        var (width, height) = options.Size ?? (1280, 720);
        // Without an X screen on Linux, opening is skipped; the next check then throws, and
        // Program explains the failure.
        if (!OperatingSystem.IsLinux() || XScreen.IsAvailable()) Open(width, height);
        if (!Raylib.IsWindowReady()) throw new PlatformNotSupportedException(MissingWindow.Reason);
        // By default, raylib closes the window on Escape, which the game needs as an ordinary key.
        Raylib.SetExitKey(KeyboardKey.Null);
        SetIcon();
        Raylib.SetWindowMinSize(480, 270);
        if (options.Size == null) SuitScreen();

        _graphics = new Graphics();
        _input = new InputReader(engine.Input, _graphics);
        engine.Renderer.Graphics = _graphics;
        // Staged play is faster than sound.
        if (!options.IsStaged) _sound = SoundDevice.Open(engine.Audio);
        engine.Application.OpenAddress = OpenAddress;
        engine.Application.SavePicture = file => _pictureAsked = file;
        engine.Application.FreeMemory = SystemMemory.Collect;
        engine.Application.ReadClipboard = Raylib.GetClipboardText_;
        engine.Application.WriteClipboard = Raylib.SetClipboardText;
    }

    /// <summary>Number of draw calls in the last frame.</summary>
    public int DrawCalls => _graphics.DrawCalls;

    /// <summary>Runs the game until it has quit.</summary>
    public void Run()
    {
        if (_options.IsStaged) RunStaged();
        else RunLive();
    }

    /// <summary>Shows a message until the player closes the window, in the only font that needs no content.</summary>
    public void Tell(string reason)
    {
        const int Size = 20, Margin = 40;
        // Staged play returns at once, since no player is there to close the window.
        while (!_options.IsStaged && !Raylib.WindowShouldClose() && !_engine.Application.HasQuit)
        {
            _engine.StepPaused();
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.DarkBlue);
            Raylib.DrawText(reason, Margin, Margin, Size, Raylib_cs.Color.White);
            Raylib.EndDrawing();
        }
    }

    public void Dispose()
    {
        // The sound goes first, because its thread still uses the device. The renderer lets go of
        // the graphics before the window takes its OpenGL context along.
        _sound?.Dispose();
        _engine.Renderer.Graphics = null;
        Raylib.CloseWindow();
    }

    static unsafe void Open(int width, int height)
    {
        // Watch ends the process on certain driver errors, so it only listens while the window
        // opens. Null brings back raylib's own logging.
        Raylib.SetTraceLogCallback(&MissingWindow.Watch);
        Raylib.InitWindow(width, height, "Quillmere");
        Raylib.SetTraceLogCallback(null);
    }

    /// <summary>On macOS, the icon comes from the program's bundle.</summary>
    static void SetIcon()
    {
        string file = Path.Combine(BuiltContent.Folder, "icon.png");
        if (OperatingSystem.IsMacOS() || !File.Exists(file)) return;
        var icon = Raylib.LoadImage(file);
        Raylib.SetWindowIcon(icon);
        Raylib.UnloadImage(icon);
    }

    /// <summary>Leaves a margin around the window for the system's bars.</summary>
    static void SuitScreen()
    {
        const float Share = 0.8f;
        int monitor = Raylib.GetCurrentMonitor(), width = Raylib.GetMonitorWidth(monitor), height = Raylib.GetMonitorHeight(monitor);
        // The tighter of the two ratios keeps the proportions of the minimum size and at most 80%
        // of the monitor in both directions. A monitor without a known size gives 0, and the
        // window stays as it was opened.
        float scale = Math.Min(width / Screen.MinWidth, height / Screen.MinHeight) * Share;
        if (scale <= 0) return;
        var size = new Vector2(Screen.MinWidth, Screen.MinHeight) * scale;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)(width - size.X) / 2, (int)(height - size.Y) / 2);
    }

    void RunLive()
    {
        ScreenSaver.Suspend().Forget();
        // The start of the previous step, the time at which the next frame is due, and the end of
        // the last drawn one.
        double last = Raylib.GetTime(), due = last, drawn = last;
        while (!_engine.Application.HasQuit)
        {
            double now = Raylib.GetTime();
            bool isHurried = _engine.Application is { IsHurried: true, IsPaused: false };
            // In a hurry, the engine steps without waiting but draws at most 20 pictures per
            // second, which leaves more time for its work.
            _engine.Renderer.DrawsFrames = !isHurried || now >= drawn + HurriedPictureTime;
            Step((float)(now - last));
            last = now;
            if (_engine.Renderer.DrawsFrames) drawn = Raylib.GetTime();
            if (isHurried)
            {
                Listen();
                continue;
            }

            // After a slow frame, don't rush to catch up.
            double frameTime = 1.0 / _engine.Application.FrameRate;
            // At 60 frames per second, a frame due at 100 ms is followed by one at 117 ms. If the
            // step only ends at 200 ms, the next is due at 183 ms: it starts at once, and no more
            // than one frame of delay is carried on.
            due = Math.Max(due + frameTime, Raylib.GetTime() - frameTime);
            // Listens at least once even when the frame is late, or a slow game would ignore input
            // and closing.
            do
            {
                Listen();
                Raylib.WaitTime(Math.Clamp(due - Raylib.GetTime(), 0, ListeningTime));
            }
            while (Raylib.GetTime() < due);
        }
    }

    /// <summary>Reads the system's events. This runs several times per frame, because a click may be shorter than a frame.</summary>
    void Listen()
    {
        // Each poll replaces raylib's record of what was just pressed, so exactly one Read must
        // follow it.
        Raylib.PollInputEvents();
        if (Raylib.WindowShouldClose()) _engine.Application.Quit().Forget();
        _engine.Application.SetFocus(Raylib.IsWindowFocused());
        _engine.Application.SetPaused(Raylib.IsWindowMinimized());
        // Comes before Read, which converts the pointer with the picture's current place.
        _graphics.FitWindow();
        _input.Read();
    }

    void Step(float seconds)
    {
        if (_engine.Application.IsPaused)
        {
            _engine.StepPaused(seconds);
            return;
        }
        _engine.Step(seconds);
        // A requested picture stays pending through frames that are not drawn.
        if (!_engine.Renderer.DrawsFrames) return;
        if (_pictureAsked is { } picture) _graphics.Save(picture);
        _pictureAsked = null;
        Raylib.SwapScreenBuffer();
        if (_engine.Clock.Frame == 1) Log.Info("The first picture is shown");
    }

    /// <summary>Runs a script and takes pictures. Only saved frames are drawn.</summary>
    void RunStaged()
    {
        var written = _options.Script == WrittenLines.Name ? new WrittenLines() : null;
        // For written lines, the script starts empty and Continue feeds it.
        var script = new Script(_engine, _options.Script is { } file && written == null ? File.ReadAllLines(file) : []);
        if (_options.Shot is { } shot)
        {
            long frame = Script.FrameOf(_options.ShotTime);
            script.AddShot(frame, shot);
            // Quits one frame later, so that the frame with the picture is still drawn and saved.
            script.AddQuit(frame + 1);
        }
        var pictures = new List<string>();
        while (!_engine.Application.HasQuit)
        {
            Raylib.PollInputEvents();
            // False means that no step is due: the game has quit, or the line left nothing to
            // play. The loop then checks HasQuit again.
            if (written != null && script.IsDone && !Continue(script, written)) continue;
            script.Step();
            // Gathered before the engine steps, because DrawsFrames must be known by then. The
            // script and the game may both want a picture of the same frame.
            foreach (string picture in ((string?[])[script.Shot, _pictureAsked]).OfType<string>()) pictures.Add(picture);
            _pictureAsked = null;
            _engine.Renderer.DrawsFrames = pictures.Count > 0;
            _engine.Step();
            pictures.ForEach(_graphics.Save);
            pictures.Clear();
        }
    }

    /// <summary>
    /// Takes the next line; the game's time stands still until then. Returns false while there is none. The game ends after the last one.
    /// </summary>
    bool Continue(Script script, WrittenLines lines)
    {
        // Tells whoever writes the lines that the previous one has been played. Nothing is printed
        // before the first frame.
        if (_engine.Clock.Frame > 0) Console.WriteLine($"-- {_engine.Clock.SinceLaunch:0.00} s");
        string? line;
        while ((line = lines.Next()) == null)
        {
            // Quit only begins here; the loop keeps stepping without game time until HasQuit is
            // set.
            if (lines.HasEnded) _engine.Application.Quit().Forget();
            _engine.StepPaused(0);
            if (_engine.Application.HasQuit) return false;
        }
        try
        {
            script.Continue(line);
        }
        catch (FormatException mistake)
        {
            // A mistaken line is reported instead of ending the game, so the next one can still be
            // read.
            Console.WriteLine(mistake.Message);
        }
        return !script.IsDone;
    }

    static void OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
        {
            Log.Warning($"'{address}' is not a web address");
            return;
        }
        try
        {
            Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception failure) when (failure is Win32Exception or PlatformNotSupportedException)
        {
            Log.Warning($"No browser could be started for {address}");
        }
    }
}
