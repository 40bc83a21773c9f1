using engine.draw;
using engine.scene;
using engine.tweens;

namespace engine.particles;

/// <summary>What a view writes about its particles. Ranges are chosen from anew for every particle.</summary>
public sealed partial class ParticleSystem
{
    [Bound] Sprite[] _sprites = [];

    /// <summary>Starts whenever its node becomes active.</summary>
    [field: Bound] public bool AutoPlay { get; set; } = true;

    /// <summary>For how many seconds particles appear; then the system begins anew or lets the last ones live out.</summary>
    [field: Bound] public float Duration { get; set; } = 1;
    [field: Bound] public bool Loops { get; set; }

    /// <summary>Seconds before the first particles.</summary>
    [field: Bound] public float Delay { get; set; }

    /// <summary>Starts as if it had been running for a while. Only for systems that loop.</summary>
    [field: Bound] public bool Prewarm { get; set; }

    /// <summary>How fast time passes for the particles.</summary>
    [field: Bound] public float TimeScale { get; set; } = 1;

    /// <summary>Does not heed the game's speed.</summary>
    [field: Bound] public bool Unscaled { get; set; }

    /// <summary>The same number gives the same particles; null gives others every time.</summary>
    [field: Bound] public int? Seed { get; set; }

    /// <summary>How many particles appear in a second.</summary>
    [field: Bound] public float Rate { get; set; }
    [field: Bound] public Burst[] Bursts { get; set; } = [];

    /// <summary>Where in the node's rectangle they appear.</summary>
    [field: Bound] public EmissionShape Shape { get; set; }

    /// <summary>Particles stay where they are when the node moves on.</summary>
    [field: Bound] public bool InWorld { get; set; }

    /// <summary>The share of the node's own speed that particles take with them; only for those <see cref="InWorld"/>.</summary>
    [field: Bound] public float InheritMovement { get; set; }

    /// <summary>Seconds that a particle lives.</summary>
    [field: Bound] public FloatRange Life { get; set; } = 1;

    /// <summary>Units a second, in a direction given in degrees from the right, counter-clockwise.</summary>
    [field: Bound] public FloatRange Speed { get; set; } = 100;
    [field: Bound] public FloatRange Direction { get; set; } = new(0, 360);

    /// <summary>Away from the middle of the rectangle instead of in the <see cref="Direction"/>.</summary>
    [field: Bound] public bool Outwards { get; set; }

    /// <summary>How fast particles fall, in units a second gained every second.</summary>
    [field: Bound] public float Gravity { get; set; }

    /// <summary>The share of its speed that a particle loses in a second is 1 - e^-drag.</summary>
    [field: Bound] public float Drag { get; set; }

    /// <summary>The longer side of the picture.</summary>
    [field: Bound] public FloatRange StartSize { get; set; } = 40;
    [field: Bound] public Curve? SizeOverLife { get; set; }

    /// <summary>Degrees, and degrees a second.</summary>
    [field: Bound] public FloatRange StartAngle { get; set; }
    [field: Bound] public FloatRange Spin { get; set; }

    /// <summary>The pictures point to where they fly; the start angle is added.</summary>
    [field: Bound] public bool FacesMovement { get; set; }

    /// <summary>Degrees a second by which pictures turn over like paper in the air.</summary>
    [field: Bound] public FloatRange Flip { get; set; }

    /// <summary>Units a second by which those that turn over glide to the side.</summary>
    [field: Bound] public float Glide { get; set; }

    /// <summary>Every particle has one of these colours from the start.</summary>
    [field: Bound] public Gradient StartColor { get; set; } = Gradient.White;
    [field: Bound] public Gradient? ColorOverLife { get; set; }
    [field: Bound] public Curve? AlphaOverLife { get; set; }

    /// <summary>Seconds of the way that show as a streak behind each particle.</summary>
    [field: Bound] public float Trail { get; set; }

    /// <summary>The width of the streak as a share of the particle's size.</summary>
    [field: Bound] public float TrailWidth { get; set; } = 0.5f;

    /// <summary>Its middle column is drawn out along the streak; by default that of the particle's own picture.</summary>
    [field: Bound] public Sprite? TrailSprite { get; set; }

    [field: Bound] public Material? Material { get; set; }

    /// <summary>May be exchanged while the particles fly. Without any they are white squares.</summary>
    public Sprite[] Sprites
    {
        get => _sprites;
        set
        {
            _sprites = value;
            _pictures = null;
        }
    }

    /// <summary>Frames a second if the sprites are frames of a film; else every particle has one of them.</summary>
    [field: Bound] public float FrameRate { get; set; }
}
