using System.Numerics;
using match3.model;

namespace match3.view.effects;

/// <summary>Flying rockets, by the numbers that the rules give them.</summary>
partial class VFXController
{
    readonly Dictionary<int, PropellerVFXController> _propellers = [];
    readonly List<int> _landed = [];

    public void AddPropeller(int propId, GameFieldChipData.SPEC_LOGIC specLogic, uint orientation, Vector2 position, Vector2 speed, float speedZ)
    {
        if (_propellers.ContainsKey(propId) || GetFromPool(VFX_TYPE.PROPELER, false) is not { } rocket) return;
        var propeller = rocket.Require<PropellerVFXController>();
        propeller.SetData(_propellerSettings, specLogic, orientation, position, speed, speedZ);
        rocket.ActiveSelf = true;
        _propellers.Add(propId, propeller);
    }

    /// <inheritdoc cref="PropellerVFXController.Move"/>
    public void MovePropeller(int propId, float flyDuration, Vector2 position, Vector2 speed, float z, float speedZ)
    {
        if (_propellers.TryGetValue(propId, out var propeller)) propeller.Move(flyDuration, position, speed, z, speedZ);
    }

    /// <inheritdoc cref="PropellerVFXController.Remove"/>
    public void RemovePropeller(int propId, float destroyDuration)
    {
        if (_propellers.TryGetValue(propId, out var propeller)) propeller.Remove(destroyDuration);
    }

    void TakeBackPropellers()
    {
        if (_propellers.Count == 0) return;
        foreach (var (id, propeller) in _propellers)
            if (!propeller.Node.ActiveSelf) _landed.Add(id);
        foreach (var id in _landed)
        {
            ReturnToPool(VFX_TYPE.PROPELER, _propellers[id].Node);
            _propellers.Remove(id);
        }
        _landed.Clear();
    }
}
