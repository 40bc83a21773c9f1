using System.Numerics;
using engine.scene;

namespace match3.view;

/// <summary>An umbrella with up to eight panels. A hit of its colour lights up a panel, and the last one opens the umbrella.</summary>
public sealed class UmbrellaViewController : ObstacleViewController<uint>
{
    /// <summary>The panels, dim and lit. Their colours come from the level.</summary>
    [Bound] ColoredElementBase[] _panels, _lights;

    [Bound] ColoredElementBase _flash;

    readonly List<uint> _colors = [];
    bool _activated;

    /// <param name="colors">Colours of the panels, with equal ones next to each other; 0 for none.</param>
    public void Init(Vector3 position, IReadOnlyList<uint> colors)
    {
        SetPosition(position);
        _colors.Clear();
        _colors.AddRange(colors);
        for (int i = 0; i < _panels.Length; i++)
        {
            _panels[i].Modify(colors[i]);
            _lights[i].Modify(colors[i]);
            _lights[i].Node.ActiveSelf = colors[i] == 0;
        }
    }

    public void SetColors(uint attackColor, float delay)
    {
        if (!_activated) ShowLater(attackColor, delay);
    }

    public override void ShowTapAnimation()
    {
        if (!_activated) base.ShowTapAnimation();
    }

    public void ShowDestroyAnimation(uint destroyColor)
    {
        _flash.Modify(destroyColor);
        Play("destroy");
    }

    protected override void Show(uint color)
    {
        int panel = color == 0 ? -1 : _colors.IndexOf(color);
        if (panel < 0) return;
        _colors[panel] = 0;
        _lights[panel].Node.ActiveSelf = true;
        _activated = _colors.TrueForAll(static left => left == 0);
        Play(_activated ? "activate" : "hit");
    }
}
