using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using match3.model;
using match3.rules;
using tutorial;
using views;
using BoosterType = model.content.boosters.TYPE;

namespace match3.control;

/// <summary>Handles the pointer on the board, and the boosters that the player selects.</summary>
partial class GameFieldComponentController
{
    /// <summary>Brightness of the background while the player aims a booster.</summary>
    const float AimingLight = 0.4f;

    const float DimmingTime = 0.5f, DropsDelay = 0.5f;

    bool _dragMode;

    /// <summary>Where the pointer was pressed, in cells.</summary>
    Vector2 _tap;

    /// <summary>Raised when the player has selected a booster or used the shaker.</summary>
    public event Action<BoosterType>? ActivateGameFieldBooster;

    /// <summary>The current step of the tutorial, or null.</summary>
    public GameFieldTutorialStepData? TutorialStep => _gameFieldTutorialController.CurrentStep;

    public bool IsTutorialActive => TutorialStep != null;

    InputController Input => _gameFieldLogicController.InputController;

    public bool HasTutorialForBooster(BoosterType booster) => _gameFieldTutorialController.HasTutorialForBooster(booster);

    /// <summary>Whether the tutorial allows the player to select this booster.</summary>
    public bool CanActivateBooster(BoosterType booster) =>
        TutorialStep is not { } step || step.boosterIndexes is { Count: 0 } || step.boosterId == booster;

    /// <summary>Whether the tutorial allows the player to deselect a booster.</summary>
    public bool CanDeactivateBooster() => TutorialStep is null or { boosterIndexes.Count: 0 };

    /// <param name="callback">Receives whether the booster was used.</param>
    /// <returns>False if the board or the tutorial does not currently allow it.</returns>
    public bool ActivateBooster(BoosterType booster, Action<BoosterType, bool> callback)
    {
        if (TutorialStep is { boosterId: BoosterType.NONE } || !Input.ActivateBooster(booster, callback)) return false;
        ActivateGameFieldBooster?.Invoke(booster);
        return true;
    }

    public void DeActivateBooster()
    {
        HideBoosterHint();
        Input.DeActivateBooster();
    }

    /// <summary>Shows where the booster can be used, unless the tutorial already does.</summary>
    /// <param name="button">The button of the booster.</param>
    public void ShowBoosterHint(BoosterType booster, Node button)
    {
        if (!IsTutorialActive)
            Features.Get<TutorialController>().ShowBoosterHint(booster, button, _gameFieldLogicController.GetFieldBoosterMaskIndexes());
        _background.DimmerTo(AimingLight, DimmingTime);
    }

    public void HideBoosterHint()
    {
        if (!IsTutorialActive) Features.Get<TutorialController>().HideBoosterHint();
        _background.DimmerTo(1, DimmingTime);
    }

    public void UseShakerBooster()
    {
        if (!Input.UseShaker()) return;
        ActivateGameFieldBooster?.Invoke(BoosterType.BOOSTER_3);
        var drops = VfxController?.Cells.ShowSimpleVFX(Vector3.Zero, VFX_TYPE.RESHUFFLE_DROPS, GameFieldChipData.SPEC_LOGIC.NONE, DropsDelay, 0, true, 0);
        _gameFieldLogicController.ExecuteCoroutine(drops);
    }

    protected override void OnUpdate()
    {
        _gameFieldLogicController.SyncTime();
        _debugOverlay.Draw(_gameFieldLogicController);
        if (_destroying != null || _preparing != null) return;
        FollowScreen();
        if (SystemController.ViewManager.IsShowingAnyWindow || InputBlocked)
        {
            Cancel();
            return;
        }
        Input.Update();
        var cameras = SystemController.CameraManager;
        if (MathF.Abs(cameras.MainCamera.HalfHeight - _cameraSize) > 1) cameras.SwitchCamera(cameras.GameFieldCameraSettings);
        bool wentDown = InputManager.GetMouseButtonDown(0), wentUp = InputManager.GetMouseButtonUp(0);
        if (wentDown || wentUp || _dragMode) FollowPointer(wentDown, wentUp);
    }

    void FollowPointer(bool wentDown, bool wentUp)
    {
        var step = TutorialStep;
        var pointer = GetPointer();
        if (_dragMode && GetDragTarget(pointer) is { } target)
        {
            Input.MouseMove(target.x, target.y, step);
            _dragMode = false;
            return;
        }
        if (wentDown && !Press(pointer, step)) return;
        if (!wentUp) return;
        if (_dragMode && !InputManager.GetMouseButton(0))
        {
            var (x, y) = CellAt(_tap);
            Input.MouseUp(x, y, step);
            _dragMode = false;
        }
        else Cancel();
    }

    bool Press(Vector2 pointer, GameFieldTutorialStepData? step)
    {
        var (x, y) = CellAt(pointer);
        var fromMiddle = Vector2.Abs(pointer - new Vector2(x + 0.5f, y + 0.5f));
        if (2 * Math.Max(fromMiddle.X, fromMiddle.Y) > SystemController.SystemModel.Match3Levels.AllowedCellInputArea
            || !GameFieldGeometricUtil.IsCellInField(x, y) || !GameFieldLogicCore.IsCellInViewport(x, y))
        {
            Cancel();
            return false;
        }
        (_tap, _dragMode) = (pointer, true);
        Input.MouseDown(x, y, step);
        return true;
    }

    /// <summary>Returns the neighbour towards which the pressed piece is dragged, once the direction is clear.</summary>
    (int x, int y)? GetDragTarget(Vector2 pointer)
    {
        var way = pointer - _tap;
        if (Math.Max(MathF.Abs(way.X), MathF.Abs(way.Y)) <= SystemController.SystemModel.Match3Levels.MinDeltaMoveToSwapAction) return null;
        var (x, y) = CellAt(_tap);
        return MathF.Abs(way.X) > MathF.Abs(way.Y) ? (x + MathF.Sign(way.X), y) : (x, y + MathF.Sign(way.Y));
    }

    void Cancel()
    {
        if (_dragMode) Input.CancelInput();
        _dragMode = false;
    }

    /// <summary>Returns the position of the pointer in cells, from the upper left corner of the board.</summary>
    static Vector2 GetPointer()
    {
        var place = SystemController.CameraManager.MainCamera.ScreenToWorld(Vector2.Clamp(InputManager.mousePosition, Vector2.Zero, Screen.Size));
        return new Vector2(place.X / CellSize + (VisibleWidth - 1) / 2f, VisibleHeight / 2f - place.Y / CellSize);
    }

    static (int x, int y) CellAt(Vector2 place) => ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
}
