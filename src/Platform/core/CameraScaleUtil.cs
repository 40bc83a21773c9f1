using System.Numerics;
using engine.draw;
using engine.tasks;
using engine.tweens;

namespace core;

/// <summary>Moves the world's camera.</summary>
public static class CameraScaleUtil
{
    /// <summary>Returns the movement that brings a place closer when zooming, without leaving the currently visible area.</summary>
    /// <param name="targetScale">Half of the height that should be visible.</param>
    public static Vector2 CalcPosWithScale(Camera camera, float targetScale, Vector2 worldPos)
    {
        var room = new Vector2(Screen.Aspect, 1) * (camera.HalfHeight - targetScale);
        var place = Vector2.Clamp(camera.WorldToViewport(worldPos), Vector2.Zero, Vector2.One);
        return room * (place * 2 - Vector2.One);
    }

    /// <param name="scale">Half of the height that should be visible.</param>
    public static async Task MoveCamera(Camera camera, Vector2 pos, float scale, float time)
    {
        To.Value(() => camera.HalfHeight, value => camera.HalfHeight = value, scale, time, camera);
        camera.Node.TweenWorld(pos, time);
        await Wait.Seconds(time);
    }
}
