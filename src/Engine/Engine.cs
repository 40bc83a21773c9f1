using System.Numerics;
using engine.audio;
using engine.draw;
using engine.input;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.layout;

namespace engine;

/// <summary>
/// The running engine: the scene tree, its clocks and the order of a frame. It belongs to the thread that made it, the
/// main thread; tests run many side by side.
/// </summary>
public sealed class Engine : IDisposable
{
    [ThreadStatic] static Engine? _current;

    readonly CallList<Component> _updates = new(), _lateUpdates = new();
    readonly SynchronizationContext? _outerContext = SynchronizationContext.Current;
    List<Component> _newcomers = [];
    List<object> _doomed = [];

    public Engine()
    {
        if (_current != null) throw new InvalidOperationException("An engine is already running on this thread");
        _current = this;
        Tasks = new MainLoop(Clock);
        Routines = new Routines(Clock);
        Tweens = new Tweens(Clock);
        Renderer = new Renderer(Root);
        Pointer = new PointerRouter(Input, Clock, Renderer, Root);
        SynchronizationContext.SetSynchronizationContext(Tasks);
        Application.PauseChanged += isPaused => Audio.IsPaused = isPaused;
    }

    /// <summary>The engine of this thread.</summary>
    public static Engine Current =>
        _current ?? throw new InvalidOperationException("The scene tree belongs to the main thread");

    public static bool IsMainThread => _current != null;

    public Node Root { get; } = Node.CreateRoot("Root");
    public Application Application { get; } = new();

    /// <summary>Kept in memory only until the program assigns a file.</summary>
    public Preferences Preferences { get; set; } = new();

    public Clock Clock { get; } = new();
    public Devices Input { get; } = new();
    public PointerRouter Pointer { get; }
    public LayoutStage Layout { get; } = new();
    public Renderer Renderer { get; }
    public MainLoop Tasks { get; }
    public Tweens Tweens { get; }
    public TextAssets Texts { get; } = new();
    public Mixer Audio { get; } = new();
    internal Routines Routines { get; }

    /// <summary>Size of the game's picture in its own units. Follows the shape of the window.</summary>
    public Vector2 ScreenSize { get; set; } = new(Screen.MinWidth, Screen.MinHeight);

    /// <summary>Only for effects that do not influence the game, such as sparks and shaking.</summary>
    public Random Random { get; private set; } = new();

    /// <summary>Whether a script plays instead of a person. Every run of the same script then shows the same pictures.</summary>
    public bool IsStaged { get; private set; }

    /// <summary>Raised before every frame of staged play. Listeners with work for other threads do it here, or wait until it is done.</summary>
    public event Action? Settling;

    /// <summary>Raised once per frame, after all component updates and before waiting routines and tasks continue.</summary>
    public event Action? AfterUpdates;

    /// <summary>Raised once per frame, after all late updates.</summary>
    public event Action? AfterLateUpdates;

    /// <summary>Begins staged play. From now on random numbers repeat, too.</summary>
    public void Stage()
    {
        IsStaged = true;
        Random = new Random(1);
    }

    /// <summary>Does work for other threads on this one. The work behaves as it does there, where this thread is not the main thread.</summary>
    public void StepAside(Action work)
    {
        _current = null;
        try
        {
            work();
        }
        finally
        {
            _current = this;
        }
    }

    /// <summary>Runs one frame.</summary>
    public void Step(float seconds = 1 / 60f)
    {
        if (IsStaged) Settling?.Invoke();
        Clock.Advance(seconds);
        Input.BeginFrame();
        Pointer.Step();
        RunFirstFrames();
        _updates.Each(static c => c.OnUpdate());
        AfterUpdates?.Invoke();
        Routines.Step();
        Tasks.Step();
        RunFirstFrames();
        Tweens.Step();
        RunFirstFrames();
        _lateUpdates.Each(static c => c.OnLateUpdate());
        AfterLateUpdates?.Invoke();
        Layout.Step();
        Renderer.DrawFrame();
        Audio.Pass(seconds);
        RemoveDoomed();
    }

    /// <summary>Runs a frame of a minimised window: the game pauses, but posted work such as saving continues.</summary>
    public void StepPaused(float seconds = 1 / 60f)
    {
        Clock.AdvancePaused(seconds);
        Tasks.Step();
    }

    public void Dispose()
    {
        foreach (var child in Root.Children.ToArray()) child.Destroy();
        RemoveDoomed();
        SynchronizationContext.SetSynchronizationContext(_outerContext);
        _current = null;
    }

    internal void Join(Component component)
    {
        var hooks = Hooks.Of(component);
        if (hooks.FirstFrame && !component.HadFirstFrame) _newcomers.Add(component);
        if (hooks.Update) _updates.Add(component);
        if (hooks.LateUpdate) _lateUpdates.Add(component);
    }

    internal void Leave(Component component)
    {
        var hooks = Hooks.Of(component);
        if (hooks.Update) _updates.Remove(component);
        if (hooks.LateUpdate) _lateUpdates.Remove(component);
    }

    internal void DestroyLater(object nodeOrComponent) => _doomed.Add(nodeOrComponent);

    /// <summary>
    /// Runs the first-frame hooks of new components, before their tweens start and before they are drawn. Their first update follows in the next
    /// frame.
    /// </summary>
    void RunFirstFrames()
    {
        while (_newcomers.Count > 0)
        {
            var newcomers = _newcomers;
            _newcomers = [];
            foreach (var component in newcomers)
            {
                if (!component.IsRunning || component.HadFirstFrame || !component.Exists) continue;
                component.HadFirstFrame = true;
                Activation.Guard(component, static c => c.OnFirstFrame());
            }
        }
    }

    void RemoveDoomed()
    {
        while (_doomed.Count > 0)
        {
            var doomed = _doomed;
            _doomed = [];
            foreach (var item in doomed)
            {
                if (item is Component component) component.Node.Remove(component);
                else ((Node)item).Remove();
            }
        }
    }
}
