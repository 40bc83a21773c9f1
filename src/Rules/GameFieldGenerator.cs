using match3.model;
using static match3.model.RuntimeModel;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.rules;

/// <summary>Decides the pieces that enter the board at one generator cell.</summary>
public sealed class GameFieldGenerator(GameFieldGeneratorData data, RuntimeModel? runtimeModel, List<uint> runtimeColors)
{
    public int Index => data.index;

    public GameFieldChipData GetChip(GameFieldLogicCore controller) => throw new NotImplementedException($"{runtimeModel} {runtimeColors}");

    /// <summary>Makes the piece come next.</summary>
    public void PushChip(uint chip) => throw new NotImplementedException();

    /// <summary>Whether pieces of the start sequence are still to come.</summary>
    public bool StartSequenceLeft() => throw new NotImplementedException();

    public bool CanGenerateChip(ChipType type) => throw new NotImplementedException();

    public void AdjustDifficulty(Adjustment adjustment) => throw new NotImplementedException();

    /// <summary>Switches to the colours of magic time.</summary>
    public void ActivateMT(bool isBonus, bool hasFlowerPotMechanic) => throw new NotImplementedException();

    public List<(uint color, float weight, int count)> GetGeneratedColorsCount() => throw new NotImplementedException();
}
