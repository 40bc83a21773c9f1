using match3.model;
using static match3.model.RuntimeModel;

namespace match3.rules;

/// <summary>The generators of a level, which create new pieces, and the colours for the start of the level.</summary>
public sealed class GeneratorsController
{
    readonly List<uint> _startColorBasket = [];
    readonly OrderedDictionary<int, GameFieldGenerator> _generatorsData = [];

    // Plain pieces can carry a tag for a running event: how many at the start, how many at the same time, and the probability for new ones.
    readonly int _tagStartNumber;
    readonly int _tagMaxNumber;
    readonly float _tagProbability;

    public GeneratorsController(LevelData levelData, RuntimeModel? runtimeModel)
    {
        for (int i = 0; i < levelData.colorsWeights.Count; i++)
            for (int copy = 0; copy < levelData.colorsWeights[i]; copy++)
                _startColorBasket.Add((uint)i + 1);
        foreach (var data in levelData.generatorsData)
            _generatorsData.TryAdd(data.index, new GameFieldGenerator(data, runtimeModel, levelData.runtimeColors));
        (_tagStartNumber, _tagMaxNumber, _tagProbability) = levelData.tagSettings;
    }

    /// <summary>Colours for pieces that the level leaves to chance, each as often as its weight says.</summary>
    public IReadOnlyList<uint> GetColorBasket() => _startColorBasket;

    public IReadOnlyList<int> GetAllGeneratorIndexes() => _generatorsData.Keys;

    public bool CanGenerateChip(int index, GameFieldChipData.TYPE type) =>
        _generatorsData.TryGetValue(index, out var generator) && generator.CanGenerateChip(type);

    /// <summary>Whether pieces of the generator's scripted sequence are still to come.</summary>
    public bool StartSequenceLeft(int index) => _generatorsData[index].StartSequenceLeft();

    public GameFieldChipData GenerateChip(int index, GameFieldLogicCore core)
    {
        var chip = _generatorsData[index].GetChip(core);
        if (IsPlain(chip) && _tagMaxNumber > 0 && core.CountViewportTags() < _tagMaxNumber && core.OtherRandom.NextDouble() < _tagProbability)
            chip.tag = true;
        if (chip.type == GameFieldChipData.TYPE.PINATA)
        {
            chip.pinataSet = chip.color;
            chip.color = 0;
        }
        return chip;
    }

    /// <summary>Tags pieces that are on the board from the start.</summary>
    public void GenerateStartTags(GameFieldLogicCore core)
    {
        if (_tagStartNumber == 0) return;

        var plain = new List<GameFieldChipData>();
        foreach (var chip in core.Chips)
            if (chip != null && IsPlain(chip))
                plain.Add(chip);
        core.Reshuffler.OtherShuffle(plain);
        foreach (var chip in plain.Take(_tagStartNumber)) chip.tag = true;
    }

    /// <summary>Makes this the generator's next piece.</summary>
    public void PushChip(int index, uint chip) => _generatorsData[index].PushChip(chip);

    /// <summary>Returns the colour that the generator creates most often; a random one if several are equally frequent.</summary>
    public uint GetGeneratorPrevailingColor(int index, Reshuffler reshuffler)
    {
        var weights = _generatorsData[index].ColorsWeights;
        var colors = Enumerable.Range(0, weights.Count).ToList();
        reshuffler.OtherShuffle(colors);
        return colors.Count == 0 ? 0 : (uint)colors.MaxBy(color => weights[color]) + 1;
    }

    public void AdjustDifficulty(Adjustment adjustment)
    {
        foreach (var generator in _generatorsData.Values) generator.AdjustDifficulty(adjustment);
    }

    /// <summary>Switches all generators to the pieces of magic time.</summary>
    public void ActivateMT(bool isBonus, bool hasFlowerPotMechanic)
    {
        foreach (var generator in _generatorsData.Values) generator.ActivateMT(isBonus, hasFlowerPotMechanic);
    }

    /// <summary>For the debug drawing: colour, weight and the pieces made so far, by generator cell.</summary>
    public List<(int index, List<(uint color, float weight, int count)> colors)> GetCurrentColorWeights() =>
        [.. _generatorsData.Select(entry => (entry.Key, entry.Value.GetGeneratedColorsCount()))];

    static bool IsPlain(GameFieldChipData chip) => chip is { type: GameFieldChipData.TYPE.COLOR, HasProtects: false };
}
