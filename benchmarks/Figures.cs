using System.Globalization;

namespace bench;

/// <summary>Formats the lines of a benchmark's report.</summary>
static class Figures
{
    public static void Print(string name, double value, string unit, string target = "") =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name,-34}{value,10:0.00} {unit,-10}{target}"));
}
