/*
 * Builds an instrument from an XML element and renders single notes with it as one channel of
 * samples. The constructor reads the element's own attributes, then creates one layer for each
 * child element it recognises and reports the others. Play passes one buffer through the layers in
 * the order of the XML, then applies the body resonances, the volume and short fades to their sum.
 */
using System.Globalization;
using System.Xml.Linq;

namespace builder.sounds;

/// <summary>Layers of sound that are played together for each note.</summary>
sealed class Instrument
{
    readonly List<SoundLayer> _layers = [];
    readonly float _volume;

    /// <summary>Resonance frequencies of the instrument's body, with their strength.</summary>
    readonly List<(float Frequency, float Level)> _body = [];

    public Instrument(XElement source, Action<XObject, string> report)
    {
        Source = source.ToString();
        var settings = new Settings(source, report);
        // The value is not used here; asking for it makes the attribute known, or Finish would
        // report it as a mistake.
        settings.Text("name");
        _volume = settings.Number("volume", 1);
        Room = settings.Number("room", 0.15f);
        Width = settings.Number("width", 0);
        ReadBody(settings);
        settings.Finish();
        foreach (var element in source.Elements())
        {
            var layer = new Settings(element, report);
            switch (element.Name.LocalName)
            {
                case "modes": _layers.Add(new Modes(layer)); break;
                case "string": _layers.Add(new PluckedString(layer)); break;
                case "wave": _layers.Add(new Wave(layer)); break;
                case "noise": _layers.Add(new Noise(layer)); break;
                case "voice": _layers.Add(new Voice(layer)); break;
                // Skips Finish, so that the attributes of an unknown element are not reported as
                // well.
                default: layer.Report($"<{element.Name}> was found where <modes>, <string>, <wave>, <noise> or <voice> was expected"); continue;
            }
            layer.Finish();
        }
    }

    /// <summary>The text that defines it.</summary>
    public string Source { get; }

    /// <summary>Amount of reverb.</summary>
    public float Room { get; }

    /// <summary>Distance between two players in music; 0 for a single one.</summary>
    public float Width { get; }

    public float[] Play(Note note, Random dice)
    {
        float[] samples = [];
        // Layers extend the buffer by replacing the array, hence the ref. Without layers it stays
        // empty, and the steps below do nothing.
        foreach (var layer in _layers) layer.Add(note, dice, ref samples);
        if (_body.Count > 0) AddBody(samples);
        foreach (ref float sample in samples.AsSpan()) sample *= _volume;
        // Prevents clicks at the start and end of notes.
        int start = Math.Min(samples.Length, Recording.Rate / 1000), end = Math.Min(samples.Length, Recording.Rate / 200);
        for (int i = 0; i < start; i++) samples[i] *= (float)i / start;
        // Counts from the back, so that the very last sample becomes 0.
        for (int i = 0; i < end; i++) samples[^(i + 1)] *= (float)i / end;
        return samples;
    }

    void ReadBody(Settings settings)
    {
        foreach (string resonance in settings.Text("body").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = resonance.Split(':');
            if (parts.Length == 2 && float.TryParse(parts[0], CultureInfo.InvariantCulture, out float frequency)
                && float.TryParse(parts[1], CultureInfo.InvariantCulture, out float level))
                _body.Add((frequency, level));
            else settings.Report($"'{resonance}' is not a resonance: write frequency and level such as 420:0.5");
        }
    }

    void AddBody(float[] samples)
    {
        // Every resonance must hear the unchanged samples, so the sum is collected apart and added
        // at the end.
        float[] answer = new float[samples.Length];
        foreach (var (frequency, level) in _body)
        {
            // A filter remembers earlier samples, so each resonance needs a new one. Its gain is 1
            // at the tuned frequency: 420:0.5 makes a steady tone of 420 Hz about 1.5 times as
            // strong.
            var box = new Filter(FilterKind.Band, 4);
            box.Tune(frequency);
            for (int i = 0; i < samples.Length; i++) answer[i] += box.Next(samples[i]) * level;
        }
        for (int i = 0; i < samples.Length; i++) samples[i] += answer[i];
    }
}
