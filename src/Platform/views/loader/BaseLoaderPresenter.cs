using model.config;

namespace views.loader;

/// <summary>One look of the loading screen. Its element is switched on when it is chosen.</summary>
public abstract class BaseLoaderPresenter : BaseViewCoreController
{
    /// <summary>There is a scene to leave: the curtain closes over it first.</summary>
    public virtual bool LeavesScene => true;

    /// <summary>The curtain opens on this look while the scene loads; else the look lies on the closed curtain.</summary>
    public virtual bool LiesBehindCurtain => false;

    /// <summary>Whether it is meant for the way from one scene to the other.</summary>
    public abstract bool IsEnableCurrentPresenter(Scene currentScene, Scene newScene);

    /// <summary>Called before anything of it is seen.</summary>
    public virtual Task Prepare() => Task.CompletedTask;

    /// <summary>Nothing of the old scene is seen any more. Ends when the look is in its place.</summary>
    public virtual Task StartLoad() => Task.CompletedTask;

    /// <param name="progress">From 0 to 1.</param>
    public virtual void UpdateProgress(float progress) { }

    /// <summary>The new scene is ready. When this ends, it is seen, or the curtain opens on it.</summary>
    public virtual Task EndLoad() => Task.CompletedTask;

    /// <summary>Gives way to another look, or to the game.</summary>
    public virtual void Release() => Node.ActiveSelf = false;
}
