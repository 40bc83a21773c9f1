using System.Numerics;
using engine.scene;
using match3.model;

namespace match3.view.animations;

/// <summary>
/// A falling piece. The rules have calculated every step with its time and speed, and this class looks up the current position. The piece bounces
/// slightly when it lands.
/// </summary>
sealed class FallAnimation(Node piece, Node bounce) : AnimationBase
{
    /// <summary>A step with its positions on the board, and the time at which it starts.</summary>
    readonly record struct Leg(GameFieldFall.Step Step, Vector3 From, Vector3 To, double FallStart)
    {
        public double Start => FallStart + Step.StartTime;
        public double End => FallStart + Step.EndTime;
    }

    // Squashed by its weight, thrown up again, settled.
    const float SquashTime = 0.051f, ReboundTime = 0.0765f, SettleTime = 0.102f;
    const float SinkDepth = -7.2f, ReboundHeight = 5.8f;
    static readonly Vector2 Squashed = new(1.07f, 0.93f);

    readonly List<Leg> _path = [];
    FieldClock _clock = new();
    Vector3? _landing;
    bool _bounces;
    float _bounceTime = -1;

    /// <summary>Whether it is still falling, and not yet bouncing.</summary>
    public bool InFly => _path.Count > 0;

    /// <param name="time">Time of the rules at which they decided on the step.</param>
    public void Play(in GameFieldFall.Step step, double time, FieldClock clock)
    {
        double start = InFly && step.Number > 0 ? _path[^1].FallStart : time - step.StartTime;
        // A new piece comes from the row above its cell.
        int from = step.StartIndex == step.EndIndex ? step.StartIndex - GameFieldConfig.FieldWidth : step.StartIndex;
        _path.Add(new Leg(step, GameFieldGeometricUtil.IndexToPositionFall(from), GameFieldGeometricUtil.IndexToPositionFall(step.EndIndex), start));
        _clock = clock;
        _landing = null;
        IsRunning = true;
    }

    /// <summary>Ends the fall when the piece reaches the cell.</summary>
    public void StopFall(int index, bool bounces)
    {
        _landing = GameFieldGeometricUtil.IndexToPositionFall(index);
        _bounces = bounces;
        if (!InFly) Land();
    }

    public void CancelBounce()
    {
        if (_bounceTime < 0) return;
        _bounceTime = -1;
        bounce.Scale = Vector2.One;
        bounce.LocalPosition = Vector2.Zero;
    }

    public override void Update(float seconds)
    {
        if (InFly) Fly(_clock.ShownTime);
        else if (_bounceTime >= 0) Bounce(_bounceTime += seconds);
    }

    protected override void Finish()
    {
        _path.Clear();
        _landing = null;
        CancelBounce();
    }

    void Fly(double now)
    {
        while (_path.Count > 1 && now >= _path[1].Start) _path.RemoveAt(0);
        var leg = _path[0];
        float way = now < leg.Start ? 0 : Math.Clamp(GameFieldFall.GetStepPosition(leg.Step, (float)(now - leg.FallStart)), 0, 1);
        piece.Place(Vector3.Lerp(leg.From, leg.To, way));
        if (_landing != null && _path.Count == 1 && now >= leg.End) Land();
    }

    void Land()
    {
        _path.Clear();
        piece.Place(_landing!.Value);
        _landing = null;
        if (_bounces) _bounceTime = 0;
        else Kill();
    }

    void Bounce(float time)
    {
        if (time < SquashTime) Show(time / SquashTime, Vector2.One, Squashed, 0, SinkDepth);
        else if ((time -= SquashTime) < ReboundTime) Show(time / ReboundTime, Squashed, Vector2.One, SinkDepth, ReboundHeight);
        else if ((time -= ReboundTime) < SettleTime) Show(time / SettleTime, Vector2.One, Vector2.One, ReboundHeight, 0);
        else Kill();
    }

    void Show(float t, Vector2 fromScale, Vector2 toScale, float fromHeight, float toHeight)
    {
        bounce.Scale = Vector2.Lerp(fromScale, toScale, t);
        bounce.LocalPosition = new Vector2(0, float.Lerp(fromHeight, toHeight, t));
    }
}
