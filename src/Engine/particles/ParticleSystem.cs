using System.Numerics;
using engine.draw;
using engine.scene;

namespace engine.particles;

/// <summary>
/// Small pictures that appear, fly and fade. An effect is a view with one or more of these systems; it starts when it is activated. On a canvas it is
/// drawn in tree order, in the world by its sorting layer.
/// </summary>
public sealed partial class ParticleSystem : Drawable
{
    const float LongestStep = 1 / 30f;

    Particle[] _particles = [];
    int _count;
    Dice _dice;
    DrawSpace _space;
    Matrix3x2 _birthPlace = Matrix3x2.Identity;
    Vector2 _lastOrigin;
    double _time;
    float _due;
    bool _isPaused;

    /// <summary>Number of particles that exist now.</summary>
    public int LiveCount => _count;

    /// <summary>Whether new particles still appear.</summary>
    public bool IsEmitting { get; private set; }

    /// <summary>Whether this system or one below it still shows particles, or will.</summary>
    public bool IsAlive
    {
        get
        {
            foreach (var system in Node.AllBelow<ParticleSystem>())
                if (system.IsEmitting || system._count > 0) return true;
            return false;
        }
    }

    /// <summary>Seconds from the start until the last particle is gone, if the system does not loop.</summary>
    public float Length => Delay + (Rate > 0 ? Duration : Bursts.Select(static burst => burst.Time).DefaultIfEmpty().Max()) + Life.Max;

    /// <summary>Restarts this system and those below it; existing particles continue.</summary>
    public void Play(bool withBelow = true) => Each(withBelow, static system => system.Start());

    /// <summary>Stops new particles; existing ones finish.</summary>
    public void Stop(bool withBelow = true) => Each(withBelow, static system => system.IsEmitting = false);

    /// <summary>Removes all particles.</summary>
    public void Clear(bool withBelow = true) => Each(withBelow, static system => system._count = 0);

    /// <summary>Freezes or resumes everything.</summary>
    public void Pause(bool isPaused, bool withBelow = true)
    {
        if (isPaused) Each(withBelow, static system => system._isPaused = true);
        else Each(withBelow, static system => system._isPaused = false);
    }

    protected internal override void OnEnable()
    {
        _count = 0;
        if (AutoPlay) Start();
    }

    protected internal override void OnDisable()
    {
        IsEmitting = false;
        _count = 0;
    }

    protected internal override void OnLateUpdate()
    {
        if (_isPaused || !IsEmitting && _count == 0) return;
        var clock = Engine.Current.Clock;
        Advance((Unscaled ? clock.UnscaledDelta : clock.Delta) * TimeScale);
    }

    void Each(bool withBelow, Action<ParticleSystem> act)
    {
        if (!withBelow) act(this);
        else Node.AllBelow<ParticleSystem>().ForEach(act);
    }

    void Start()
    {
        IsEmitting = true;
        _isPaused = false;
        _time = -Delay;
        _due = 0;
        _dice = new Dice(Seed ?? Engine.Current.Random.Next());
        _space = DrawSpace.Around(Node);
        FindBirthPlace();
        _lastOrigin = _birthPlace.Translation;
        Reserve();
        if (Prewarm && Loops) Advance(Math.Max(Duration, Life.Max));
    }

    /// <summary>Allocates memory for the largest possible number of particles, so that nothing is allocated while they fly.</summary>
    void Reserve()
    {
        float count = Rate * Math.Min(Life.Max, Loops ? float.MaxValue : Duration);
        foreach (var burst in Bursts) count += burst.Count * (Loops ? MathF.Ceiling(Life.Max / Math.Max(Duration, 0.01f)) : 1);
        int needed = _count + (int)Math.Min(count * 1.1f + 4, 10_000);
        if (_particles.Length < needed) Array.Resize(ref _particles, needed);
        ReserveTrails();
    }

    void FindBirthPlace() => _birthPlace = InWorld ? _space.From(Node) : Matrix3x2.Identity;

    /// <summary>Divides long times into small steps, so that curved flights stay curved.</summary>
    void Advance(float seconds)
    {
        FindBirthPlace();
        var origin = _birthPlace.Translation;
        var movement = seconds > 0 ? (origin - _lastOrigin) / seconds : Vector2.Zero;
        while (seconds > 0)
        {
            float step = Math.Min(seconds, LongestStep);
            seconds -= step;
            Fly(step);
            Emit(step, origin - movement * (seconds + step), movement);
        }
        _lastOrigin = origin;
    }

    void Fly(float seconds)
    {
        float keep = Drag == 0 ? 1 : MathF.Exp(-Drag * seconds), fall = Gravity * seconds;
        int kept = 0;
        for (int i = 0; i < _count; i++)
        {
            ref var particle = ref _particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life) continue;
            Fly(ref particle, seconds, keep, fall);
            if (kept != i)
            {
                _particles[kept] = particle;
                MoveTrail(i, kept);
            }
            kept++;
        }
        _count = kept;
        ExtendTrails(seconds);
    }

    void Fly(ref Particle particle, float seconds, float keep, float fall)
    {
        particle.Velocity.Y -= fall;
        particle.Velocity *= keep;
        particle.Position += particle.Velocity * seconds;
        particle.Angle += particle.Spin * seconds;
        if (particle.FlipSpeed == 0) return;
        particle.Flip += particle.FlipSpeed * seconds;
        if (Glide != 0) particle.Position.X += MathF.Sin(float.DegreesToRadians(particle.Flip)) * Glide * seconds;
    }
}
