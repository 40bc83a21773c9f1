using System.Xml.Linq;

namespace builder.sounds;

/// <summary>Layers that sound together whenever a note is played.</summary>
sealed class Instrument
{
    readonly List<SoundLayer> _layers = [];
    readonly float _volume;

    public Instrument(XElement source, Action<XObject, string> report)
    {
        Source = source.ToString();
        var settings = new Settings(source, report);
        settings.Text("name");
        _volume = settings.Number("volume", 1);
        Room = settings.Number("room", 0.15f);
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
                default: layer.Report($"<{element.Name}> was found where <modes>, <string>, <wave> or <noise> was expected"); continue;
            }
            layer.Finish();
        }
    }

    /// <summary>All that is written about it.</summary>
    public string Source { get; }

    /// <summary>How much of it the room gives back.</summary>
    public float Room { get; }

    public float[] Play(Note note, Random dice)
    {
        float[] samples = [];
        foreach (var layer in _layers) layer.Add(note, dice, ref samples);
        foreach (ref float sample in samples.AsSpan()) sample *= _volume;
        // No note begins or ends with a click.
        int end = Math.Min(samples.Length, Recording.Rate / 200);
        for (int i = 0; i < end; i++) samples[^(i + 1)] *= (float)i / end;
        return samples;
    }
}
