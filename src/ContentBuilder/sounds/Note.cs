using System.Globalization;

namespace builder.sounds;

/// <param name="Force">How hard it is struck. Affects loudness, and with most instruments brightness.</param>
readonly record struct Note(double Start, double Length, float Frequency, float Force)
{
    static readonly Dictionary<char, int> Steps = new() { ['C'] = 0, ['D'] = 2, ['E'] = 4, ['F'] = 5, ['G'] = 7, ['A'] = 9, ['B'] = 11 };

    /// <summary>Returns semitones above C0 for names such as C4, F#5 or Bb3; A4 has 440 Hz.</summary>
    /// <exception cref="FormatException">The name is not a note.</exception>
    public static int ParsePitch(string name)
    {
        if (name.Length < 2 || !Steps.TryGetValue(name[0], out int step)) throw new FormatException($"'{name}' is not a note: write C4, F#5 or Bb3");
        int rest = 1;
        if (name[1] == '#') (step, rest) = (step + 1, 2);
        else if (name[1] == 'b') (step, rest) = (step - 1, 2);
        return int.TryParse(name.AsSpan(rest), CultureInfo.InvariantCulture, out int octave)
            ? octave * 12 + step
            : throw new FormatException($"'{name}' is not a note: write C4, F#5 or Bb3");
    }

    public static float ToFrequency(double pitch) => (float)(440 * Math.Pow(2, (pitch - 57) / 12));
}
