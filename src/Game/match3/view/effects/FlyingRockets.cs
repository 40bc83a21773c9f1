/*
 * Keeps the rockets in flight under their ids, from the moment Add takes a node from the layer's
 * pool until TakeBackLanded finds that node inactive and returns it. Find gives null for an id
 * that is not in flight. Clear only forgets the rockets and returns no node to the pool.
 */
using System.Numerics;
using match3.model;

namespace match3.view.effects;

/// <summary>The rockets in the air, by the numbers that the rules give them.</summary>
sealed class FlyingRockets(VFXController layer)
{
    readonly Dictionary<int, PropellerVFXController> _rockets = [];
    readonly List<int> _landed = [];

    public Match3Levels.PropellerSettings Settings { get; set; } = new();

    public void Add(int id, GameFieldChipData.SPEC_LOGIC specLogic, uint orientation, Vector2 position, Vector2 speed, float speedZ)
    {
        // A known id is turned away before the pool is asked, so a repeated Add takes no second
        // node.
        if (_rockets.ContainsKey(id) || layer.GetFromPool(VFX_TYPE.PROPELER, false) is not { } view) return;
        var rocket = view.Require<PropellerVFXController>();
        rocket.SetData(Settings, specLogic, orientation, position, speed, speedZ);
        // Must be on before the next TakeBackLanded, which takes an inactive node for a landed
        // rocket.
        view.ActiveSelf = true;
        _rockets.Add(id, rocket);
    }

    public PropellerVFXController? Find(int id) => _rockets.GetValueOrDefault(id);

    /// <summary>In every frame: gives back those that have landed.</summary>
    public void TakeBackLanded()
    {
        if (_rockets.Count == 0) return;
        foreach (var (id, rocket) in _rockets)
            if (!rocket.Node.ActiveSelf) _landed.Add(id);
        foreach (var id in _landed)
        {
            layer.ReturnToPool(VFX_TYPE.PROPELER, _rockets[id].Node);
            _rockets.Remove(id);
        }
        _landed.Clear();
    }

    public void Clear() => _rockets.Clear();
}
