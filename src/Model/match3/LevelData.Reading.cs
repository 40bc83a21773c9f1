using System.Runtime.Serialization;

namespace match3.model;

/// <summary>What happens once a level file has been read.</summary>
partial class LevelData
{
    /// <summary>Given to the reader, it leaves the generators as the file lists them.</summary>
    public const string TestContext = "test";

    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        OriginMovesCount = MovesCount;
        foreach (var exit in exits) _exits.Add(exit.index);
        if (context.Context is not TestContext) CheckGenerators();
        CountMechanics();
    }

    /// <summary>Makes the list of generators agree with the cells that are marked as generators.</summary>
    public void CheckGenerators()
    {
        var unmatched = new HashSet<int>();
        generatorsData.RemoveAll(generator => !unmatched.Add(generator.index));
        for (int i = 0; i < cells.Count; i++)
        {
            if (!GameFieldCellData.GetGenerator(cells[i]) || unmatched.Remove(i)) continue;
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

        AddIf(runes.Exists(rune => rune != 0), Mechanics.RUNE);
        AddIf(fences.Count > 0, Mechanics.FENCE);
        AddIf(clouds.Count > 0, Mechanics.CLOUD);
        AddIf(towels.Count > 0, Mechanics.TOWEL);
        AddIf(mats.Count > 0, Mechanics.MAT);
        AddIf(HasMechanic(Mechanics.PENDANT_BOX), Mechanics.PENDANT);
        AddIf(HasMechanic(Mechanics.SAFE), Mechanics.BONUS);
        AddIf(hiddenFields.Count > 0, Mechanics.HIDDEN_FIELD);
        AddIf(carpets.Count > 0, Mechanics.CARPET);
    }

    void CountCell(uint cell)
    {
        if (GetMechanic(cell) is { } mechanic) _mechanics.Add(mechanic);
        if (GameFieldCellData.GetGlassCounter(cell) > 0)
            _mechanics.Add(GameFieldCellData.GetHardGlass(cell) ? Mechanics.HARD_TILE : Mechanics.TILE);
    }

    static Mechanics? GetMechanic(uint cell) => GameFieldCellData.GetType(cell) switch
    {
        GameFieldCellData.TYPE.BOX when GameFieldCellData.GetColor(cell) != 0 => Mechanics.COLOR_BOX,
        GameFieldCellData.TYPE.BOX when GameFieldCellData.GetGrade(cell) != 0 => Mechanics.BOX,
        GameFieldCellData.TYPE.WATER => Mechanics.FLOATER,
        GameFieldCellData.TYPE.STATUE => Mechanics.STATUE,
        GameFieldCellData.TYPE.FLOWER_BED => Mechanics.FLOWER_BED,
        GameFieldCellData.TYPE.CAMERA => Mechanics.CAMERA,
        GameFieldCellData.TYPE.CAKE => Mechanics.CAKE,
        GameFieldCellData.TYPE.MINIBAR => Mechanics.MINIBAR,
        GameFieldCellData.TYPE.PENDANT_BOX => Mechanics.PENDANT_BOX,
        GameFieldCellData.TYPE.FLOWER_POT => Mechanics.FLOWER_POT,
        GameFieldCellData.TYPE.CHEST => Mechanics.CHEST,
        GameFieldCellData.TYPE.FRIDGE => Mechanics.FRIDGE,
        GameFieldCellData.TYPE.TYR => Mechanics.TYR,
        GameFieldCellData.TYPE.MONKEY => Mechanics.MONKEY,
        GameFieldCellData.TYPE.SAFE => Mechanics.SAFE,
        GameFieldCellData.TYPE.POPCORN_MACHINE => Mechanics.POPCORN,
        GameFieldCellData.TYPE.UMBRELLA => Mechanics.UMBRELLA,
        _ => null,
    };

    void CountChip(uint chip)
    {
        const uint empty = 9;
        var type = GameFieldChipData.GetType(chip);
        if (type == GameFieldChipData.TYPE.COLOR) AddIf(GameFieldChipData.GetColor(chip) != empty, Mechanics.COLOR);
        else if (GetMechanic(type) is { } mechanic) _mechanics.Add(mechanic);

        AddIf(GameFieldChipData.GetAmber(chip) > 0, Mechanics.AMBER);
        AddIf(GameFieldChipData.GetChain(chip) > 0, Mechanics.CHAIN);
        AddIf(GameFieldChipData.GetIce(chip) > 0, Mechanics.ICE);
    }

    static Mechanics? GetMechanic(GameFieldChipData.TYPE type) => type switch
    {
        GameFieldChipData.TYPE.PINATA => Mechanics.PINATA,
        GameFieldChipData.TYPE.PENDANT => Mechanics.PENDANT,
        GameFieldChipData.TYPE.FISH => Mechanics.FISH,
        GameFieldChipData.TYPE.COCKTAIL => Mechanics.COCKTAIL,
        GameFieldChipData.TYPE.FLOATER => Mechanics.FLOATER,
        GameFieldChipData.TYPE.COCONUT => Mechanics.COCONUT,
        GameFieldChipData.TYPE.RUBY => Mechanics.RUBY,
        GameFieldChipData.TYPE.CRAB_IN_SUB => Mechanics.CRAB_IN_SUB,
        GameFieldChipData.TYPE.BALL => Mechanics.BALL,
        GameFieldChipData.TYPE.ICE_CREAM => Mechanics.ICE_CREAM,
        GameFieldChipData.TYPE.BELL => Mechanics.BELL,
        GameFieldChipData.TYPE.BONUS => Mechanics.BONUS,
        GameFieldChipData.TYPE.KEY => Mechanics.CHEST,
        GameFieldChipData.TYPE.GEODE => Mechanics.GEODE,
        GameFieldChipData.TYPE.OYSTER => Mechanics.OYSTER,
        GameFieldChipData.TYPE.COFFEE => Mechanics.COFFEE,
        GameFieldChipData.TYPE.POPCORN_BAG => Mechanics.POPCORN,
        GameFieldChipData.TYPE.DONUT => Mechanics.DONUT,
        _ => null,
    };

    void AddIf(bool condition, Mechanics mechanic)
    {
        if (condition) _mechanics.Add(mechanic);
    }
}
