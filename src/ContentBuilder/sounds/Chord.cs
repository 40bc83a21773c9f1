namespace builder.sounds;

/// <summary>The tones of a chord, by its usual name: C, Am, G7, Fmaj7, Dsus4, or C/E for another bass.</summary>
sealed class Chord
{
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["maj7"] = [0, 4, 7, 11], ["m7"] = [0, 3, 7, 10], ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9], ["sus4"] = [0, 5, 7], ["sus2"] = [0, 2, 7], ["add9"] = [0, 2, 4, 7], ["dim"] = [0, 3, 6], ["9"] = [0, 2, 4, 7, 10],
        ["m9"] = [0, 2, 3, 7, 10], ["maj9"] = [0, 2, 4, 7, 11], ["7sus4"] = [0, 5, 7, 10],
    };

    readonly int _root, _bass;
    readonly int[] _tones;

    /// <exception cref="FormatException">The name is not a chord.</exception>
    public Chord(string name)
    {
        string[] parts = name.Split('/');
        name = parts[0];
        int length = name.Length > 1 && name[1] is '#' or 'b' ? 2 : 1;
        _root = Note.ParsePitch(name[..length] + "0");
        _tones = Kinds.GetValueOrDefault(name[length..])
            ?? throw new FormatException($"'{name}' is not a chord: write {string.Join(", ", Kinds.Keys.Select(static kind => "C" + kind))}");
        _bass = parts.Length > 1 ? Note.ParsePitch(parts[1] + "0") : _root;
    }

    /// <summary>
    /// Returns a pitch at or above the given one: "1" is the first tone of the chord there, "2" the next and so on, "r" its bass and "f" its fifth.
    /// This makes accompaniments move smoothly from chord to chord.
    /// </summary>
    public int Find(string degree, int lowest)
    {
        if (degree is "r" or "f") return Raise(degree == "r" ? _bass : _root + 7, lowest);
        if (!int.TryParse(degree, out int number) || number < 1)
            throw new FormatException($"'{degree}' is not a tone of a chord: write 1, 2, 3 ... from below, r for the bass or f for the fifth");
        int[] above = [.. _tones.Select(tone => Raise(_root + tone, lowest)).Order()];
        return above[(number - 1) % above.Length] + 12 * ((number - 1) / above.Length);
    }

    static int Raise(int pitch, int lowest) => lowest + ((pitch - lowest) % 12 + 12) % 12;
}
