using core;
using engine;
using popups;

namespace world;

/// <summary>Tells the rest of the game whether buildings rise in the open scene, and when they have risen.</summary>
public sealed class WorldScenesController : BaseController, IPopupBlocker
{
    public Action? InstantiateEnd { get; set; }

    public CustomDebug.Logger WorldScenesLogger { get; } = CustomDebug.RegisterLogger("world_scenes_logger");

    public bool InstantiateInProgress =>
        SystemController.ViewManager.GetSceneController<BaseWorldController>() is { Exists: true, InstantiateInProcessFlag: true };

    bool IPopupBlocker.IsBusy => InstantiateInProgress;

    public void InvokeInstantiateEnd() => InstantiateEnd.Tell();
}
