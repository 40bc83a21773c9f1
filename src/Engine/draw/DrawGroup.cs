namespace engine.draw;

/// <summary>Things that are drawn without anything else between them.</summary>
sealed class DrawGroup
{
    readonly List<DrawItem> _items = [];

    /// <summary>Whether the items are sorted; otherwise they keep the order of the tree.</summary>
    public bool IsSorted { get; private set; }

    /// <summary>Whether it is drawn separately and then added as one picture.</summary>
    public bool IsLayer { get; private set; }

    /// <summary>Opacity of the layer's picture.</summary>
    public float Alpha { get; private set; }

    public void Begin(bool isSorted, bool isLayer, float alpha)
    {
        _items.Clear();
        Alpha = alpha;
        IsSorted = isSorted;
        IsLayer = isLayer;
    }

    public void Add(int sortingLayer, int sortingOrder, float z, DrawItem item)
    {
        item.Sequence = _items.Count;
        if (IsSorted) item.Key = GetKey(sortingLayer, sortingOrder, z);
        _items.Add(item);
    }

    public List<DrawItem> GetItemsInOrder()
    {
        if (IsSorted) _items.Sort();
        return _items;
    }

    /// <summary>Combines layer, order and depth into one number that increases from back to front.</summary>
    public static ulong GetKey(int sortingLayer, int sortingOrder, float z)
    {
        uint depth = BitConverter.SingleToUInt32Bits(-z + 0f);
        depth = (depth & 0x80000000) != 0 ? ~depth : depth | 0x80000000;
        uint order = (uint)(Math.Clamp(sortingOrder, -0x800000, 0x7fffff) + 0x800000);
        return (ulong)sortingLayer << 56 | (ulong)order << 32 | depth;
    }
}

struct DrawItem : IComparable<DrawItem>
{
    public ulong Key;
    public int Sequence;
    public float Alpha;

    /// <summary>The thing to draw; null if this is a group.</summary>
    public Drawable? Drawable;
    public DrawGroup? Group;
    public Clip? Clip;

    public readonly int CompareTo(DrawItem other)
    {
        int byKey = Key.CompareTo(other.Key);
        return byKey != 0 ? byKey : Sequence.CompareTo(other.Sequence);
    }
}
