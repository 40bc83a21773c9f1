using System.Numerics;
using engine.scene;

namespace engine.ui.layout;

/// <summary>Determines how much space nodes need. Axis 0 is the width, 1 the height.</summary>
static class Measure
{
    public static Vector2 Preferred(Node node) => node.HasLayout ? new Vector2(Preferred(node, 0), Preferred(node, 1)) : default;

    /// <summary>Returns the preferred size of the node's content, or the node's current size if its content has none.</summary>
    public static float Preferred(Node node, int axis)
    {
        float largest = -1;
        foreach (var component in node.ComponentList)
            if (component is IMeasured measured && component.Enabled)
                largest = Math.Max(largest, axis == 0 ? measured.PreferredWidth : measured.PreferredHeight);
        return largest >= 0 ? largest : node.Size[axis];
    }

    /// <summary>Returns the size of a child unless the layout group stretches or shrinks it.</summary>
    public static float Wanted(Node node, int axis)
    {
        if (Part<LayoutItem>(node) is { } item && item.Controls(axis))
        {
            float size = item.Preferred[axis] >= 0 ? item.Preferred[axis] : HasContent(node) ? Preferred(node, axis) : 0;
            return Math.Max(size, item.Min[axis]);
        }
        return Part<SizeFitter>(node) is { } fitter && fitter.Fits(axis) ? Preferred(node, axis) : node.Size[axis];
    }

    /// <summary>Returns the minimum size of a child.</summary>
    public static float Min(Node node, int axis) =>
        Part<LayoutItem>(node) is { } item && item.Controls(axis) ? item.Min[axis] : Wanted(node, axis);

    public static float Grow(Node node, int axis) => Part<LayoutItem>(node)?.Grow[axis] ?? 0;

    public static bool IsSetByGroup(Node node, int axis) =>
        node.Parent is { } parent && Part<LayoutGroup>(parent) is { } group && !IsIgnored(node) && group.SetsSizeOf(node, axis);

    public static bool IsIgnored(Node node) => Part<LayoutItem>(node) is { IgnoresLayout: true };

    public static T? Part<T>(Node node) where T : Component
    {
        if (!node.HasLayout) return null;
        foreach (var component in node.ComponentList)
            if (component is T part && component.Enabled && !component.IsDestroyed) return part;
        return null;
    }

    static bool HasContent(Node node)
    {
        foreach (var component in node.ComponentList)
            if (component is IMeasured && component.Enabled) return true;
        return false;
    }
}
