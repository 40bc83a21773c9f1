using engine.draw;
using engine.scene;
using spares.effects;

namespace spares.world;

/// <summary>Lets sprite masks uncover another territory behind this one during a transition. Called by animations of views.</summary>
public sealed class TerritoryMasking : Component, IDrawScope
{
    const int HiddenOrder = 500;

    readonly Clip _clip = new();

    public bool IsPreparedForHide { get; private set; }

    public void PrepareToHide() => IsPreparedForHide = true;
    public void PrepareToShow() => IsPreparedForHide = false;

    void IDrawScope.Enter(ref DrawScope scope)
    {
        if (!IsPreparedForHide) return;
        scope.SortAsGroup(SortingLayers.IndexOf(SortingLayers.Default), HiddenOrder);
        SpriteMask.Apply(ref scope, _clip, HiddenOrder, isInverted: true);
    }
}
