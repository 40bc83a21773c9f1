using System.Runtime.Serialization;

namespace match3.model;

/// <summary>The settings of a level file for one cell at which new pieces enter.</summary>
public sealed class GameFieldGeneratorData
{
    public int index;

    /// <summary>The first pieces, as packed codes.</summary>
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

/// <summary>An additional kind of piece from a generator.</summary>
public sealed class GameFieldGeneratorItemData
{
    public uint chip;

    /// <summary>Its weight when pieces are chosen at random, if it has no step.</summary>
    public int weight;

    /// <summary>If 1 or more, it is created once for this many pieces.</summary>
    public int step;

    /// <summary>Maximum number of visible pieces of this type; 0 for no limit.</summary>
    public int max;

    public override string ToString() => $"chip {chip}, weight {weight}, step {step}, max {max}";
}
