using core;
using engine.scene;

namespace server;

/// <summary>Shows a warning above everything else while the player's progress cannot be saved.</summary>
sealed class SaveWarning : BaseController
{
    Node? _view;

    public bool IsShown { get; private set; }

    public async Task Show()
    {
        if (IsShown) return;
        IsShown = true;
        var prefab = await SystemController.ResourceManager.LoadPrefab(nameof(SaveWarning));
        if (IsShown) _view = prefab?.Clone(SystemController.ViewManager.Canvas);
    }

    public void Hide()
    {
        IsShown = false;
        _view?.Destroy();
        _view = null;
    }
}
