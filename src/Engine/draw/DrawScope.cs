namespace engine.draw;

/// <summary>A component that controls how its node and everything below it is drawn.</summary>
public interface IDrawScope
{
    void Enter(ref DrawScope scope);
}

/// <summary>How a part of the tree is drawn.</summary>
public struct DrawScope
{
    internal enum GroupKind : byte { None, Canvas, Sorted, Layer }

    public DrawScope(Camera camera)
    {
        Camera = camera;
        IsVisible = camera.Sees(CullingLayer.Default);
    }

    /// <summary>The camera that draws the tree.</summary>
    public readonly Camera Camera;

    public float Alpha = 1;

    /// <summary>Opacity of the enclosing layers.</summary>
    internal float LayerAlpha = 1;
    public Clip? Clip;
    public bool IsVisible;

    /// <summary>Whether the pointer finds this part; otherwise it finds whatever is behind it.</summary>
    public bool TakesTaps = true;

    internal GroupKind Kind;
    internal int SortingLayer, SortingOrder;

    /// <summary>Draws the part in tree order and sorts it as a whole, even within another canvas.</summary>
    public void SortAsCanvas(int sortingLayer, int sortingOrder) => OpenGroup(GroupKind.Canvas, sortingLayer, sortingOrder);

    /// <summary>Sorts the part's contents by layer, order and depth, and sorts the part as a whole among others.</summary>
    public void SortAsGroup(int sortingLayer, int sortingOrder) => OpenGroup(GroupKind.Sorted, sortingLayer, sortingOrder);

    /// <summary>Draws the part separately and then adds it as one picture.</summary>
    public void GatherInLayer(int sortingLayer, int sortingOrder) => OpenGroup(GroupKind.Layer, sortingLayer, sortingOrder);

    /// <summary>A part that leaves the enclosing layers applies their opacity itself.</summary>
    internal void LeaveLayers()
    {
        Alpha *= LayerAlpha;
        LayerAlpha = 1;
    }

    /// <summary>Everything from here on is drawn opaque and fades with its layer. Returns the layer's opacity.</summary>
    internal float FadeAsLayer()
    {
        float alpha = Alpha;
        LayerAlpha *= alpha;
        Alpha = 1;
        return alpha;
    }

    void OpenGroup(GroupKind kind, int sortingLayer, int sortingOrder)
    {
        Kind = kind;
        SortingLayer = sortingLayer;
        SortingOrder = sortingOrder;
    }
}
