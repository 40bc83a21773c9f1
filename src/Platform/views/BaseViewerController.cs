namespace views;

/// <summary>Something that is shown and hidden as a whole: a scene, a window or a panel.</summary>
public abstract class BaseViewerController : BaseViewCoreController
{
    /// <summary>Completes when it is ready for the player.</summary>
    public virtual Task Show() => Task.CompletedTask;

    /// <summary>Completes when it is no longer visible. A scene also removes itself.</summary>
    public abstract Task Hide();
}
