using System.Numerics;
using engine;
using engine.draw;
using engine.tweens;
using views;

namespace world;

/// <summary>Moves the camera close to what a task restores, and back when everything about it has been said.</summary>
/// <param name="home">Shows the whole place.</param>
sealed class RestorationCamera(Camera camera, CameraSettings home)
{
    /// <summary>Half the height of the closest view.</summary>
    const float CloseUp = 150;

    /// <summary>Seconds for the way there, and for the way back.</summary>
    const float Approach = 0.55f, Retreat = 0.8f;

    /// <summary>The share of the view, from its lower left corner, that stays visible between characters and above their speech.</summary>
    static readonly Rect Stage = new(0.25f, 0.31f, 0.5f, 0.61f);

    Sequence? _move;

    /// <param name="place">The area to show.</param>
    /// <param name="ground">The painted area, which the view does not leave.</param>
    public void GoTo(Rect place, Rect ground)
    {
        var shape = new Vector2(Screen.Aspect, 1);
        var fitting = place.Size / Stage.Size / shape / 2;
        float size = Math.Clamp(Math.Max(fitting.X, fitting.Y), CloseUp, home.Size);
        var way = Vector2.Max(ground.Size / 2 - shape * size, Vector2.Zero);
        var position = place.Center - (Stage.Center * 2 - Vector2.One) * shape * size;
        Move(new CameraSettings(Vector2.Clamp(position, ground.Center - way, ground.Center + way), size), Approach);
    }

    public Task GoBack() => Move(home, Retreat).Done;

    Sequence Move(CameraSettings target, float time)
    {
        _move?.Kill();
        return _move = new Sequence()
            .Insert(0, To.Value(() => camera.HalfHeight, value => camera.HalfHeight = value, target.Size, time, camera).WithEase(Ease.InOutSine))
            .Insert(0, camera.Node.TweenWorld(target.Position, time).WithEase(Ease.InOutSine));
    }
}
