namespace engine.draw;

/// <summary>A component that decides how its node and everything below it is drawn.</summary>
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

    /// <summary>The camera that looks at the tree.</summary>
    public readonly Camera Camera;

    public float Alpha = 1;

    /// <summary>How much is seen of the layers around this part.</summary>
    internal float LayerAlpha = 1;
    public Clip? Clip;
    public bool IsVisible;

    /// <summary>The pointer finds what lies here; else what lies behind it.</summary>
    public bool TakesTaps = true;

    internal GroupKind Kind;
    internal int SortingLayer, SortingOrder;

    /// <summary>The part is drawn in tree order and takes its place in the world as a whole, even within another canvas.</summary>
    public void SortAsCanvas(int sortingLayer, int sortingOrder) => OpenGroup(GroupKind.Canvas, sortingLayer, sortingOrder);

    /// <summary>The part is sorted by layer, order and depth in itself, and takes its place outside as a whole.</summary>
    public void SortAsGroup(int sortingLayer, int sortingOrder) => OpenGroup(GroupKind.Sorted, sortingLayer, sortingOrder);

    /// <summary>The part is drawn aside and then laid on as one picture.</summary>
    public void GatherInLayer(int sortingLayer, int sortingOrder) => OpenGroup(GroupKind.Layer, sortingLayer, sortingOrder);

    /// <summary>A part that leaves the layers around it fades by itself.</summary>
    internal void LeaveLayers()
    {
        Alpha *= LayerAlpha;
        LayerAlpha = 1;
    }

    /// <summary>From here on everything is drawn whole, and fades with the layer that it is drawn into.</summary>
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
