/*
 * Places and scales a territory by aspect ratio: a matching entry of _specifiedSizes wins,
 * otherwise the ranges from SetParams are interpolated, and without either nothing moves. Apply
 * runs on the first frame, in SetParams and whenever the ratio changes. OnCreate has to record the
 * scale before that, because Place multiplies it.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using model.content;

namespace world.buildings;

/// <summary>Position and scale of a territory for one aspect ratio.</summary>
public sealed class SpecifiedMoverSize
{
    [Bound] public float Ratio, Offset, Size;
}

/// <summary>Fits a territory to the aspect ratio of the screen.</summary>
public sealed class WorldMover : Component
{
    const float WideRatio = 5 / 3f;

    [Bound] Vector2 _initPos;
    [Bound] SpecifiedMoverSize[] _specifiedSizes = [];
    Vector2 _initScale;
    float _ratio;
    MaxMinVal? _wideOffsets, _tightOffsets, _wideSizes, _tightSizes;

    public void SetParams(MaxMinVal wideOffset, MaxMinVal tightOffset, MaxMinVal wideSize, MaxMinVal tightSize)
    {
        (_wideOffsets, _tightOffsets, _wideSizes, _tightSizes) = (wideOffset, tightOffset, wideSize, tightSize);
        Apply(Screen.Aspect);
    }

    protected override void OnCreate() => _initScale = Node.Scale;
    protected override void OnFirstFrame() => Apply(Screen.Aspect);

    /// <summary>Adapts to a resized window.</summary>
    protected override void OnUpdate()
    {
        if (_ratio != Screen.Aspect) Apply(Screen.Aspect);
    }

    /// <param name="ratio">Width divided by height.</param>
    public void Apply(float ratio)
    {
        _ratio = ratio;
        // An entry matches if it is less than 0.1 away, and the first match counts. Otherwise the
        // fraction for the wide ranges is 0.5 at a ratio of 5/3 and 1 at 7/3; for the tight ones
        // it is 0.5 at 1.5.
        if (Array.Find(_specifiedSizes, own => Math.Abs(own.Ratio - ratio) < 0.1f) is { } specified) Place(specified.Offset, specified.Size);
        else if (_wideSizes == null) return;
        else if (ratio >= WideRatio) Place(_wideOffsets!.GetLerp((ratio - 1) / (4 / 3f)), _wideSizes.GetLerp((ratio - 1) / (4 / 3f)));
        else Place(_tightOffsets!.GetLerp(ratio - 1), _tightSizes!.GetLerp(ratio - 1));
    }

    void Place(float offset, float size)
    {
        // Both values start from the initial ones, so repeated calls do not accumulate.
        Node.LocalPosition = _initPos + new Vector2(offset, 0);
        Node.Scale = _initScale * size;
    }
}
