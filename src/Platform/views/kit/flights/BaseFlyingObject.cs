using System.Numerics;
using engine;
using engine.scene;
using engine.tweens;

namespace views.kit.flights;

/// <summary>
/// Something collected that flies in a curve to its counter: it appears, accelerates and disappears at its target. The caller must destroy it
/// afterwards.
/// </summary>
public abstract class BaseFlyingObject : Component
{
    /// <summary>Flights of this distance have normal speed; shorter ones are up to this much faster.</summary>
    const float NormalDistance = 500, HighestSpeed = 1.5f;

    /// <summary>The curve first leads to a point this far next to the target, so that the last part comes from the side.</summary>
    const float SideStep = 50;

    const float StartTime = 0.1f, ArrivalShare = 0.8f;

    public event Action? AtStartFlyEvent;

    /// <summary>Raised shortly before it arrives.</summary>
    public event Action? AfterFlyEvent;

    /// <param name="targetPos">Position in the world.</param>
    /// <param name="roundMul">Roundness of the curve.</param>
    /// <param name="radius">Flatness of the curve: the ratio of distance and height.</param>
    /// <returns>The running flight.</returns>
    public Sequence Fly(Vector2 targetPos, float roundMul = 0.6f, float radius = 2, float duration = 1.5f)
    {
        Init();
        var target = Node.Parent?.ToLocal(targetPos) ?? targetPos;
        float distance = Vector2.Distance(Node.LocalPosition, target - new Vector2(SideStep, 0));
        var flight = new Sequence().WithTarget(this)
            .InsertCall(StartTime, AtStartFly)
            .Insert(0, Node.Follow(start => CreatePath(start, target, roundMul, radius), duration));
        CustomizeTimings(flight, Math.Clamp(NormalDistance / Math.Max(distance, 1), 1, HighestSpeed));
        return flight.InsertCall(ArrivalShare * duration, AfterFly);
    }

    protected virtual void Init() { }
    protected virtual void AtStartFly() => AtStartFlyEvent.Tell();
    protected virtual void AfterFly() => AfterFlyEvent.Tell();

    /// <summary>Sets how size and speed change during the flight.</summary>
    protected abstract void CustomizeTimings(Sequence flight, float defaultTimeScale);

    /// <summary>Changes the speed of the flight gradually.</summary>
    protected static void ChangeSpeed(Sequence flight, float at, float timeScale, float duration) =>
        flight.Insert(at, To.Value(() => flight.TimeScale, v => flight.TimeScale = v, timeScale, duration));

    /// <summary>Returns two curves that meet at a point next to the middle.</summary>
    static TweenPath CreatePath(Vector2 start, Vector2 target, float roundMul, float radius)
    {
        Vector2 aim = target - new Vector2(SideStep, 0), way = start - aim;
        var aside = way == Vector2.Zero ? Vector2.Zero : new Vector2(way.Y, -way.X) / radius;
        var middle = (start + aim) / 2 + aside;
        return TweenPath.Bezier(start,
            middle, start + aside * roundMul, middle + way * roundMul / 2,
            target, middle - way * roundMul / 2, aim + aside * roundMul);
    }
}
