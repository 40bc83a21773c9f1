/*
 * Records where its node has been and draws a ribbon through these places. Enabling chooses the
 * space in which places are kept and forgets the earlier way. Each late update then drops expired
 * places and adds the current one, and Draw hands them to Ribbon and draws the result in that same
 * space.
 */
using System.Numerics;
using engine.scene;

namespace engine.draw;

/// <summary>A streak that a moving node leaves behind it.</summary>
public sealed class Trail : Drawable, IColored
{
    /// <summary>
    /// Oldest first, so expired places are at the front.
    /// </summary>
    readonly List<(Vector2 Place, double Time)> _way = [];
    DrawSpace _space;
    Vector2[] _points = [];
    Vertex[] _corners = [];

    /// <summary>Seconds until the end of the streak catches up with the node.</summary>
    [field: Bound] public float Life { get; set; } = 0.3f;
    [field: Bound] public float Width { get; set; } = 30;
    [field: Bound] public Color Color { get; set; } = Color.White;
    public float Alpha { get => Color.A; set => Color = Color.WithAlpha(value); }

    /// <summary>Its middle column is stretched along the streak.</summary>
    [field: Bound] public Sprite? Sprite { get; set; }
    [field: Bound] public Material? Material { get; set; }

    public void Clear() => _way.Clear();

    protected internal override void OnEnable()
    {
        _space = DrawSpace.Around(Node);
        Clear();
    }

    protected internal override void OnLateUpdate()
    {
        double now = Engine.Current.Clock.Time;
        int old = 0;
        while (old < _way.Count && _way[old].Time < now - Life) old++;
        _way.RemoveRange(0, old);
        var place = _space.From(Node).Translation;
        // A resting node adds nothing until its last place expires. The way thus shrinks to one
        // place, too few for Draw.
        if (_way.Count == 0 || _way[^1].Place != place) _way.Add((place, now));
    }

    protected internal override void Draw(DrawList list)
    {
        if (_way.Count < 2 || Color.A <= 0) return;
        // Both arrays grow together, to twice the need, so a lengthening way rarely allocates.
        // They may be longer than the way, hence the slices below.
        if (_points.Length < _way.Count)
        {
            _points = new Vector2[_way.Count * 2];
            _corners = new Vertex[Ribbon.CornersOf(_points.Length)];
        }
        // Reversed: point 0 is the newest place, next to the node.
        for (int i = 0; i < _way.Count; i++) _points[i] = _way[^(i + 1)].Place;
        Vertex look = new() { Color = Color.Pack() };
        new Look(Material).Apply(new Span<Vertex>(ref look), default);
        var corners = _corners.AsSpan(0, Ribbon.CornersOf(_way.Count));
        Ribbon.Build(_points.AsSpan(0, _way.Count), Width, look, Sprite, corners);
        list.Place = _space.ToWorld;
        list.Material = Material;
        list.AddQuads(corners, Sprite?.Texture ?? Texture.White);
    }
}
