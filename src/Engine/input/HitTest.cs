/*
 * Walks the node tree once for each camera that has no target, the last camera first, and gathers
 * the nodes that take a tap at the point. Collect applies a node's scopes, CollectWithin tests the
 * node and goes on to its children, and GetHit gives each hit its place in the drawing order. The
 * point and the running number are fields shared by the whole walk.
 */
using System.Numerics;
using engine.draw;
using engine.scene;

namespace engine.input;

/// <summary>Finds the elements at a point of the screen, following the drawing order.</summary>
sealed class HitTest(Renderer renderer, Node root)
{
    /// <summary>
    /// Reused by each search, so a result is valid only until the next call of Find.
    /// </summary>
    readonly List<Hit> _hits = [];
    Vector2 _world;
    int _sequence;

    /// <summary>Returns all elements that take taps at a point, topmost first.</summary>
    public IReadOnlyList<Hit> Find(Vector2 screen)
    {
        _hits.Clear();
        for (int i = renderer.Cameras.Count - 1; i >= 0; i--)
        {
            var camera = renderer.Cameras[i];
            if (camera.Target != null) continue;
            // Only this camera's hits are sorted, so they stay behind those of cameras visited
            // before. The running number can therefore restart.
            int first = _hits.Count;
            _sequence = 0;
            _world = camera.ScreenToWorld(screen);
            Collect(root, new DrawScope(camera), new Group());
            _hits.Sort(first, _hits.Count - first, null);
        }
        return _hits;
    }

    void Collect(Node node, in DrawScope scope, in Group group)
    {
        if (!node.HasScopes)
        {
            CollectWithin(node, scope, group);
            return;
        }
        // A copy, so that the scopes of this node reach its children but not its siblings.
        var inner = scope;
        foreach (var component in node.ComponentList)
            if (component is IDrawScope part && component.IsActive) part.Enter(ref inner);
        // Enter runs before CollectWithin and clears the kind in the same variable, so the
        // children do not open this group again.
        CollectWithin(node, inner, inner.Kind == DrawScope.GroupKind.None ? group : Enter(node, ref inner, group));
    }

    void CollectWithin(Node node, in DrawScope scope, in Group group)
    {
        // Without a clip the comparison yields true, so nothing is cut off. A node that fails here
        // still has its children searched.
        if (node.HearsPointer && scope.IsVisible && scope.TakesTaps && TakesTapAt(node, _world) && scope.Clip?.Contains(_world) != false)
            _hits.Add(GetHit(node, scope.Camera, group));
        foreach (var child in node.ChildList)
            if (child.IsPresent) Collect(child, scope, group);
    }

    Group Enter(Node node, ref DrawScope scope, Group outer)
    {
        var kind = scope.Kind;
        scope.Kind = DrawScope.GroupKind.None;
        // Within an open group only a canvas starts a new one; other groups dissolve into the
        // outer one.
        if (outer.IsOpen && kind != DrawScope.GroupKind.Canvas) return outer;
        return new Group(true, kind == DrawScope.GroupKind.Sorted,
            DrawGroup.GetKey(scope.SortingLayer, scope.SortingOrder, node.WorldZ), _sequence++);
    }

    Hit GetHit(Node node, Camera camera, Group group)
    {
        // Numbers are given before the children are visited, so with equal keys a child lies above
        // its parent.
        int sequence = _sequence++;
        // In a group that is not sorted, only the order of the tree counts, so the inner key is 0.
        if (group is { IsOpen: true, IsSorted: false }) return new Hit(node, camera, group.Key, group.Sequence, 0, sequence);
        var looks = node.GetBelow<Drawable>();
        ulong key = looks == null
            ? DrawGroup.GetKey(SortingLayers.IndexOf(SortingLayers.Default), 0, node.WorldZ)
            : DrawGroup.GetKey(looks.SortingLayerIndex, looks.SortingOrder, looks.Node.WorldZ);
        // In a sorted group the key of the drawable orders hits only within the group. Outside
        // groups, a hit competes with whole groups by its own key and number.
        return group.IsOpen
            ? new Hit(node, camera, group.Key, group.Sequence, key, sequence)
            : new Hit(node, camera, key, sequence, 0, 0);
    }

    static bool TakesTapAt(Node node, Vector2 world)
    {
        bool hears = false;
        foreach (var component in node.ComponentList)
        {
            if (!component.IsActive) continue;
            // The first active TapArea decides alone, even if it rejects the point and a handler
            // came before it. The node's own area counts only without one.
            if (component is TapArea area) return area.Contains(world);
            hears |= component is IPointerHandler;
        }
        return hears && node.Contains(world);
    }

    /// <summary>Elements that are drawn together: the group has a position in the world, its parts have theirs within it.</summary>
    readonly record struct Group(bool IsOpen, bool IsSorted, ulong Key, int Sequence);
}

/// <summary>An element under the pointer, with its position in the drawing order.</summary>
readonly record struct Hit(Node Node, Camera Camera, ulong Key, int Sequence, ulong InnerKey, int InnerSequence) : IComparable<Hit>
{
    /// <summary>Elements that are drawn later come first.</summary>
    public int CompareTo(Hit other) =>
        (other.Key, other.Sequence, other.InnerKey, other.InnerSequence).CompareTo((Key, Sequence, InnerKey, InnerSequence));
}
