using System.Collections;
using engine.tasks;

namespace engine.scene;

/// <summary>
/// Behaviour or appearance of one <see cref="Node"/>. Its hooks run on the main thread, in this order: created (once, at the first activation),
/// enabled (at every activation), first frame (once, before the first update), update, late update, disabled, destroyed.
/// </summary>
public abstract class Component
{
    bool _enabled = true;
    List<Routine>? _routines;

    public Node Node { get; internal set; } = null!;

    /// <summary>False as soon as the component or its node is destroyed.</summary>
    public bool Exists => !IsDestroyed && Node.Exists;

    internal bool IsDestroyed { get; set; }
    internal bool IsCreated { get; set; }
    internal bool IsRunning { get; set; }
    internal bool HadFirstFrame { get; set; }

    /// <summary>The component's own switch. To run, the component also needs an active node.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (IsCreated && Node.Active) Activation.Refresh(this);
        }
    }

    /// <summary>Whether it is enabled and its node is active.</summary>
    public bool IsActive => IsRunning;

    protected internal virtual void OnCreate() { }
    protected internal virtual void OnEnable() { }
    protected internal virtual void OnFirstFrame() { }
    protected internal virtual void OnUpdate() { }
    protected internal virtual void OnLateUpdate() { }
    protected internal virtual void OnDisable() { }
    protected internal virtual void OnDestroy() { }

    /// <summary>
    /// Starts a routine that ends with this component. It runs immediately up to its first wait. It may yield null (next frame), a <see
    /// cref="Pause"/>, another routine or enumerator, a task, or a condition.
    /// </summary>
    public Routine Run(IEnumerator steps)
    {
        var routine = new Routine(steps);
        if (!Exists || !Node.Active)
        {
            Log.Warning($"A routine was started on {Node?.Name}, which is not active");
            routine.Stop();
            return routine;
        }
        (_routines ??= []).RemoveAll(static r => r.IsDone);
        _routines.Add(routine);
        Engine.Current.Routines.Start(routine);
        return routine;
    }

    public void StopRoutines()
    {
        if (_routines == null) return;
        foreach (var routine in _routines.ToArray()) routine.Stop();
        _routines.Clear();
    }

    /// <summary>Removes only this component, at the end of the frame.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        Engine.Current.DestroyLater(this);
    }
}
