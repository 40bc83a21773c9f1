using core;
using model.config;

namespace start;

/// <summary>Shows the opening film over the loading screen, and keeps its last frame until the next scene is shown.</summary>
public sealed class CartoonController : BaseController, IDisposable
{
    SeamLessCartoon? _cartoon;

    public bool CartoonActive => _cartoon != null;

    /// <summary>Plays the film. Completes when it is over.</summary>
    public async Task Activate(Action? afterComplete = null)
    {
        _cartoon = SystemController.ResourceManager.InstantiatePrefabByName<SeamLessCartoon>(
            "SeamLessCartoon", ResourceGroup.gui, SystemController.LoaderController.Canvas);
        if (_cartoon != null)
        {
            var ended = new TaskCompletionSource();
            _cartoon.Init(() => ended.TrySetResult());
            await ended.Task;
        }
        afterComplete?.Invoke();
    }

    /// <summary>Removes the last frame when the next scene is shown.</summary>
    public void SetDisableOnWorldLoaded() => SystemController.ViewManager.SceneShown += Disable;

    public void Disable()
    {
        _cartoon?.Dispose();
        _cartoon = null;
    }

    public void Dispose() => SystemController.ViewManager.SceneShown -= Disable;

    void Disable(Scene scene)
    {
        SystemController.ViewManager.SceneShown -= Disable;
        Disable();
    }
}
