using match3.model;
using static match3.model.GameFieldChipData;
using DelayType = match3.rules.GameFieldDelays.DelayType;

namespace match3.rules.mechanics;

/// <summary>A destroyed pinata leaves a special. The probabilities depend on its set.</summary>
public sealed class Pinatas(GameFieldLogicCore core)
{
    const float PinataDestroyDelay = 0.11666666f;

    static readonly (TYPE type, uint orientation)[] Contents = [(TYPE.BOMB, 0), (TYPE.LINEAR, 0), (TYPE.LINEAR, 1), (TYPE.MULTI, 0), (TYPE.FLY, 0)];

    /// <summary>By set, the chances of the contents, added up along the list.</summary>
    readonly Dictionary<uint, float[]> _pinataSetsChance = [];

    /// <summary>By cell, the time until which a special is being made out of a pinata.</summary>
    readonly Dictionary<int, double> _pinataDestroyDelayed = [];

    public void DestroyPinata(int index, GameFieldChipData chip, float delay)
    {
        var appearance = delay + PinataDestroyDelay;
        var end = appearance + GameFieldConfig.CREATE_SPEC_CHIP_TIME;
        core.AddChip(index, GeneratePinataChip(chip.pinataSet), appearance);
        core.Results!.AddDelay(index, end, DelayType.HARD);
        _pinataDestroyDelayed[index] = core.Time + end;
    }

    /// <summary>Whether the cell's new special is incomplete and cannot be activated yet.</summary>
    public bool PinataDestroyDelayed(int index) => _pinataDestroyDelayed.TryGetValue(index, out var end) && end > core.Time;

    /// <param name="sets">Lists of six: the set's id and the weights of its contents.</param>
    internal void Init(List<List<uint>> sets)
    {
        _pinataSetsChance.Clear();
        _pinataDestroyDelayed.Clear();
        foreach (var set in sets)
            if (set.Count == 1 + Contents.Length)
                _pinataSetsChance[set[0]] = AddUp(set);
    }

    static float[] AddUp(List<uint> set)
    {
        var chances = new float[Contents.Length];
        var total = 0f;
        for (int i = 0; i < chances.Length; i++) chances[i] = total += set[i + 1];
        for (int i = 0; i < chances.Length; i++) chances[i] = total == 0 ? (i + 1f) / chances.Length : chances[i] / total;
        chances[^1] = 1;
        return chances;
    }

    GameFieldChipData GeneratePinataChip(uint set)
    {
        if (!_pinataSetsChance.TryGetValue(set, out var chances)) return new GameFieldChipData(TYPE.BOMB);
        var draw = core.LogicRandom.NextDouble();
        var (type, orientation) = Contents[Array.FindIndex(chances, chance => chance > draw)];
        return new GameFieldChipData(type) { orientation = orientation };
    }
}
