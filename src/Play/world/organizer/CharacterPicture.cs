/*
 * Shows one character at a time: each Show destroys the previous clone, releases its resource and
 * starts loading the next without waiting for it.
 */
using engine.scene;
using engine.tasks;
using views;
using views.resources;

namespace world.organizer;

/// <summary>An animated character, loaded when first shown.</summary>
public sealed class CharacterPicture : BaseViewCoreController
{
    CachedResource<Node>? _view;
    Node? _shown;

    /// <param name="view">Null or empty for no character.</param>
    public void Show(string? view)
    {
        Clear();
        if (view != null) Load(view).Forget();
    }

    protected override void OnDestroy() => Clear();

    void Clear()
    {
        _shown?.Destroy();
        _shown = null;
        SystemController.ResourceManager.ReleaseCachedResource(_view);
        _view = null;
    }

    async Task Load(string name)
    {
        var view = _view = SystemController.ResourceManager.LoadCachedResource<Node>(name);
        await view.Task;
        // During the wait the component may have been destroyed, or Clear may have replaced _view;
        // the late result is then dropped.
        if (Exists && _view == view) _shown = view.Result()?.Clone(Node);
    }
}
