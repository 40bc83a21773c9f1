/*
 * Keeps rockets in flight under their numbers, so that later calls to move or remove one reach the
 * view taken for it. AddPropeller borrows that view from the effect pool and activates it. A
 * rocket counts as landed once its node is inactive, which TakeBackLanded looks for before it
 * returns the view and forgets the number.
 */
using System.Numerics;
using match3.model;

namespace match3.view.effects;

/// <summary>Flying rockets, by the numbers that the rules assign.</summary>
public sealed class FlyingRockets(VFXController layer)
{
    readonly Dictionary<int, PropellerVFXController> _rockets = [];
    readonly List<int> _landed = [];

    internal Match3Levels.PropellerSettings Settings { get; set; } = new();

    public void AddPropeller(int id, GameFieldChipData.SPEC_LOGIC specLogic, uint orientation, Vector2 position, Vector2 speed, float speedZ)
    {
        // The number is checked first, so that a repeated one takes no view from the pool. If the
        // pool has none, later calls for this number do nothing.
        if (_rockets.ContainsKey(id) || layer.GetFromPool(VFX_TYPE.PROPELER, false) is not { } view) return;
        var rocket = view.Require<PropellerVFXController>();
        rocket.SetData(Settings, specLogic, orientation, position, speed, speedZ);
        view.ActiveSelf = true;
        _rockets.Add(id, rocket);
    }

    /// <inheritdoc cref="PropellerVFXController.Move"/>
    public void MovePropeller(int id, float flyDuration, Vector2 position, Vector2 target, Vector2 speed, float z, float speedZ) =>
        _rockets.GetValueOrDefault(id)?.Move(flyDuration, position, target, speed, z, speedZ);

    /// <inheritdoc cref="PropellerVFXController.Remove"/>
    public void RemovePropeller(int id, float destroyDuration) => _rockets.GetValueOrDefault(id)?.Remove(destroyDuration);

    /// <summary>Returns landed rockets to the pool. Called in every frame.</summary>
    internal void TakeBackLanded()
    {
        if (_rockets.Count == 0) return;
        foreach (var (id, rocket) in _rockets)
            if (!rocket.Node.ActiveSelf) _landed.Add(id);
        // Removal waits for a second loop, so that the dictionary is not changed while it is
        // enumerated.
        foreach (var id in _landed)
        {
            layer.ReturnToPool(VFX_TYPE.PROPELER, _rockets[id].Node);
            _rockets.Remove(id);
        }
        _landed.Clear();
    }

    /// <summary>
    /// Forgets the numbers only; the views are not returned to the pool here.
    /// </summary>
    internal void Clear() => _rockets.Clear();
}
