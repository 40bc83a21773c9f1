using model.config;

namespace views.loader;

/// <summary>A look of the loading screen. Its element is activated when it is chosen.</summary>
public abstract class BaseLoaderPresenter : BaseViewCoreController
{
    /// <summary>Whether there is an old scene, which the curtain covers first.</summary>
    public virtual bool LeavesScene => true;

    /// <summary>Whether the curtain opens to show this look while the scene loads. Otherwise the look is drawn on the closed curtain.</summary>
    public virtual bool LiesBehindCurtain => false;

    /// <summary>Whether it is meant for this change of scene.</summary>
    public abstract bool IsEnableCurrentPresenter(Scene currentScene, Scene newScene);

    /// <summary>Called before any of it is visible.</summary>
    public virtual Task Prepare() => Task.CompletedTask;

    /// <summary>Called when the old scene is hidden. Completes when the look is in place.</summary>
    public virtual Task StartLoad() => Task.CompletedTask;

    /// <param name="progress">From 0 to 1.</param>
    public virtual void UpdateProgress(float progress) { }

    /// <summary>Called when the new scene is ready. Afterwards it is visible, or the curtain opens.</summary>
    public virtual Task EndLoad() => Task.CompletedTask;

    /// <summary>Makes room for another look, or for the game.</summary>
    public virtual void Release() => Node.ActiveSelf = false;
}
