using System.Numerics;
using engine;
using engine.draw;
using engine.tweens;
using views;

namespace world;

/// <summary>Moves the camera close to what a task restores, and back when it is finished. Nothing waits for the camera.</summary>
sealed class RestorationCamera(Camera camera)
{
    /// <summary>Half the height of the close-up view, and the factor that leaves space around larger buildings.</summary>
    const float CloseUp = 150, Room = 1.3f;

    /// <summary>Seconds for the way there, and for the way back.</summary>
    const float Approach = 0.55f, Retreat = 0.8f;

    /// <summary>Seconds for which a finished building is shown before the camera leaves.</summary>
    public const float Rest = 0.4f;

    /// <summary>Seconds until the camera is back.</summary>
    public const float Return = Rest + Retreat;

    CameraSettings? _home;
    Sequence? _move;

    /// <param name="place">The area to show.</param>
    public void GoTo(Rect place)
    {
        var home = _home ??= CameraSettings.Read(camera);
        float size = Math.Min(Math.Max(Math.Max(place.Height, place.Width / Screen.Aspect) / 2 * Room, CloseUp), home.Size);
        // Stay within the area that was visible before.
        var way = new Vector2(Screen.Aspect, 1) * (home.Size - size);
        Move(new CameraSettings(Vector2.Clamp(place.Center, home.Position - way, home.Position + way), size), Approach, 0);
    }

    public void GoBack()
    {
        if (_home is { } home) Move(home, Retreat, Rest).OnComplete(() => _home = null);
    }

    Sequence Move(CameraSettings target, float time, float delay)
    {
        _move?.Kill();
        return _move = new Sequence()
            .Insert(delay, To.Value(() => camera.HalfHeight, value => camera.HalfHeight = value, target.Size, time, camera).WithEase(Ease.InOutSine))
            .Insert(delay, camera.Node.TweenWorld(target.Position, time).WithEase(Ease.InOutSine));
    }
}
