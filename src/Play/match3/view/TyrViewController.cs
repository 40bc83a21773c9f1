using System.Numerics;
using engine.animation.elements;
using engine.scene;

namespace match3.view;

/// <summary>A shooting range with eight coloured ducks, two in every cell.</summary>
public sealed class TyrViewController : ObstacleViewController<IReadOnlyList<uint>>
{
    [Bound] ColoredElementBase[] _ducks;

    IReadOnlyList<uint> _colors = [];
    Action<Vector3, float>? _updateCallback;
    bool _activated;

    /// <param name="colors">Per duck; 0 for none.</param>
    /// <param name="updateCallback">Called for the duck that is hit, with its position in the world and its angle.</param>
    public void Init(Vector3 position, IReadOnlyList<uint> colors, Action<Vector3, float> updateCallback)
    {
        (_colors, _updateCallback) = (colors, updateCallback);
        SetPosition(position);
        for (int i = 0; i < _ducks.Length; i++)
        {
            _ducks[i].Node.ActiveSelf = colors[i] != 0;
            _ducks[i].Modify(colors[i]);
        }
    }

    public void SetColors(IReadOnlyList<uint> colors, float delay) => ShowLater(colors, delay);

    /// <summary>Starts the range when all ducks are down.</summary>
    public void Activate()
    {
        _activated = true;
        Play("activate");
    }

    public void PlayDestroyAnimation() => Play("destroy");

    protected override void Show(IReadOnlyList<uint> colors)
    {
        for (int i = 0; i < _ducks.Length; i++)
        {
            if (_colors[i] == 0 || colors[i] != 0) continue;
            var duck = _ducks[i].Node;
            _updateCallback?.Invoke(new Vector3(duck.Position, 0), duck.WorldAngle);
            duck.Get<ClipPlayer>()?.Play("fall");
        }
        _colors = colors;
        if (!_activated) Play("hit");
    }
}
