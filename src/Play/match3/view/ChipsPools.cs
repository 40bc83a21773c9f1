/*
 * Keeps idle pieces, and the views drawn inside them, under one inactive node for reuse. Init has
 * to run first, because Create puts new views under the node that it makes. AddChips and
 * AddVariants fill the pools ahead of time, the Take methods hand out a view and create one if
 * none is left, and the Return methods bring it back. A taken view stays under the inactive node
 * until its user gives it another parent, as Alive and SetChipVariant do.
 */
using engine.scene;
using match3.model;
using model.config;
using views.resources;

namespace match3.view;

/// <summary>
/// Holds pieces that are not on the board. Hundreds of them come and go, so they are created with the level and not during play, unless one is
/// missing.
/// </summary>
sealed class ChipsPools(IResourceManager resources)
{
    readonly List<ChipViewController> _chips = [];
    readonly Dictionary<ChipsPoolType, Queue<ChipVariantViewControllerBase>> _variants = [];
    Node? _layer;

    /// <param name="root">Parent of the pools, which are hidden.</param>
    public void Init(Node root) => _layer = new Node("chips pool", root) { ActiveSelf = false };

    public void AddChips(int count)
    {
        for (int i = 0; i < count; i++) _chips.Add(Create<ChipViewController>("ChipView"));
    }

    public void AddVariants(ChipsPoolType type, int count)
    {
        var queue = Find(type);
        for (int i = 0; i < count; i++)
        {
            var variant = Create<ChipVariantViewControllerBase>(GetTemplate(type));
            // Return finds the queue by this value, so it must be set before the view is handed
            // out.
            variant.PoolType = type;
            queue.Enqueue(variant);
        }
    }

    public ChipViewController TakeChip()
    {
        if (_chips.Count == 0) AddChips(1);
        // Taking the last piece spares the list from moving the others.
        var chip = _chips[^1];
        _chips.RemoveAt(_chips.Count - 1);
        return chip;
    }

    public ChipVariantViewControllerBase TakeVariant(ChipsPoolType type)
    {
        var queue = Find(type);
        if (queue.Count == 0) AddVariants(type, 1);
        return queue.Dequeue();
    }

    public void Return(ChipViewController chip)
    {
        chip.Node.SetParent(_layer, keepWorldPlace: false);
        _chips.Add(chip);
    }

    public void Return(ChipVariantViewControllerBase variant)
    {
        // The reset comes before queueing, so that TakeVariant hands out a returned view without
        // the state of its last use.
        variant.Reset();
        variant.Node.SetParent(_layer, keepWorldPlace: false);
        Find(variant.PoolType).Enqueue(variant);
    }

    /// <summary>Removes all unused pieces.</summary>
    public void Clear()
    {
        // The collections must be emptied together with the nodes, or a later Take would hand out
        // a destroyed view.
        _chips.Clear();
        _variants.Clear();
        _layer?.DestroyChildren();
    }

    /// <summary>
    /// The gold flag only matters for MULTI: with it MULTI gives GOLDEN_MULTI, but COLOR still
    /// gives COLOR. Types without a pool of their own share SIMPLE.
    /// </summary>
    public static ChipsPoolType GetPoolType(GameFieldChipData.TYPE type, bool isGold) => type switch
    {
        GameFieldChipData.TYPE.COLOR => ChipsPoolType.COLOR,
        GameFieldChipData.TYPE.BOMB => ChipsPoolType.BOMB,
        GameFieldChipData.TYPE.LINEAR => ChipsPoolType.LINEAR,
        GameFieldChipData.TYPE.MULTI => isGold ? ChipsPoolType.GOLDEN_MULTI : ChipsPoolType.MULTI,
        GameFieldChipData.TYPE.PINATA => ChipsPoolType.PINATA,
        GameFieldChipData.TYPE.FLY => ChipsPoolType.FLY,
        GameFieldChipData.TYPE.OYSTER => ChipsPoolType.OYSTER,
        GameFieldChipData.TYPE.MK => ChipsPoolType.MK,
        _ => ChipsPoolType.SIMPLE,
    };

    Queue<ChipVariantViewControllerBase> Find(ChipsPoolType type)
    {
        // The queue for a type is created on first use, so taking from a type that was never
        // filled also works.
        if (!_variants.TryGetValue(type, out var queue)) _variants.Add(type, queue = []);
        return queue;
    }

    T Create<T>(string template) where T : Component =>
        resources.InstantiatePrefabByName<T>(template, ResourceGroup.gamefield, _layer)
            ?? throw new InvalidOperationException($"Pieces need the view {template}");

    static string GetTemplate(ChipsPoolType type) => type switch
    {
        ChipsPoolType.COLOR => "ColorChipView",
        ChipsPoolType.FLY => "FlyChipView",
        ChipsPoolType.BOMB => "BombChipView",
        ChipsPoolType.MULTI => "MultiChipView",
        ChipsPoolType.LINEAR => "LinearChipView",
        ChipsPoolType.PINATA => "PinataChipView",
        ChipsPoolType.OYSTER => "OysterChipView",
        ChipsPoolType.MK => "MKChipView",
        ChipsPoolType.GOLDEN_MULTI => "GoldenMultiChipView",
        _ => "SimpleChipView",
    };
}
