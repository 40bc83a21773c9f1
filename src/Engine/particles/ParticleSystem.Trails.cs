/*
 * Keeps the last positions of each particle in one flat array and draws them as ribbons. Each
 * particle's slots form a ring, and all rings share the index of the newest point. Trails belong
 * to particles by index, so code that adds, moves or makes room for particles must also call
 * BeginTrail, MoveTrail or ReserveTrails.
 */
using System.Numerics;
using engine.draw;

namespace engine.particles;

/// <summary>The streaks behind particles: each particle remembers its last positions, all taken at the same times.</summary>
public sealed partial class ParticleSystem
{
    const int TrailPoints = 8;

    Vector2[] _trails = [];
    int _newestPoint;
    float _sincePoint;

    void ReserveTrails()
    {
        if (Trail > 0 && _trails.Length < _particles.Length * TrailPoints) Array.Resize(ref _trails, _particles.Length * TrailPoints);
    }

    void BeginTrail(int particle)
    {
        // Overwrites the path that an earlier particle left in these slots, so the new streak
        // starts with no length.
        if (Trail > 0) TrailOf(particle).Fill(_particles[particle].Position);
    }

    void MoveTrail(int from, int to)
    {
        if (Trail > 0) TrailOf(from).CopyTo(TrailOf(to));
    }

    void ExtendTrails(float seconds)
    {
        if (Trail <= 0) return;
        _sincePoint += seconds;
        if (_sincePoint < Trail / TrailPoints) return;
        _sincePoint = 0;
        // Steps backwards, from 0 to 7 to 6, so that reading upwards from here goes from new to
        // old.
        _newestPoint = (_newestPoint + TrailPoints - 1) % TrailPoints;
        for (int i = 0; i < _count; i++) TrailOf(i)[_newestPoint] = _particles[i].Position;
    }

    Span<Vector2> TrailOf(int particle) => _trails.AsSpan(particle * TrailPoints, TrailPoints);

    /// <summary>Streaks are drawn behind all particles.</summary>
    void DrawTrails(DrawList list, Vertex look)
    {
        int perParticle = Ribbon.CornersOf(TrailPoints + 1), filled = 0;
        var sprite = TrailSprite ?? (_sprites.Length > 0 ? _sprites[0] : null);
        var corners = GetCorners(perParticle);
        Span<Vector2> points = stackalloc Vector2[TrailPoints + 1];
        for (int i = 0; i < _count; i++)
        {
            float size = Appear(_particles[i], ref look);
            if (size <= 0) continue;
            var trail = TrailOf(i);
            points[0] = _particles[i].Position;
            // Unrolls the ring behind the current position: with _newestPoint 5, slots 5 to 7 go
            // to points 1 to 3, and slots 0 to 4 to points 4 to 8.
            trail[_newestPoint..].CopyTo(points[1..]);
            trail[.._newestPoint].CopyTo(points[(1 + TrailPoints - _newestPoint)..]);
            Ribbon.Build(points, size * TrailWidth, look, sprite, corners.Slice(filled, perParticle));
            filled += perParticle;
        }
        Flush(list, corners[..filled], sprite?.Texture ?? Texture.White);
    }
}
