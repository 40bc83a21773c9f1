using System.Xml.Linq;
using engine.audio;

namespace builder.sounds;

/// <summary>An effect or a piece of music as it is written, and its performance.</summary>
sealed class Composition
{
    const float EffectLoudness = 0.16f, MusicLoudness = 0.05f;

    readonly IReadOnlyDictionary<string, Instrument> _instruments;
    readonly List<(Instrument Instrument, Note Note, float Volume, float Pan, float Room)> _notes = [];
    readonly float _loudness;
    readonly bool _isMusic;
    readonly string _source;

    /// <summary>Seconds after which it begins again.</summary>
    readonly double _length;

    public Composition(XElement source, IReadOnlyDictionary<string, Instrument> instruments, Action<XObject, string> report)
    {
        _instruments = instruments;
        _isMusic = source.Name.LocalName == "music";
        var settings = new Settings(source, report);
        Name = settings.Text("name");
        Loops = settings.Text("loop", _isMusic ? "true" : "false") == "true";
        FadeOut = settings.Number("fadeOut", _isMusic ? 1.2f : 0.1f);
        _loudness = settings.Number("volume", 1) * (_isMusic ? MusicLoudness : EffectLoudness);
        _source = source.ToString();
        if (Name == "") settings.Report($"<{source.Name}> needs a name");
        if (_isMusic) _length = new ScoreReader(settings, report, Play).Read();
        else
        {
            _length = settings.Number("length", 0);
            if (Loops && _length <= 0) settings.Report("what loops needs a length in seconds");
            foreach (var part in source.Elements()) ReadEffect(new Settings(part, report));
        }
        settings.Finish();
    }

    public string Name { get; }

    /// <summary>What is written about it and its instruments.</summary>
    public string Ingredients => string.Concat(_notes.Select(static note => note.Instrument.Source).Distinct().Prepend(_source));
    public bool Loops { get; }
    public float FadeOut { get; }
    public Bus Bus => _isMusic ? Bus.Music : Bus.Effects;

    public int Channels => _isMusic ? 2 : 1;

    public byte[] Perform()
    {
        // Always the same notes give the same sound.
        var dice = new Random(7);
        Recording dry = new(), room = new();
        foreach (var (instrument, note, volume, pan, echo) in _notes)
        {
            float[] sound = instrument.Play(note, dice);
            dry.Add(sound, note.Start, volume, pan);
            room.Add(sound, note.Start, volume * echo, pan);
        }
        dry.Add(Reverb.Answer(room), 1);
        if (Loops) dry.CloseLoop((int)(_length * Recording.Rate));
        else dry.Trim();
        Loudness.Set(dry, _loudness, _isMusic);
        return dry.ToWave(Channels);
    }

    /// <summary>Notes one after the other, or a single sound.</summary>
    void ReadEffect(Settings part)
    {
        string on = part.Text("on"), notes = part.Text("notes", "C4");
        float at = part.Number("at", 0), every = part.Number("every", 0.08f), length = part.Number("length", 0), force = part.Number("force", 1);
        float volume = part.Number("volume", 1), pan = part.Number("pan", 0), grow = part.Number("grow", 0);
        part.Finish();
        try
        {
            double time = at;
            foreach (var step in Phrase.Read(notes, 1))
            {
                foreach (string pitch in step.Pitches)
                    Play(part, on, new Note(time, length > 0 ? length : step.Beats * every, Note.ToFrequency(Note.ParsePitch(pitch)), force * step.Force / 0.75f), volume, pan);
                time += step.Beats * every;
                volume *= 1 + grow;
            }
        }
        catch (FormatException failure)
        {
            part.Report(failure.Message);
        }
    }

    void Play(Settings part, string on, Note note, float volume, float pan)
    {
        if (!_instruments.TryGetValue(on, out var instrument))
        {
            part.Report($"there is no instrument '{on}'; there are {string.Join(", ", _instruments.Keys.Order())}");
            return;
        }
        _notes.Add((instrument, note, volume, pan, instrument.Room));
    }
}
