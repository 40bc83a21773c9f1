using engine.scene;

namespace engine.draw;

/// <summary>New parts of the scene that stay invisible until their textures are loaded.</summary>
/// <param name="collect">Adds everything that a part draws to the list.</param>
sealed class LoadingParts(Action<Node, DrawList> collect)
{
    /// <summary>Seconds after which a part is shown even if its textures are not loaded yet.</summary>
    const double LongestTime = 0.5;

    readonly List<(Node Part, double End)> _parts = [];
    readonly DrawList _list = new();

    public void Add(Node part) => _parts.Add((part, Engine.Current.Clock.SinceLaunch + LongestTime));

    public bool Contains(Node part)
    {
        foreach (var loading in _parts)
            if (loading.Part == part) return true;
        return false;
    }

    /// <summary>Shows all parts at once.</summary>
    public void Clear() => _parts.Clear();

    /// <summary>Loads textures for a moment, and shows the parts that need no more.</summary>
    public void Step(IGraphics graphics)
    {
        for (int i = _parts.Count - 1; i >= 0; i--)
        {
            var (part, end) = _parts[i];
            _list.Clear();
            if (part.Exists) collect(part, _list);
            if (graphics.Load(_list) || Engine.Current.Clock.SinceLaunch >= end) _parts.RemoveAt(i);
        }
    }
}
