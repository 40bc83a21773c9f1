using core;
using engine.scene;

namespace server;

/// <summary>Tells the player above everything else that his progress is not being saved, as long as that is so.</summary>
sealed class SaveWarning : BaseController
{
    Node? _view;
    bool _isShown;

    public async Task Show()
    {
        if (_isShown) return;
        _isShown = true;
        var prefab = await SystemController.ResourceManager.LoadPrefab(nameof(SaveWarning));
        if (_isShown) _view = prefab?.Clone(SystemController.ViewManager.Canvas);
    }

    public void Hide()
    {
        _isShown = false;
        _view?.Destroy();
        _view = null;
    }
}
