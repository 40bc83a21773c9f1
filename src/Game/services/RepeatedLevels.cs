namespace services;

/// <summary>Levels after which something is offered: those listed, and then one every so many levels.</summary>
static class RepeatedLevels
{
    /// <param name="step">0 for none beyond the list.</param>
    public static bool Contains(IReadOnlyCollection<int> listed, int step, int level) =>
        listed.Contains(level) || listed.DefaultIfEmpty().Max() is var last && level > last && step > 0 && (level - last) % step == 0;
}
