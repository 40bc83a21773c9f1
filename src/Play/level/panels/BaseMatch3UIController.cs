using engine.scene;
using level.kinds;
using match3.control;
using views;
using views.colors;

namespace level.panels;

/// <summary>The base class of panels next to the board. They ignore taps while boosters fly onto it.</summary>
public abstract class BaseMatch3UIController : BaseUIController
{
    [Bound] ColorableWindow? _colorableWindow;
    StartBoostersController? _boosters;

    /// <summary>Null if the panel is shown without a level.</summary>
    protected static GameFieldComponentController? Field => SystemController.ViewManager.GetSceneController<GameFieldComponentController>();

    public override async Task Show()
    {
        var showing = base.Show();
        _boosters = Field?.LogicController.BoostersController;
        _boosters?.SubscribeToMatch3UILockChange(ChangeLocalLock);
        await showing;
        if (_boosters != null) LocalLock = _boosters.Match3UILock;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _colorableWindow?.SetColor(LevelKind.Current.Color);
    }

    protected override void OnDestroy() => _boosters?.UnsubscribeFromMatch3UILockChange(ChangeLocalLock);

    void ChangeLocalLock(bool isLocked) => LocalLock = isLocked;
}
