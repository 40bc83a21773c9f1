using engine;
using engine.draw;
using engine.scene;

namespace match3.view.effects;

/// <summary>A trail with a tint for each colour.</summary>
public sealed class ColoredTrail : ColoredElementBase
{
    [Bound] Trail _trail;
    [Bound] Color[] _colors;

    public override void Modify(uint color)
    {
        if (color > 0) _trail.Color = _colors[color - 1];
    }
}
