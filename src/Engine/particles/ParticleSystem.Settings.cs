using engine.draw;
using engine.scene;
using engine.tweens;

namespace engine.particles;

/// <summary>The settings that views can write. Ranges give each particle its own random value.</summary>
public sealed partial class ParticleSystem
{
    [Bound] Sprite[] _sprites = [];

    /// <summary>Whether it starts when its node becomes active.</summary>
    [field: Bound] public bool AutoPlay { get; set; } = true;

    /// <summary>Seconds during which particles appear. The system then restarts, or lets the last particles finish.</summary>
    [field: Bound] public float Duration { get; set; } = 1;
    [field: Bound] public bool Loops { get; set; }

    /// <summary>Seconds before the first particles.</summary>
    [field: Bound] public float Delay { get; set; }

    /// <summary>Whether it starts as if it had been running for a while. Only for systems that loop.</summary>
    [field: Bound] public bool Prewarm { get; set; }

    /// <summary>How fast time passes for the particles.</summary>
    [field: Bound] public float TimeScale { get; set; } = 1;

    /// <summary>Whether it ignores the speed of the game.</summary>
    [field: Bound] public bool Unscaled { get; set; }

    /// <summary>The same number gives the same particles; null gives different ones every time.</summary>
    [field: Bound] public int? Seed { get; set; }

    /// <summary>Particles per second.</summary>
    [field: Bound] public float Rate { get; set; }
    [field: Bound] public Burst[] Bursts { get; set; } = [];

    /// <summary>Where in the node's rectangle they appear.</summary>
    [field: Bound] public EmissionShape Shape { get; set; }

    /// <summary>Whether particles stay in place when the node moves.</summary>
    [field: Bound] public bool InWorld { get; set; }

    /// <summary>Share of the node's velocity that particles take over; only for those <see cref="InWorld"/>.</summary>
    [field: Bound] public float InheritMovement { get; set; }

    /// <summary>Seconds that a particle lives.</summary>
    [field: Bound] public FloatRange Life { get; set; } = 1;

    /// <summary>Units per second, in a direction in degrees, counter-clockwise from the right.</summary>
    [field: Bound] public FloatRange Speed { get; set; } = 100;
    [field: Bound] public FloatRange Direction { get; set; } = new(0, 360);

    /// <summary>Whether particles fly away from the centre instead of in the <see cref="Direction"/>.</summary>
    [field: Bound] public bool Outwards { get; set; }

    /// <summary>Downward acceleration in units per second squared.</summary>
    [field: Bound] public float Gravity { get; set; }

    /// <summary>Air resistance. In a second, a particle loses 1 - e^-drag of its speed.</summary>
    [field: Bound] public float Drag { get; set; }

    /// <summary>The longer side of the picture.</summary>
    [field: Bound] public FloatRange StartSize { get; set; } = 40;
    [field: Bound] public Curve? SizeOverLife { get; set; }

    /// <summary>Degrees, and degrees per second.</summary>
    [field: Bound] public FloatRange StartAngle { get; set; }
    [field: Bound] public FloatRange Spin { get; set; }

    /// <summary>Whether pictures point in the direction of flight; the start angle is added.</summary>
    [field: Bound] public bool FacesMovement { get; set; }

    /// <summary>Degrees per second at which pictures tumble like paper in the air.</summary>
    [field: Bound] public FloatRange Flip { get; set; }

    /// <summary>Units per second by which tumbling particles glide sideways.</summary>
    [field: Bound] public float Glide { get; set; }

    /// <summary>Each particle gets one of these colours.</summary>
    [field: Bound] public Gradient StartColor { get; set; } = Gradient.White;
    [field: Bound] public Gradient? ColorOverLife { get; set; }
    [field: Bound] public Curve? AlphaOverLife { get; set; }

    /// <summary>Length of the streak behind each particle, in seconds of its flight.</summary>
    [field: Bound] public float Trail { get; set; }

    /// <summary>The width of the streak as a share of the particle's size.</summary>
    [field: Bound] public float TrailWidth { get; set; } = 0.5f;

    /// <summary>Its middle column is stretched along the streak. By default the particle's own picture.</summary>
    [field: Bound] public Sprite? TrailSprite { get; set; }

    [field: Bound] public Material? Material { get; set; }

    /// <summary>May be replaced while the particles fly. Without sprites, particles are white squares.</summary>
    public Sprite[] Sprites
    {
        get => _sprites;
        set
        {
            _sprites = value;
            _pictures = null;
        }
    }

    /// <summary>Frames per second if the sprites are an animation; otherwise each particle has one of them.</summary>
    [field: Bound] public float FrameRate { get; set; }
}
