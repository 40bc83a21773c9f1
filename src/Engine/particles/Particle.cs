using System.Numerics;

namespace engine.particles;

struct Particle
{
    public Vector2 Position, Velocity;

    /// <summary>Seconds since it appeared, and seconds until it disappears.</summary>
    public float Age, Life;

    /// <summary>Degrees. The flip turns the picture around its own horizontal axis.</summary>
    public float Angle, Spin, Flip, FlipSpeed;

    public float Size;
    public int Picture;
    public Color Color;
}
