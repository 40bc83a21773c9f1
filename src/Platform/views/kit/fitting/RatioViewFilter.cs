/*
 * Adjusts the listed elements once, on creation, by comparing the screen's ratio with each entry's
 * range. Later changes of the screen have no effect.
 */
using System.Numerics;
using engine;
using engine.scene;

namespace views.kit.fitting;

/// <summary>Hides, moves or scales parts of a view on screens where they would not fit.</summary>
public sealed class RatioViewFilter : Component
{
    [Bound] List<RatioViewFilterData> _filterDatas = [];

    protected override void OnCreate()
    {
        float ratio = ScreenSize.Ratio;
        foreach (var data in _filterDatas)
        {
            // Both limits are included. Entries are independent, so two that match the same
            // element both apply, and their offsets add up.
            if (ratio < data.MinRemoveRatio || ratio > data.MaxRemoveRatio) continue;
            if (data.Element is { } element) Apply(data, element);
            else Log.Error($"RatioViewFilter: set the field Element in {Node.Name} or remove the component!");
        }
    }

    static void Apply(RatioViewFilterData data, Node element)
    {
        if (data.Scale != Vector2.Zero) element.Scale = data.Scale;
        // A zero vector means unset. With only an offset of (0, 20) the element moves and stays
        // visible; with neither value it is hidden.
        if (data.AnchorOffset != Vector2.Zero) element.AnchoredPosition += data.AnchorOffset;
        else if (data.Scale == Vector2.Zero) element.ActiveSelf = false;
    }
}
