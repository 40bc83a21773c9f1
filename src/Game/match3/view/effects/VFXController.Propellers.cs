/*
 * Passes the course of flying rockets on to _rockets. AddPropeller registers a rocket under its
 * number, and MovePropeller and RemovePropeller look it up by that number. When Find returns null
 * for a number, the call does nothing.
 */
using System.Numerics;
using match3.model;

namespace match3.view.effects;

/// <summary>Flying rockets, by the numbers that the rules give them.</summary>
partial class VFXController
{
    readonly FlyingRockets _rockets;

    public void AddPropeller(int propId, GameFieldChipData.SPEC_LOGIC specLogic, uint orientation, Vector2 position, Vector2 speed, float speedZ) =>
        _rockets.Add(propId, specLogic, orientation, position, speed, speedZ);

    /// <inheritdoc cref="PropellerVFXController.Move"/>
    public void MovePropeller(int propId, float flyDuration, Vector2 position, Vector2 speed, float z, float speedZ) =>
        _rockets.Find(propId)?.Move(flyDuration, position, speed, z, speedZ);

    /// <inheritdoc cref="PropellerVFXController.Remove"/>
    public void RemovePropeller(int propId, float destroyDuration) => _rockets.Find(propId)?.Remove(destroyDuration);
}
