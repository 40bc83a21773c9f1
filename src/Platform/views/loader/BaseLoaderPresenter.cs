using model.config;

namespace views.loader;

/// <summary>One look of the loading screen. Its element is switched on when it is chosen.</summary>
public abstract class BaseLoaderPresenter : BaseViewCoreController
{
    /// <summary>Whether it is meant for the way from one scene to the other.</summary>
    public abstract bool IsEnableCurrentPresenter(Scene currentScene, Scene newScene);

    /// <summary>Called before anything of it is seen.</summary>
    public virtual Task Prepare() => Task.CompletedTask;

    /// <summary>Ends when it covers everything.</summary>
    public virtual Task StartLoad() => Task.CompletedTask;

    /// <param name="progress">From 0 to 1.</param>
    public virtual void UpdateProgress(float progress) { }

    /// <summary>The new scene is ready. Ends when nothing is left in its way.</summary>
    public virtual Task EndLoad() => Task.CompletedTask;

    /// <summary>Gives way to another look, or to the game.</summary>
    public virtual void Release() => Node.ActiveSelf = false;
}
