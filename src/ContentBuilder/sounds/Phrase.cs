using System.Globalization;

namespace builder.sounds;

/// <summary>One step of written music: simultaneous pitches, the beats until the next step, and the force.</summary>
readonly record struct Step(string[] Pitches, float Beats, float Force);

/// <summary>
/// Reads rows of steps: "C4 E4+G4:2 -:0.5 A4! B4?", where + joins, a number behind a colon is the length in beats, - is a
/// rest, ! a strong note and ? a soft one.
/// </summary>
static class Phrase
{
    /// <param name="beats">The length of steps without one of their own.</param>
    /// <exception cref="FormatException">The message explains the mistake.</exception>
    public static List<Step> Read(string text, float beats)
    {
        var steps = new List<Step>();
        foreach (string word in text.Split([' ', '\n', '\r', '\t'], StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = word.Split(':');
            float length = beats;
            if (parts.Length > 2 || parts.Length == 2 && !float.TryParse(parts[1], CultureInfo.InvariantCulture, out length))
                throw new FormatException($"'{word}' has no length: write C4:0.5");
            float force = parts[0].EndsWith('!') ? 1 : parts[0].EndsWith('?') ? 0.5f : 0.75f;
            string pitches = parts[0].TrimEnd('!', '?');
            steps.Add(new Step(pitches == "-" ? [] : pitches.Split('+'), length, force));
        }
        return steps;
    }
}
