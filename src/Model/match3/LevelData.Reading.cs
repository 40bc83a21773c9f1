/*
 * Completes a level once the reader has filled its fields. OnDeserialized saves the original moves
 * and the exits, then matches the generators to the cells, and counts the mechanics last because
 * generators contribute to them. HasMechanic and IndexHasExit answer from the sets filled here.
 */
using System.Runtime.Serialization;

namespace match3.model;

partial class LevelData
{
    /// <summary>A context for the reader that leaves the list of generators unchanged.</summary>
    public const string TestContext = "test";

    /// <summary>Adjusts the list of generators to the cells that are marked as generators.</summary>
    public void CheckGenerators()
    {
        // Records at 3, 3 and 7 with marked cells 3 and 5 leave {3, 7} here after the second 3 is
        // dropped. Cell 3 is matched, 5 gets a new record, and 7 remains and is removed at the
        // end.
        var unmatched = new HashSet<int>();
        generatorsData.RemoveAll(generator => !unmatched.Add(generator.index));
        for (int i = 0; i < cells.Count; i++)
        {
            if (!GameFieldCellData.GetGenerator(cells[i]) || unmatched.Remove(i)) continue;
            // The new record gets its own copy of the level's weights, so changing one list leaves
            // the other alone.
            generatorsData.Add(new GameFieldGeneratorData
            {
                index = i,
                chips = [],
                colorsWeights = [.. colorsWeights],
                generatorEntities = [],
            });
        }
        generatorsData.RemoveAll(generator => unmatched.Contains(generator.index));
    }

    /// <summary>
    /// Clearing first allows a repeated call after the level has changed.
    /// </summary>
    public void CountMechanics()
    {
        _mechanics.Clear();
        foreach (var cell in cells) CountCell(cell);
        foreach (var generator in generatorsData)
        {
            foreach (var item in generator.generatorEntities) CountChip(item.chip);
            foreach (var chip in generator.chips) CountChip(chip);
        }
        foreach (var chip in chips) CountChip(chip);

        // The list may be padded with zeros, so its length does not prove that there is a rune.
        AddIf(runes.Exists(rune => rune != 0), Mechanics.RUNE);
        AddIf(fences.Count > 0, Mechanics.FENCE);
        AddIf(clouds.Count > 0, Mechanics.CLOUD);
        AddIf(towels.Count > 0, Mechanics.TOWEL);
        AddIf(mats.Count > 0, Mechanics.MAT);
        // This asks for what the loops above have added, so it must stay below them.
        AddIf(HasMechanic(Mechanics.PENDANT_BOX), Mechanics.PENDANT);
        AddIf(HasMechanic(Mechanics.SAFE), Mechanics.BONUS);
        AddIf(hiddenFields.Count > 0, Mechanics.HIDDEN_FIELD);
        AddIf(carpets.Count > 0, Mechanics.CARPET);
    }

    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        // MovesCount changes during play, while Reset needs the starting number again.
        OriginMovesCount = MovesCount;
        foreach (var exit in exits) _exits.Add(exit.index);
        // Without a context the value is null, which is not TestContext, so ordinary reading
        // adjusts the generators.
        if (context.Context is not TestContext) CheckGenerators();
        CountMechanics();
    }

    /// <summary>
    /// One cell can add two mechanics, its obstacle and the glass.
    /// </summary>
    void CountCell(uint cell)
    {
        if (ObstacleKinds.Of(cell).Mechanic is { } mechanic) _mechanics.Add(mechanic);
        if (GameFieldCellData.GetGlassCounter(cell) > 0)
            _mechanics.Add(GameFieldCellData.GetHardGlass(cell) ? Mechanics.HARD_TILE : Mechanics.TILE);
    }

    void CountChip(uint chip)
    {
        const uint empty = 9;
        var type = GameFieldChipData.GetType(chip);
        if (type == GameFieldChipData.TYPE.COLOR) AddIf(GameFieldChipData.GetColor(chip) != empty, Mechanics.COLOR);
        else if (PieceKinds.Of(type).Mechanic is { } mechanic) _mechanics.Add(mechanic);

        // These layers are counted whatever the type of the piece, even where the colour is empty.
        AddIf(GameFieldChipData.GetAmber(chip) > 0, Mechanics.AMBER);
        AddIf(GameFieldChipData.GetChain(chip) > 0, Mechanics.CHAIN);
        AddIf(GameFieldChipData.GetIce(chip) > 0, Mechanics.ICE);
    }

    void AddIf(bool condition, Mechanics mechanic)
    {
        if (condition) _mechanics.Add(mechanic);
    }
}
