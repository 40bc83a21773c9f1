using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using match3.model;
using views;

namespace match3.control;

/// <summary>Shows the playable area, which is the upper left part of a board and may be smaller than it.</summary>
partial class GameFieldComponentController
{
    /// <summary>Space for the panels at the sides, and between them and the board, in screen units.</summary>
    [Bound] float _leftUIOffset = 280, _rightUIOffset = 275, _uIOffset = 50;

    /// <summary>Space above and below the board, and at the sides, as a share of the screen.</summary>
    [Bound] float _heightOffset = 0.03f, _widthOffset = 0.02f;

    float _cameraSize;
    Vector2 _framedScreen;

    static int VisibleWidth => Math.Min(GameFieldConfig.FieldWidth, GameFieldConfig.GAME_FIELD_VIEWPORT_WIDTH);
    static int VisibleHeight => Math.Min(GameFieldConfig.FieldHeight, GameFieldConfig.GAME_FIELD_VIEWPORT_HEIGHT);

    /// <summary>The playable area in world coordinates.</summary>
    public static Rect GetGameWorldRect() =>
        new(new Vector2(1 - VisibleWidth, -VisibleHeight) * (CellSize / 2), new Vector2(VisibleWidth, VisibleHeight) * CellSize);

    /// <summary>Returns half the height of the camera's view, so that the board is as large as the panels allow.</summary>
    public float GetCameraSize(float screenWidth, float screenHeight)
    {
        const int narrowest = 8;
        float aspect = screenWidth / screenHeight, width = Screen.SizeFor(aspect).X;
        float board = CellSize * Math.Clamp(GameFieldConfig.FieldWidth, narrowest, GameFieldConfig.GAME_FIELD_VIEWPORT_WIDTH);
        float left = (board - CellSize) / (1 - 2 * (_leftUIOffset + _uIOffset) / width - 2 * _widthOffset);
        float right = (board + CellSize) / (1 - 2 * (_rightUIOffset + _uIOffset) / width - 2 * _widthOffset);
        float height = CellSize * GameFieldConfig.GAME_FIELD_VIEWPORT_HEIGHT / (1 - 2 * _heightOffset);
        return Math.Max(Math.Max(left, right) / aspect, height) / 2;
    }

    /// <summary>
    /// Returns the playable area as shares of the camera's view. It includes the board's rim, but ends inside the last cells where the board
    /// continues.
    /// </summary>
    public static Rect GameFieldViewportFading(Camera camera, bool isInner)
    {
        float rim = isInner ? 0.225f : 0.23f, goesOn = isInner ? -0.45f : 0;
        var world = GameWorldRectFading(
            rim, VisibleWidth < GameFieldConfig.FieldWidth ? goesOn : rim, VisibleHeight < GameFieldConfig.FieldHeight ? goesOn : rim, rim);
        var corner = camera.WorldToViewport(world.Min);
        return new Rect(corner, camera.WorldToViewport(world.Max) - corner);
    }

    /// <summary>Covers the rest of the board, if any, as soon as the picture for it is loaded.</summary>
    public async Task UpdateBackgroundFrame()
    {
        if (VisibleWidth == GameFieldConfig.FieldWidth && VisibleHeight == GameFieldConfig.FieldHeight) return;
        await Wait.Until(static () => SystemController.LoaderController.Match3Picture != null, _gameFieldLogicController.AttemptEnd);
        var camera = SystemController.CameraManager.MainCamera;
        _background.ActivateFrame(SystemController.LoaderController.Match3Picture!, camera,
            GameFieldViewportFading(camera, isInner: true), GameFieldViewportFading(camera, isInner: false));
    }

    /// <summary>Fits the board between the panels. At most 12 x 9 cells are visible.</summary>
    void FrameField()
    {
        _framedScreen = Screen.Size;
        _cameraSize = GetCameraSize(Screen.Width, Screen.Height);
        var cameras = SystemController.CameraManager;
        cameras.GameFieldCameraSettings = new CameraSettings(new Vector2(CellSize / 2 - _leftUIOffset + _rightUIOffset, 0), MathF.Truncate(_cameraSize));
        cameras.SwitchCamera(cameras.GameFieldCameraSettings);
    }

    /// <summary>Adapts the board to a new window size.</summary>
    void FollowScreen()
    {
        if (_framedScreen == Screen.Size) return;
        FrameField();
        UpdateBackgroundFrame().Forget();
    }

    /// <summary>Returns the playable area, extended on each side by the given number of half cells.</summary>
    static Rect GameWorldRectFading(float left, float right, float bottom, float up)
    {
        var rect = GetGameWorldRect();
        return new Rect(rect.Min - new Vector2(left, bottom) * (CellSize / 2), rect.Size + new Vector2(left + right, bottom + up) * (CellSize / 2));
    }
}
