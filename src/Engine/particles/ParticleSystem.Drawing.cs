/*
 * Turns the live particles into textured quads. Draw prepares the picture cache and one template
 * vertex, then runs two passes: streaks first, pictures on top. Both write corners into a buffer
 * shared by the systems on a thread, so a pass must send its corners off with Flush before the
 * next one overwrites them.
 */
using System.Numerics;
using engine.draw;

namespace engine.particles;

public sealed partial class ParticleSystem
{
    /// <summary>
    /// In the order in which Place writes the corners: lower left, upper left, upper right, lower
    /// right.
    /// </summary>
    static readonly Vector2[] Shares = [Vector2.Zero, Vector2.UnitY, Vector2.One, Vector2.UnitX];

    [ThreadStatic] static Vertex[]? _corners;

    ParticlePicture[]? _pictures;

    protected internal override void Draw(DrawList list)
    {
        if (_count == 0) return;
        // Built at the first draw and again after Sprites is set, which clears it. The square
        // keeps the array from being empty, so PictureOf never divides by zero.
        _pictures ??= _sprites.Length == 0 ? [ParticlePicture.Square] : Array.ConvertAll(_sprites, static sprite => new ParticlePicture(sprite));
        if (InWorld) list.Place = _space.ToWorld;
        list.Material = Material;
        Vertex look = default;
        new Look(Material).Apply(new Span<Vertex>(ref look), default);
        if (Trail > 0) DrawTrails(list, look);
        DrawPictures(list, look);
    }

    void DrawPictures(DrawList list, Vertex look)
    {
        bool hasOwnShader = Material != null && Material.Shader != Material.Common;
        var corners = GetCorners(4);
        int filled = 0;
        var texture = _pictures![PictureOf(_particles[0])].Texture;
        for (int i = 0; i < _count; i++)
        {
            ref readonly var particle = ref _particles[i];
            ref readonly var picture = ref _pictures[PictureOf(particle)];
            // A batch has one texture. Pictures with textures A, A, B, A make three batches, which
            // keeps the particles in order.
            if (texture != picture.Texture)
            {
                Flush(list, corners[..filled], texture);
                filled = 0;
                texture = picture.Texture;
            }
            float size = Appear(particle, ref look);
            if (size <= 0) continue;
            var own = corners.Slice(filled, 4);
            Place(particle, picture, size, look, own);
            if (hasOwnShader)
                for (int corner = 0; corner < 4; corner++) own[corner].Effect = Shares[corner];
            filled += 4;
        }
        Flush(list, corners[..filled], texture);
    }

    static void Flush(DrawList list, Span<Vertex> corners, Texture texture)
    {
        if (corners.Length > 0) list.AddQuads(corners, texture);
    }

    Span<Vertex> GetCorners(int perParticle)
    {
        // Sized by capacity rather than count, so that it need not grow with each new particle.
        // Old corners stay in it, so callers pass on only what they filled.
        if (_corners == null || _corners.Length < _count * perParticle) _corners = new Vertex[_particles.Length * perParticle];
        return _corners;
    }

    /// <summary>Sets the particle's current colour and returns its size; 0 if it is invisible.</summary>
    float Appear(in Particle particle, ref Vertex look)
    {
        // Stays below 1, because Add and Fly keep no particle whose age has reached its life.
        float age = particle.Age / particle.Life;
        look.Color = ColorOf(particle, age);
        return look.Color >> 24 == 0 ? 0 : particle.Size * (SizeOverLife?.Evaluate(age) ?? 1);
    }

    /// <summary>
    /// At 12 frames per second, an age of 0.5 s and 4 sprites, frame 6 wraps to picture 2. The
    /// remainder also keeps a stored Picture in range after Sprites gets a shorter array.
    /// </summary>
    int PictureOf(in Particle particle) =>
        (FrameRate > 0 ? (int)(particle.Age * FrameRate) : particle.Picture) % _pictures!.Length;

    uint ColorOf(in Particle particle, float age)
    {
        var color = particle.Color;
        if (ColorOverLife != null) color *= ColorOverLife.At(age);
        return (AlphaOverLife == null ? color : color.WithAlpha(color.A * AlphaOverLife.Evaluate(age))).Pack();
    }

    void Place(in Particle particle, in ParticlePicture picture, float size, in Vertex look, Span<Vertex> corners)
    {
        float angle = float.DegreesToRadians(particle.Angle);
        if (FacesMovement) angle += MathF.Atan2(particle.Velocity.Y, particle.Velocity.X);
        var (sin, cos) = MathF.SinCos(angle);
        Vector2 right = new Vector2(cos, sin) * size, up = new Vector2(-sin, cos) * size;
        // Tumbling changes only the height: at 60 degrees it is halved, at 180 the picture is
        // mirrored top to bottom.
        if (particle.FlipSpeed != 0) up *= MathF.Cos(float.DegreesToRadians(particle.Flip));
        // Must come first, as it overwrites whole vertices, including Position and Uv.
        corners.Fill(look);
        corners[0].Position = particle.Position + right * picture.Min.X + up * picture.Min.Y;
        corners[1].Position = particle.Position + right * picture.Min.X + up * picture.Max.Y;
        corners[2].Position = particle.Position + right * picture.Max.X + up * picture.Max.Y;
        corners[3].Position = particle.Position + right * picture.Max.X + up * picture.Min.Y;
        corners[0].Uv = picture.LowerUv;
        corners[1].Uv = new Vector2(picture.LowerUv.X, picture.UpperUv.Y);
        corners[2].Uv = picture.UpperUv;
        corners[3].Uv = new Vector2(picture.UpperUv.X, picture.LowerUv.Y);
    }
}
