/*
 * Runs a private engine for one test, with a camera and a view made from markup. Show adds the
 * markup to the authored views under a fixed name and creates it below the root; input and time
 * then advance the engine frame by frame. Views from earlier calls stay until they are destroyed
 * or the stage is disposed.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.input;
using engine.scene;
using engine.templates;

namespace tests.views.kit;

/// <summary>Shows and operates an element written by a test, which can include any view.</summary>
sealed class KitStage : IDisposable
{
    const string Name = "Written";

    readonly Camera _camera;

    /// <summary>
    /// Property initializers run before this body, so the engine already exists here.
    /// </summary>
    public KitStage() => _camera = new Node("Camera", Engine.Root).Add<Camera>();

    public Engine Engine { get; } = new();

    public void Dispose() => Engine.Dispose();

    public Node Show(string view)
    {
        var templates = AuthoredViews.Read(new WithWritten(view));
        var shown = templates.Create(Name, Engine.Root)!;
        Step();
        return shown;
    }

    /// <summary>Shows an element and returns its component.</summary>
    public T Show<T>(string view) where T : class => Show(view).GetBelow<T>(withInactive: true)!;

    public void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++) Engine.Step();
    }

    /// <summary>
    /// A second is 60 frames, and the result is rounded: 0.3 gives 18 frames and 0.02 gives one.
    /// </summary>
    public void Pass(double seconds) => Step((int)Math.Round(seconds * 60));

    public void Press(float x, float y = 0) => Do(InputKind.Down, x, y);
    public void MoveTo(float x, float y = 0) => Do(InputKind.Move, x, y);
    public void Release(float x, float y = 0) => Do(InputKind.Up, x, y);

    public void Tap(float x = 0, float y = 0)
    {
        Press(x, y);
        Release(x, y);
    }

    void Do(InputKind kind, float x, float y)
    {
        // Tests give world positions, but the input expects screen positions. The step afterwards
        // lets the engine handle each event in a frame of its own.
        Engine.Input.Report(new InputEvent(kind, _camera.WorldToScreen(new Vector2(x, y))));
        Step();
    }

    sealed class WithWritten(string view) : ITemplateSource
    {
        public IEnumerable<string> Names => [.. AuthoredViews.Files.Names, Name];
        public IEnumerable<TemplateFile> Styles => AuthoredViews.Files.Styles;
        public TemplateFile? Find(string name) => name == Name ? new TemplateFile(Name, view) : AuthoredViews.Files.Find(name);
        public IEnumerable<string> GetScripts(ScriptKind kind) => AuthoredViews.Files.GetScripts(kind);
        public TemplateFile? FindScript(ScriptKind kind, string name) => AuthoredViews.Files.FindScript(kind, name);
    }
}
