/*
 * Gets memory and processor count from the runtime, and the rest from Linux's system files, once,
 * when the class is first used.
 */
using System.Globalization;

namespace core;

/// <summary>Data about the computer.</summary>
public static class Computer
{
    const string Processors = "/proc/cpuinfo", FrequencyLine = "cpu MHz", GraphicsCards = "/sys/class/drm";

    /// <summary>Total memory in megabytes.</summary>
    public static int Memory { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static int ProcessorCount => Environment.ProcessorCount;

    /// <summary>In megahertz; 0 if unknown.</summary>
    public static int ProcessorFrequency { get; } = ReadFrequency();

    /// <summary>Memory of the largest graphics card in megabytes; 0 if unknown.</summary>
    public static int GraphicsMemory { get; } = ReadGraphicsMemory();

    static int ReadGraphicsMemory()
    {
        if (!Directory.Exists(GraphicsCards)) return 0;
        // The pattern admits card0 but not its connectors, such as card0-DP-1.
        var files = Directory.EnumerateDirectories(GraphicsCards, "card?").Select(static card => Path.Combine(card, "device", "mem_info_vram_total"));
        // If no card has the file, DefaultIfEmpty supplies a 0, since Max would throw on nothing.
        // The shift turns 8589934592 bytes into 8192 megabytes.
        return (int)(files.Where(File.Exists).Select(static file => long.Parse(File.ReadAllText(file), CultureInfo.InvariantCulture)).DefaultIfEmpty().Max() >> 20);
    }

    static int ReadFrequency()
    {
        if (!File.Exists(Processors)) return 0;
        string? line = File.ReadLines(Processors).FirstOrDefault(static line => line.StartsWith(FrequencyLine, StringComparison.Ordinal));
        // "cpu MHz : 2400.125" gives 2400; without such a line, the text is null, which fails to
        // parse and gives 0.
        return float.TryParse(line?.Split(':')[^1], CultureInfo.InvariantCulture, out float frequency) ? (int)frequency : 0;
    }
}
