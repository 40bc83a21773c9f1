using System.Globalization;

namespace core;

/// <summary>What the game runs on.</summary>
public static class Computer
{
    const string Processors = "/proc/cpuinfo", FrequencyLine = "cpu MHz";

    /// <summary>The memory of this computer, in megabytes.</summary>
    public static int Memory { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static int ProcessorCount => Environment.ProcessorCount;

    /// <summary>Megahertz; 0 where the system does not tell.</summary>
    public static int ProcessorFrequency { get; } = ReadFrequency();

    static int ReadFrequency()
    {
        if (!File.Exists(Processors)) return 0;
        string? line = File.ReadLines(Processors).FirstOrDefault(static line => line.StartsWith(FrequencyLine, StringComparison.Ordinal));
        return float.TryParse(line?.Split(':')[^1], CultureInfo.InvariantCulture, out float frequency) ? (int)frequency : 0;
    }
}
