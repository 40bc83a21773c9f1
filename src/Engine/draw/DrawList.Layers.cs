using System.Numerics;

namespace engine.draw;

/// <summary>Gathering a part of the picture aside and laying it on as one piece.</summary>
public sealed partial class DrawList
{
    readonly List<RenderTexture> _layerTargets = [];
    readonly Stack<(Rect View, RenderTexture? Target)> _below = new();
    Clip? _layerOwner;

    /// <summary>What follows is drawn aside, on a transparent ground, until <see cref="EndLayer"/>.</summary>
    public void BeginLayer()
    {
        Clip = null;
        OpenLayer();
    }

    /// <summary>Lays the layer on what was drawn before it.</summary>
    public void EndLayer(float alpha = 1)
    {
        Clip = null;
        CloseLayer(null, alpha);
    }

    void OpenLayer()
    {
        var pass = _passes[_passCount - 1];
        if (_below.Count == _layerTargets.Count) _layerTargets.Add(new RenderTexture($"layer {_below.Count + 1}"));
        var target = _layerTargets[_below.Count];
        _below.Push((pass.View, pass.Target));
        Begin(pass.View, target, Color.Clear);
    }

    void CloseLayer(Clip? clip, float alpha)
    {
        var (view, target) = _below.Pop();
        Begin(view, target);
        var layer = _layerTargets[_below.Count];
        var (place, oldAlpha, material) = (Place, Alpha, _material);
        (Place, Alpha, _material, _clip) = (Matrix3x2.Identity, alpha, null, clip);
        Vertex corner = new() { Color = uint.MaxValue };
        Span<Vertex> corners = [corner, corner, corner, corner];
        (corners[0].Position, corners[0].Uv) = (view.Min, new Vector2(0, 1));
        (corners[1].Position, corners[1].Uv) = (new Vector2(view.Left, view.Top), Vector2.Zero);
        (corners[2].Position, corners[2].Uv) = (view.Max, new Vector2(1, 0));
        (corners[3].Position, corners[3].Uv) = (new Vector2(view.Right, view.Bottom), Vector2.One);
        AddQuads(corners, layer);
        (Place, Alpha, _material, _clip) = (place, oldAlpha, material, null);
    }

    /// <summary>Opens and closes layers until the one that this clip opened is on top.</summary>
    void EnterLayerOf(Clip? owner)
    {
        while (_layerOwner != null && !IsWithin(owner, _layerOwner))
        {
            var outside = _layerOwner.Outside;
            CloseLayer(outside, 1);
            _layerOwner = outside?.LayerOwner;
        }
        if (owner == _layerOwner) return;
        EnterLayerOf(owner!.Outside?.LayerOwner);
        OpenLayer();
        _layerOwner = owner;
    }

    static bool IsWithin(Clip? inner, Clip outer)
    {
        for (; inner != null; inner = inner.Outside?.LayerOwner)
            if (inner == outer) return true;
        return false;
    }

    void ResetLook()
    {
        _below.Clear();
        _layerOwner = _clip = null;
        _material = null;
        Place = Matrix3x2.Identity;
        Alpha = 1;
    }
}
