namespace model.config;

/// <summary>Draws without repetition until every element has come once.</summary>
/// <param name="originalList">Never empty. What is added to it later comes after the next refill.</param>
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
