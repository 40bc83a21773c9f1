using System.Numerics;
using engine;
using engine.draw;
using engine.tweens;
using views;

namespace world;

/// <summary>Brings the camera near what a task restores, and back when it stands. Nothing waits for it.</summary>
sealed class RestorationCamera(Camera camera)
{
    /// <summary>Half the height of the world that it shows from nearby. What is larger has some room around it.</summary>
    const float CloseUp = 150, Room = 1.3f;

    /// <summary>Seconds of its way there, and of its way back.</summary>
    const float Approach = 0.55f, Retreat = 0.8f;

    /// <summary>Seconds for a look at what has risen, before the camera leaves it.</summary>
    public const float Rest = 0.4f;

    /// <summary>Seconds until it is back.</summary>
    public const float Return = Rest + Retreat;

    CameraSettings? _home;
    Sequence? _move;

    /// <param name="place">What is to be in the picture.</param>
    public void GoTo(Rect place)
    {
        var home = _home ??= CameraSettings.Read(camera);
        float size = Math.Min(Math.Max(Math.Max(place.Height, place.Width / Screen.Aspect) / 2 * Room, CloseUp), home.Size);
        // It shows nothing that was not in view before.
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
