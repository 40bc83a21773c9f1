/*
 * Recalculates layouts whose state hash differs from the one remembered after their last run. For
 * each such part it climbs to the outermost connected group and redoes that whole tree: sizes are
 * collected from the children up, then set from the top down. Passes repeat until one finds no
 * change or the limit is reached. Step does this for all registered parts, the static Rebuild for
 * those under one node.
 */
using engine.scene;

namespace engine.ui.layout;

/// <summary>Updates canvases and layouts once per frame, after all updates and before drawing.</summary>
public sealed class LayoutStage
{
    /// <summary>Layouts may depend on each other, and some never settle.</summary>
    const int MaxPasses = 4;

    readonly List<Canvas> _canvases = [];
    readonly List<LayoutPart> _parts = [];

    internal LayoutStage() { }

    /// <summary>Updates the layouts on this node and below it now, so that positions and sizes can be read.</summary>
    public static void Rebuild(Node node)
    {
        var parts = node.AllBelow<LayoutPart>();
        // The first pass ignores the hashes, so every enabled part is calculated at least once.
        for (int pass = 0; pass < MaxPasses && Rebuild(parts, onlyChanged: pass > 0); pass++) { }
    }

    internal void Add(Canvas canvas) => _canvases.Add(canvas);
    internal void Remove(Canvas canvas) => _canvases.Remove(canvas);
    internal void Add(LayoutPart part) => _parts.Add(part);
    internal void Remove(LayoutPart part) => _parts.Remove(part);

    internal void Step()
    {
        foreach (var canvas in _canvases) canvas.FollowCamera();
        for (int pass = 0; pass < MaxPasses && Rebuild(_parts, onlyChanged: true); pass++) { }
    }

    static bool Rebuild(List<LayoutPart> parts, bool onlyChanged)
    {
        bool hasChanged = false;
        foreach (var part in parts)
        {
            // A part that was remembered with an earlier part's tree in this pass counts as
            // unchanged and is not redone.
            if (!part.Enabled || onlyChanged && !part.HasChanged) continue;
            hasChanged = true;
            var top = part.Node;
            while (top.Parent is { } parent && Measure.Part<LayoutGroup>(parent) != null) top = parent;
            // Widths are completely set before heights are calculated, since a height may depend
            // on the width.
            for (int axis = 0; axis < 2; axis++)
            {
                Calculate(top, axis);
                Set(top, axis);
            }
            // Remembered only after both axes are set, so that the new sizes do not count as
            // another change.
            Remember(top);
        }
        return hasChanged;
    }

    static void Calculate(Node node, int axis)
    {
        if (Measure.Part<LayoutGroup>(node) is not { } group) return;
        if (axis == 0) group.CollectItems();
        foreach (var child in node.ChildList)
            if (child.ActiveSelf) Calculate(child, axis);
        if (axis == 0) group.CalculateLayoutInputHorizontal();
        else group.CalculateLayoutInputVertical();
    }

    static void Set(Node node, int axis)
    {
        // The fitter goes first, because the group divides up the size it sets.
        Measure.Part<SizeFitter>(node)?.SetLayout(axis);
        if (Measure.Part<LayoutGroup>(node) is not { } group) return;
        group.SetLayout(axis);
        foreach (var child in node.ChildList)
            if (child.ActiveSelf) Set(child, axis);
    }

    static void Remember(Node node)
    {
        Measure.Part<SizeFitter>(node)?.Remember();
        if (Measure.Part<LayoutGroup>(node) is not { } group) return;
        group.Remember();
        foreach (var child in node.ChildList)
            if (child.ActiveSelf) Remember(child);
    }
}
