using core;
using engine;
using popups;

namespace world;

/// <summary>Reports whether buildings are appearing in the open scene, and when that ends.</summary>
public sealed class WorldScenesController : BaseController, IPopupBlocker
{
    public Action? InstantiateEnd { get; set; }

    public CustomDebug.Logger WorldScenesLogger { get; } = CustomDebug.RegisterLogger("world_scenes_logger");

    public bool InstantiateInProgress =>
        SystemController.ViewManager.GetSceneController<BaseWorldController>() is { Exists: true, InstantiateInProcessFlag: true };

    bool IPopupBlocker.IsBusy => InstantiateInProgress;

    public void InvokeInstantiateEnd() => InstantiateEnd.Tell();
}
