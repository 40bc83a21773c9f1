namespace model.config;

public static class ListExtensions
{
    /// <summary>Adds an element unless the list already contains an equal one.</summary>
    public static void AddIfNotContains<T>(this ICollection<T> source, T element)
    {
        if (!source.Contains(element)) source.Add(element);
    }

    /// <returns>The same sequence, for chaining.</returns>
    public static IEnumerable<T> ForEach<T>(this IEnumerable<T> source, Action<T> action)
    {
        foreach (var element in source) action(element);
        return source;
    }

    /// <summary>Every order is equally likely.</summary>
    public static void Shuffle<T>(this IList<T> list) => Shuffle(list, Chance.Play);

    /// <param name="random">A separate source for purely visual effects.</param>
    public static void Shuffle<T>(this IList<T> list, Random random)
    {
        for (int left = list.Count; left > 1;)
        {
            int drawn = random.Next(left--);
            (list[left], list[drawn]) = (list[drawn], list[left]);
        }
    }
}
