using match3.model;

namespace spares.characters;

/// <summary>A helper in a level, who collects pieces of a colour and throws a special one when there are enough.</summary>
public sealed class LevelGameFieldPersonageData
{
    public uint color;

    /// <summary>The collected and the required number of pieces.</summary>
    public int fillValue, fillCount;

    /// <summary>The special pieces to throw, in this order.</summary>
    public List<GameFieldChipData.TYPE> generatedTypes = [];

    /// <summary>Raised with the seconds until it should be shown.</summary>
    public event Action<float>? PersonageCountChange, PersonageActivated;

    /// <summary>The first special piece, counted from 0.</summary>
    public int GeneratedTypeIndex => (int)generatedTypes[0] - 1;

    public void SetFill(int value, float delay)
    {
        bool wasFull = fillValue >= fillCount;
        fillValue = Math.Min(value, fillCount);
        if (!wasFull || value == 0) PersonageCountChange?.Invoke(delay);
        if (!wasFull && fillValue == fillCount) PersonageActivated?.Invoke(delay);
    }
}
