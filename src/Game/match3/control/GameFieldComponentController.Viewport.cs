using System.Numerics;
using engine;
using engine.draw;
using engine.tasks;
using match3.model;

namespace match3.control;

/// <summary>A board may be larger than what is played of it, which is its upper left part.</summary>
partial class GameFieldComponentController
{
    static int VisibleWidth => Math.Min(GameFieldConfig.FieldWidth, GameFieldConfig.GAME_FIELD_VIEWPORT_WIDTH);
    static int VisibleHeight => Math.Min(GameFieldConfig.FieldHeight, GameFieldConfig.GAME_FIELD_VIEWPORT_HEIGHT);

    /// <summary>The part that is played, in the world.</summary>
    public static Rect GetGameWorldRect() =>
        new(new Vector2(1 - VisibleWidth, -VisibleHeight) * (CellSize / 2), new Vector2(VisibleWidth, VisibleHeight) * CellSize);

    /// <summary>
    /// The part that is played, in shares of what the camera sees. It takes in the board's rim, and ends within the last cells
    /// where the board goes on.
    /// </summary>
    public static Rect GameFieldViewportFading(Camera camera, bool isInner)
    {
        float rim = isInner ? 0.225f : 0.23f, goesOn = isInner ? -0.45f : 0;
        var world = GameWorldRectFading(rim, VisibleWidth < GameFieldConfig.FieldWidth ? goesOn : rim, VisibleHeight < GameFieldConfig.FieldHeight ? goesOn : rim, rim);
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

    /// <summary>The part that is played and so many halves of a cell around it.</summary>
    static Rect GameWorldRectFading(float left, float right, float bottom, float up)
    {
        var rect = GetGameWorldRect();
        return new Rect(rect.Min - new Vector2(left, bottom) * (CellSize / 2), rect.Size + new Vector2(left + right, bottom + up) * (CellSize / 2));
    }
}
