using System.Globalization;

namespace engine.particles;

/// <summary>Particles that appear at the same moment.</summary>
/// <param name="Time">Seconds after the system starts.</param>
/// <param name="Count">How many particles appear.</param>
public readonly record struct Burst(float Time, int Count)
{
    /// <summary>Reads "30", or "0.2:30" for a later one.</summary>
    public static Burst Parse(string text)
    {
        int colon = text.IndexOf(':');
        return new Burst(
            colon < 0 ? 0 : float.Parse(text.AsSpan(0, colon), CultureInfo.InvariantCulture),
            int.Parse(text.AsSpan(colon + 1), CultureInfo.InvariantCulture));
    }
}
