using views.kit.fitting;

namespace spares.fitting;

/// <summary>Values that depend on the shape of the screen.</summary>
static class ValuesByRatio
{
    /// <summary>Returns the value for the first shape that is at least as wide as the screen; null if there is none.</summary>
    /// <param name="byRatio">Values by the widest screen for which they are meant.</param>
    public static float? Choose(IEnumerable<KeyValuePair<float, float>> byRatio)
    {
        float ratio = ScreenSize.Ratio;
        foreach (var (widest, value) in byRatio.OrderBy(static entry => entry.Key))
            if (ratio <= widest) return value;
        return null;
    }
}
