using System.Globalization;

namespace core;

/// <summary>Data about the computer.</summary>
public static class Computer
{
    const string Processors = "/proc/cpuinfo", FrequencyLine = "cpu MHz";

    /// <summary>Total memory in megabytes.</summary>
    public static int Memory { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static int ProcessorCount => Environment.ProcessorCount;

    /// <summary>In megahertz; 0 if unknown.</summary>
    public static int ProcessorFrequency { get; } = ReadFrequency();

    static int ReadFrequency()
    {
        if (!File.Exists(Processors)) return 0;
        string? line = File.ReadLines(Processors).FirstOrDefault(static line => line.StartsWith(FrequencyLine, StringComparison.Ordinal));
        return float.TryParse(line?.Split(':')[^1], CultureInfo.InvariantCulture, out float frequency) ? (int)frequency : 0;
    }
}
