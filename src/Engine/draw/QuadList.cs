namespace engine.draw;

/// <summary>Quads of a graphic that are kept between frames, four corners each: lower left, upper left, upper right, lower right.</summary>
public sealed class QuadList
{
    Vertex[] _corners = new Vertex[4];
    int _count;

    public Span<Vertex> Corners => _corners.AsSpan(0, _count);

    public void Clear() => _count = 0;

    /// <summary>Adds a quad and returns its corners to be filled in.</summary>
    public Span<Vertex> Add()
    {
        if (_count == _corners.Length) Array.Resize(ref _corners, _count * 2);
        _count += 4;
        var corners = _corners.AsSpan(_count - 4, 4);
        corners.Clear();
        return corners;
    }
}
