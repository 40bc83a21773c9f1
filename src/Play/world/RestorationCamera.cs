using System.Numerics;
using engine;
using engine.draw;
using engine.tweens;
using views;

namespace world;

/// <summary>Brings the camera near what a task restores, and back when it stands. Nothing waits for it.</summary>
sealed class RestorationCamera(Camera camera)
{
    /// <summary>Half the height of the world that it shows from nearby.</summary>
    const float CloseUp = 155;

    /// <summary>Seconds of its way there, of its rest before what has risen, and of its way back.</summary>
    const float Approach = 0.55f, Rest = 0.3f, Retreat = 0.8f;

    CameraSettings? _home;
    Sequence? _move;

    public void GoTo(Vector2 place)
    {
        var home = _home ??= CameraSettings.Read(camera);
        // It shows nothing that was not in view before.
        var room = new Vector2(Screen.Aspect, 1) * (home.Size - CloseUp);
        Move(new CameraSettings(Vector2.Clamp(place, home.Position - room, home.Position + room), CloseUp), Approach, 0);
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
