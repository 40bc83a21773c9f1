using engine.tasks;
using views;

namespace spares.effects;

/// <summary>An element that appears and disappears with animations of its own. Hiding destroys it.</summary>
public abstract class MetaAnimationBehaviour : BaseViewerController
{
    TaskCompletionSource<bool>? _showSource;

    /// <summary>Whether there is anything to show. The caller decides what to do if not.</summary>
    public abstract bool NeedsAnimation { get; }

    /// <summary>Completes when the subclass calls <see cref="EndShow"/>.</summary>
    public override Task Show()
    {
        // The animation may end at once, which clears the field.
        var source = _showSource ??= new TaskCompletionSource<bool>();
        Initialize();
        MakeShowAnimation();
        return source.Task;
    }

    public override async Task Hide()
    {
        await Wait.Seconds(MakeHideAnimation());
        if (Exists) Node.Destroy();
    }

    /// <summary>Prepares the element before each show animation.</summary>
    protected virtual void Initialize() { }

    /// <summary>Starts the animation, which must call <see cref="EndShow"/> at its end.</summary>
    protected abstract void MakeShowAnimation();

    /// <summary>Starts the animation and returns its length in seconds.</summary>
    protected abstract float MakeHideAnimation();

    protected void EndShow()
    {
        var source = _showSource;
        _showSource = null;
        source?.SetResult(true);
    }
}
