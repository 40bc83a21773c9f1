namespace core;

public static class ArrayExtensions
{
    /// <summary>Visits all elements of an array of any rank, with the first dimension changing fastest.</summary>
    /// <param name="action">Receives the same list of indices each time.</param>
    public static void ForEach(this Array array, Action<Array, int[]> action)
    {
        if (array.Length == 0) return;
        int[] position = new int[array.Rank];
        do action(array, position);
        while (Step(array, position));
    }

    static bool Step(Array array, int[] position)
    {
        for (int dimension = 0; dimension < position.Length; dimension++)
        {
            if (position[dimension]++ < array.GetUpperBound(dimension)) return true;
            position[dimension] = 0;
        }
        return false;
    }
}
