namespace model.config;

/// <summary>Draws elements at random without repetition, until each has been drawn once.</summary>
/// <param name="originalList">Never empty. Later additions are used after the next refill.</param>
public sealed class RandomList<T>(IReadOnlyList<T> originalList, Random random)
{
    readonly List<T> _shuffledList = [];

    public T GetRandomElement()
    {
        if (_shuffledList.Count == 0)
        {
            _shuffledList.AddRange(originalList);
            _shuffledList.Shuffle(random);
        }
        var drawn = _shuffledList[^1];
        _shuffledList.RemoveAt(_shuffledList.Count - 1);
        return drawn;
    }
}
