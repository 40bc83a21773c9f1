using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using match3.model;
using views;

namespace match3.control;

/// <summary>A board may be larger than what is played of it, which is its upper left part.</summary>
partial class GameFieldComponentController
{
    /// <summary>Room for the panels at the sides, and between them and the board, in units of the screen.</summary>
    [Bound] float _leftUIOffset = 280, _rightUIOffset = 275, _uIOffset = 50;

    /// <summary>Room above and below the board, and at the sides, as a share of the screen.</summary>
    [Bound] float _heightOffset = 0.03f, _widthOffset = 0.02f;

    float _cameraSize;
    Vector2 _framedScreen;

    static int VisibleWidth => Math.Min(GameFieldConfig.FieldWidth, GameFieldConfig.GAME_FIELD_VIEWPORT_WIDTH);
    static int VisibleHeight => Math.Min(GameFieldConfig.FieldHeight, GameFieldConfig.GAME_FIELD_VIEWPORT_HEIGHT);

    /// <summary>The part that is played, in the world.</summary>
    public static Rect GetGameWorldRect() =>
        new(new Vector2(1 - VisibleWidth, -VisibleHeight) * (CellSize / 2), new Vector2(VisibleWidth, VisibleHeight) * CellSize);

    /// <summary>Half the height of what the camera shows: the board as large as the panels let it be.</summary>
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
    /// The part that is played, in shares of what the camera sees. It takes in the board's rim, and ends within the last cells
    /// where the board goes on.
    /// </summary>
    public static Rect GameFieldViewportFading(Camera camera, bool isInner)
    {
        float rim = isInner ? 0.225f : 0.23f, goesOn = isInner ? -0.45f : 0;
        var world = GameWorldRectFading(
            rim, VisibleWidth < GameFieldConfig.FieldWidth ? goesOn : rim, VisibleHeight < GameFieldConfig.FieldHeight ? goesOn : rim, rim);
        var corner = camera.WorldToViewport(world.Min);
        return new Rect(corner, camera.WorldToViewport(world.Max) - corner);
    }

    /// <summary>Covers what is not played, if there is such, as soon as the picture for it has been loaded.</summary>
    public async Task UpdateBackgroundFrame()
    {
        if (VisibleWidth == GameFieldConfig.FieldWidth && VisibleHeight == GameFieldConfig.FieldHeight) return;
        await Wait.Until(static () => SystemController.LoaderController.Match3Picture != null, _gameFieldLogicController.AttemptEnd);
        var camera = SystemController.CameraManager.MainCamera;
        _background.ActivateFrame(SystemController.LoaderController.Match3Picture!, camera,
            GameFieldViewportFading(camera, isInner: true), GameFieldViewportFading(camera, isInner: false));
    }

    /// <summary>Shows the board, of which at most 12 x 9 cells are seen, between the panels.</summary>
    void FrameField()
    {
        _framedScreen = Screen.Size;
        _cameraSize = GetCameraSize(Screen.Width, Screen.Height);
        var cameras = SystemController.CameraManager;
        cameras.GameFieldCameraSettings = new CameraSettings(new Vector2(CellSize / 2 - _leftUIOffset + _rightUIOffset, 0), MathF.Truncate(_cameraSize));
        cameras.SwitchCamera(cameras.GameFieldCameraSettings);
    }

    /// <summary>The player has given the window another shape.</summary>
    void FollowScreen()
    {
        if (_framedScreen == Screen.Size) return;
        FrameField();
        UpdateBackgroundFrame().Forget();
    }

    /// <summary>The part that is played and so many halves of a cell around it.</summary>
    static Rect GameWorldRectFading(float left, float right, float bottom, float up)
    {
        var rect = GetGameWorldRect();
        return new Rect(rect.Min - new Vector2(left, bottom) * (CellSize / 2), rect.Size + new Vector2(left + right, bottom + up) * (CellSize / 2));
    }
}
