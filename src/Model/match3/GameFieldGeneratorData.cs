using System.Runtime.Serialization;

namespace match3.model;

/// <summary>What a level file says of one cell at which new pieces enter.</summary>
public sealed class GameFieldGeneratorData
{
    public int index;

    /// <summary>The pieces that come first, as packed codes.</summary>
    public List<uint> chips = null!;

    /// <summary>Weight of each colour, green first.</summary>
    public List<uint> colorsWeights = null!;

    public List<GameFieldGeneratorItemData> generatorEntities = null!;

    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        if (chips == null || colorsWeights == null || generatorEntities == null)
            throw new InvalidDataException($"the generator at cell {index} needs chips, colorsWeights and generatorEntities");
    }
}

/// <summary>A piece that a generator makes beside plain ones.</summary>
public sealed class GameFieldGeneratorItemData
{
    public uint chip;

    /// <summary>Weight in the random choice, for an item without a step.</summary>
    public int weight;

    /// <summary>1 or more: the item comes once in so many pieces.</summary>
    public int step;

    /// <summary>The item comes only while fewer of its type are in view; 0 for no limit.</summary>
    public int max;

    public override string ToString() => $"chip {chip}, weight {weight}, step {step}, max {max}";
}
