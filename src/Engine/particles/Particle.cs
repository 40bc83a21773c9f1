using System.Numerics;

namespace engine.particles;

struct Particle
{
    public Vector2 Position, Velocity;

    /// <summary>Seconds lived, and to live in all.</summary>
    public float Age, Life;

    /// <summary>Degrees; the flip turns the picture about its own horizontal axis.</summary>
    public float Angle, Spin, Flip, FlipSpeed;

    public float Size;
    public int Picture;
    public Color Color;
}
