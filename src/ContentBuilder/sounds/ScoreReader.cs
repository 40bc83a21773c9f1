/*
 * Turns written music into timed notes and hands each one to the play callback. Read goes through
 * the chords first, because they determine the number of bars and the harmony that figures look
 * up. It then reads the figures and melodies in the order of the XML, and both send their notes
 * through Play, which converts beats to seconds. Mistakes in the notation are thrown as
 * FormatException and reported for the element concerned, so that the other elements are still
 * read.
 */
using System.Globalization;
using System.Xml.Linq;

namespace builder.sounds;

/// <summary>
/// Reads a piece of music: a row of chords, one bar each unless stated otherwise, repeated figures that follow them, and melodies that start at a
/// given bar.
/// </summary>
sealed class ScoreReader(Settings music, Action<XObject, string> report, Action<Settings, string, Note, float, float> play)
{
    /// <summary>
    /// The fixed seed gives the same variations each time. They are drawn in the order of the
    /// notes, so an added note changes those of all later ones.
    /// </summary>
    readonly Random _player = new(11);
    readonly float _tempo = music.Number("tempo", 100), _beats = music.Number("beats", 4), _swing = music.Number("swing", 0);
    readonly List<(float Start, Chord Chord)> _chords = [];
    float _length;

    int Bars => (int)MathF.Round(_length / _beats);

    /// <summary>Returns the length in seconds.</summary>
    public double Read()
    {
        try
        {
            // Bar lines between chords are only for the eye; the beats alone decide where a bar
            // begins.
            foreach (var step in Phrase.Read(music.Text("chords").Replace('|', ' '), _beats))
            {
                _chords.Add((_length, new Chord(string.Join('+', step.Pitches))));
                _length += step.Beats;
            }
        }
        catch (FormatException failure)
        {
            music.Report(failure.Message);
        }
        foreach (var element in music.Source.Elements())
        {
            var part = new Settings(element, report);
            try
            {
                if (element.Name.LocalName == "figure") ReadFigure(part);
                else if (element.Name.LocalName == "melody") ReadMelody(part);
                else part.Report($"<{element.Name}> was found where <figure> or <melody> was expected");
            }
            catch (FormatException failure)
            {
                part.Report(failure.Message);
            }
        }
        // With 4 beats in a bar, 15 beats round to 4 bars and are reported, as 16 were expected.
        // The length returned is still that of 15.
        if (Math.Abs(_length - Bars * _beats) > 0.01f) music.Report($"the chords have {_length} beats where whole bars of {_beats} were expected");
        return _length * 60 / _tempo;
    }

    void ReadFigure(Settings part)
    {
        var (on, volume, pan) = (part.Text("on"), part.Number("volume", 1), part.Number("pan", 0));
        float step = part.Number("step", 0.5f), hold = part.Number("hold", 1);
        int lowest = Note.ParsePitch(part.Text("from", "C4"));
        // Without any chords the default is "1-0", which contains no bars, so the figure is
        // silent.
        var bars = ReadBars(part.Text("bars", $"1-{Bars}"));
        part.Finish();
        var steps = Phrase.Read(part.Source.Value, step);
        float length = steps.Sum(static one => one.Beats);
        if (length <= 0 || Math.Abs(length / _beats - MathF.Round(length / _beats)) > 0.001f)
            throw new FormatException($"the figure has {length} beats where whole bars of {_beats} were expected");
        int count = (int)MathF.Round(length / _beats);
        // The figure is laid over the listed bars, not over the piece: two bars of figure on "1-2
        // 5-6" start in bars 1 and 5.
        for (int i = 0; i < bars.Count; i += count)
        {
            float beat = 0;
            foreach (var one in steps)
            {
                // The small addition keeps rounding errors in the summed beats from placing a note
                // in the bar before.
                int bar = (int)(beat / _beats + 0.001f);
                // If the list ends within the figure, the rest of the figure is left out.
                if (i + bar < bars.Count)
                {
                    float at = bars[i + bar] * _beats + beat % _beats;
                    // Relies on the chords being sorted by start. The search uses the time of the
                    // note, so a chord change within a bar is followed.
                    var chord = _chords.FindLast(chord => chord.Start <= at + 0.001f).Chord;
                    // An x is the lowest pitch itself, whatever the chord; other names are looked
                    // up in the chord. Rests have no pitches and only advance the beat.
                    foreach (string degree in one.Pitches) Play(part, on, at, one, hold, degree == "x" ? lowest : chord.Find(degree, lowest), volume, pan);
                }
                beat += one.Beats;
            }
        }
    }

    void ReadMelody(Settings part)
    {
        var (on, volume, pan) = (part.Text("on"), part.Number("volume", 1), part.Number("pan", 0));
        float step = part.Number("step", 1), hold = part.Number("hold", 1), transpose = part.Number("transpose", 0);
        var starts = part.Text("at", "1").Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(static bar => int.Parse(bar, CultureInfo.InvariantCulture) - 1).ToArray();
        part.Finish();
        // Empty bars are dropped and not counted, so a silent bar needs a rest such as -:4.
        string[] bars = part.Source.Value.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        for (int bar = 0; bar < bars.Length; bar++)
        {
            var steps = Phrase.Read(bars[bar], step);
            float beat = 0, length = steps.Sum(static one => one.Beats);
            if (Math.Abs(length - _beats) > 0.01f) throw new FormatException($"bar {bar + 1} ('{bars[bar]}') has {length} beats where {_beats} were expected");
            foreach (var one in steps)
            {
                // Each start plays the whole melody: "1 9" gives indices 0 and 8, so with 4 beats
                // in a bar the second bar begins at beats 4 and 36.
                foreach (string pitch in one.Pitches)
                    foreach (int start in starts)
                        Play(part, on, (start + bar) * _beats + beat, one, hold, Note.ParsePitch(pitch) + (int)transpose, volume, pan);
                beat += one.Beats;
            }
        }
    }

    /// <summary>Adds small variations of time and force, like a human player.</summary>
    void Play(Settings part, string on, float beat, Step step, float hold, int pitch, float volume, float pan)
    {
        // Is 1 halfway between two beats: 1.5 gives 1, while 1 gives 0 and 1.25 gives 0.5. Only
        // the notes at 1 are delayed by swing.
        float off = beat * 2 % 2;
        if (_swing > 0 && Math.Abs(off - 1) < 0.01f) beat += _swing / 2;
        // Shifts the note by up to 6 milliseconds either way, but not to before the start of the
        // piece.
        double time = Math.Max(0, beat * 60 / _tempo + (_player.NextDouble() - 0.5) * 0.012);
        float force = step.Force * (0.93f + 0.14f * (float)_player.NextDouble());
        // Hold changes how long the note sounds, not when the next one starts.
        play(part, on, new Note(time, step.Beats * hold * 60 / _tempo, Note.ToFrequency(pitch), force), volume, pan);
    }

    /// <summary>Reads "1-8 17-24" as indices from 0.</summary>
    static List<int> ReadBars(string text)
    {
        var bars = new List<int>();
        foreach (string range in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] ends = range.Split('-');
            // A single number is both first and last, so "5" means one bar.
            if (!int.TryParse(ends[0], out int first) || !int.TryParse(ends[^1], out int last)) throw new FormatException($"'{range}' are no bars: write 1-8");
            for (int bar = first; bar <= last; bar++) bars.Add(bar - 1);
        }
        return bars;
    }
}
