namespace match3.model;

/// <summary>Somebody who helps in a level: he collects pieces of his colour, and throws a special one when he has enough.</summary>
public sealed class LevelGameFieldPersonageData
{
    public uint color;

    /// <summary>How many he has, and how many it takes.</summary>
    public int fillValue, fillCount;

    /// <summary>What he throws, in this order.</summary>
    public List<GameFieldChipData.TYPE> generatedTypes = [];

    /// <summary>Raised with the seconds after which it is to be seen.</summary>
    public event Action<float>? PersonageCountChange, PersonageActivated;

    /// <summary>The first of what he throws, counted from 0.</summary>
    public int GeneratedTypeIndex => (int)generatedTypes[0] - 1;

    public void SetFill(int value, float delay)
    {
        bool wasFull = fillValue >= fillCount;
        fillValue = Math.Min(value, fillCount);
        if (!wasFull || value == 0) PersonageCountChange?.Invoke(delay);
        if (!wasFull && fillValue == fillCount) PersonageActivated?.Invoke(delay);
    }
}
