using System.Numerics;
using engine;
using engine.scene;
using engine.tweens;

namespace views.kit.flights;

/// <summary>
/// Something collected that flies in a curve to where it is counted: it pops up, gains speed and vanishes at its goal. Whoever
/// made it destroys it when its flight is over.
/// </summary>
public abstract class BaseFlyingObject : Component
{
    /// <summary>A flight this long goes at normal speed; shorter ones are up to half as fast again.</summary>
    const float NormalDistance = 500, HighestSpeed = 1.5f;

    /// <summary>The curve is laid to a point this far beside the goal, so that the last part comes from the side.</summary>
    const float SideStep = 50;

    const float StartTime = 0.1f, ArrivalShare = 0.8f;

    public event Action? AtStartFlyEvent;

    /// <summary>Raised when it has all but arrived.</summary>
    public event Action? AfterFlyEvent;

    /// <param name="targetPos">A place in the world.</param>
    /// <param name="roundMul">How round the curve is.</param>
    /// <param name="radius">How flat the curve is: the distance is so many times its height.</param>
    /// <returns>The flight, which has begun.</returns>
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

    /// <summary>Sets how size and speed change on the way.</summary>
    protected abstract void CustomizeTimings(Sequence flight, float defaultTimeScale);

    /// <summary>Leads the flight's own speed to another one.</summary>
    protected static void ChangeSpeed(Sequence flight, float at, float timeScale, float duration) =>
        flight.Insert(at, To.Value(() => flight.TimeScale, v => flight.TimeScale = v, timeScale, duration));

    /// <summary>Two curves that meet in a point beside the middle of the way.</summary>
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
