/*
 * Shows up to four glasses and takes them away one at a time. Init stores the colours and must run
 * before RemovePart, which starts the glass's effect and its delayed call. OnUpdate checks these
 * calls against the game clock, and a due call hides its glass and plays the hit.
 */
using System.Numerics;
using core;
using engine;
using engine.scene;

namespace match3.view;

/// <summary>Four glasses on a tray. A match of its colour removes a glass.</summary>
public sealed class MinibarViewController : ObstacleViewController
{
    [Bound] ColoredElementBase[] _cups;

    /// <summary>
    /// One call per glass, so removals with overlapping delays don't replace each other. The part
    /// number indexes glasses, colours and calls alike.
    /// </summary>
    readonly DelayedCall[] _removals;
    IReadOnlyList<uint> _colors = [];
    IFieldEffects? _effects;
    MainThreadQueue? _mainThread;

    public MinibarViewController() => _removals = [Removal(0), Removal(1), Removal(2), Removal(3)];

    /// <param name="colors">Per glass; 0 for none.</param>
    public void Init(IFieldEffects? effects, MainThreadQueue? mainThread, IReadOnlyList<uint> colors, Vector3 position)
    {
        (_effects, _mainThread, _colors) = (effects, mainThread, colors);
        SetPosition(position);
        for (int i = 0; i < _cups.Length; i++)
        {
            _cups[i].Node.ActiveSelf = colors[i] != 0;
            _cups[i].Modify(colors[i]);
        }
    }

    public void RemovePart(int part, float delay, bool playDestroySound)
    {
        // The position is read now, while the glass is still in place. Without effects or a queue,
        // the glass still disappears after the delay.
        if (_effects != null) _mainThread?.ExecuteCoroutine(_effects.ShowMinibarCupVFX(_cups[part].Node.Position, _colors[part], delay, playDestroySound));
        _removals[part].Start(delay);
    }

    /// <summary>Removes the tray after all its glasses.</summary>
    public void Remove() => Play("destroy");

    protected override void OnUpdate()
    {
        foreach (var removal in _removals) removal.Update(Engine.Current.Clock.Time);
    }

    DelayedCall Removal(int part) => new(() =>
    {
        _cups[part].Node.ActiveSelf = false;
        Play("hit");
    });
}
