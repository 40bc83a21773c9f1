/*
 * Turns the XML of an effect or tune into a packed sound and its catalogue entry. The constructor
 * reads the settings and collects notes, through ScoreReader for music and ReadEffect for effects;
 * both end in Play, which fills the shared list. No sound is calculated until Write asks the
 * cache, which is given Perform to mix the notes, add reverb, set the loudness and pack the
 * result.
 */
using System.Xml.Linq;
using engine.audio;
using engine.content;
using model.config;

namespace builder.sounds;

/// <summary>An effect or a piece of music, with its performance.</summary>
sealed class Composition
{
    const float EffectLoudness = 0.075f, MusicLoudness = 0.055f;

    readonly IReadOnlyDictionary<string, Instrument> _instruments;
    /// <summary>
    /// Perform plays these in the order they were added, and all draw on one random sequence, so a
    /// different order can change the sound.
    /// </summary>
    readonly List<(Instrument Instrument, Note Note, float Volume, float Pan)> _notes = [];
    readonly float _loudness, _fadeIn, _fadeOut, _variation, _crowd;
    readonly bool _isMusic, _loops;
    readonly float[] _parts;
    readonly int _channels;
    readonly string _bank, _name, _source;

    /// <param name="bank">The file that contains it. All sounds of a file are equally loud.</param>
    /// <param name="volume">Of that file.</param>
    public Composition(XElement source, string bank, float volume, IReadOnlyDictionary<string, Instrument> instruments, Action<XObject, string> report)
    {
        _instruments = instruments;
        _bank = bank;
        _isMusic = source.Name.LocalName == "music";
        var settings = new Settings(source, report);
        _name = settings.Text("name");
        _loops = settings.Text("loop", _isMusic ? "true" : "false") == "true";
        _fadeIn = settings.Number("fadeIn", _isMusic ? 0.4f : 0);
        _fadeOut = settings.Number("fadeOut", _isMusic ? 1.2f : 0.1f);
        _variation = settings.Number("vary", 0);
        _crowd = settings.Number("crowd", 0.05f);
        _channels = _isMusic || settings.Text("wide") == "true" ? 2 : 1;
        _loudness = settings.Number("volume", 1) * volume * (_isMusic ? MusicLoudness : EffectLoudness);
        // The file's volume is not part of the element but changes the loudness, so it has to be
        // in the text that the cache compares.
        _source = $"{volume} {source}";
        if (_name == "") settings.Report($"<{source.Name}> needs a name");
        Clips = ReadClips(settings);
        Places = _isMusic ? settings.Words("at") : [];
        _parts = _isMusic ? settings.Numbers("parts") : [];
        if (_isMusic) Length = new ScoreReader(settings, report, Play).Read();
        else
        {
            Length = settings.Number("length", 0);
            if (_loops && Length <= 0) settings.Report("what loops needs a length in seconds");
            foreach (var part in source.Elements()) ReadEffect(new Settings(part, report));
        }
        settings.Finish();
    }

    /// <summary>The game's names for it: those listed, otherwise its own.</summary>
    public IReadOnlyList<AudioClipType> Clips { get; }

    /// <summary>The places of the game where a tune is played; empty for everywhere else.</summary>
    public IReadOnlyList<string> Places { get; }

    /// <summary>Whether several recordings may play for the same clip, in turns.</summary>
    public bool TakesTurns => _isMusic;

    /// <summary>Seconds after which it repeats; 0 for effects that play once.</summary>
    public double Length { get; }

    public SoundEventKeys Keys => new(_bank, _name);

    /// <summary>The text of the sound and its instruments.</summary>
    string Ingredients => string.Concat(_notes.Select(static note => note.Instrument.Source).Distinct().Prepend(_source));

    /// <summary>
    /// The cache key is made of the volume, the element and the source of each instrument used.
    /// Whatever else comes to influence Perform has to be added there, or old recordings would be
    /// reused.
    /// </summary>
    public ClipEntry Write(string output, Cache cache)
    {
        byte[] packed = cache.Get(typeof(Composition), Ingredients, Perform);
        // The length is taken from the packed sound, as Length is 0 for effects that set none.
        // Fades, variation and crowd are only passed on; Perform does not apply them.
        return new ClipEntry(
            _name, _bank, Files.Write(output, $"sounds/{_bank}/{_name}.sound", packed), _channels, new PackedSound(packed, _channels).Length, _loops,
            _isMusic ? Bus.Music : Bus.Effects, _fadeIn, _fadeOut, _variation, _crowd, _parts);
    }

    byte[] Perform()
    {
        // The same notes always give the same sound.
        var dice = new Random(7);
        Recording dry = new(), room = new();
        foreach (var (instrument, note, volume, pan) in _notes)
        {
            bool isWide = instrument.Width > 0 && _channels == 2;
            // Wide instruments are played twice, for sides -1 and 1; otherwise the loop runs once
            // with side 0.
            for (int side = isWide ? -1 : 0; side <= (isWide ? 1 : 0); side += 2)
            {
                float[] sound = instrument.Play(note, dice);
                // A pan of 0.8 with a width of 0.4 gives the places 0.4 and 1, the latter clamped
                // from 1.2.
                float loudness = isWide ? volume * 0.7f : volume, place = Math.Clamp(pan + side * instrument.Width, -1, 1);
                dry.Add(sound, note.Start, loudness, place);
                room.Add(sound, note.Start, loudness * instrument.Room, place);
            }
        }
        // The reverb has to be mixed in before the loop is closed or the end trimmed, so that both
        // take its tail into account. Loudness comes after them, to be measured on what is finally
        // heard.
        dry.Add(Reverb.Answer(room), 1);
        if (_loops) dry.CloseLoop((int)(Length * Recording.Rate));
        else dry.Trim();
        Loudness.Set(dry, _loudness, _isMusic);
        return SoundPacker.Pack(dry.ToSamples(_channels), _channels, _loops);
    }

    static List<AudioClipType> ReadClips(Settings settings)
    {
        var clips = new List<AudioClipType>();
        string own = settings.Text("name");
        // The sound's own name is the default only if it is exactly a member of AudioClipType, so
        // other sounds can have free names.
        foreach (string name in settings.Words("clips", Enum.IsDefined(typeof(AudioClipType), own) ? own : ""))
        {
            if (Enum.TryParse(name, out AudioClipType clip) && clip != AudioClipType.None) clips.Add(clip);
            else settings.Report($"the game knows no clip '{name}'; the names are those of AudioClipType");
        }
        return clips;
    }

    /// <summary>Reads a sequence of notes, or a single sound.</summary>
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
                // The pitches of a step start together. A step force of 0.75 leaves the part's
                // force unchanged.
                foreach (string pitch in step.Pitches)
                    Play(part, on,
                        new Note(time, length > 0 ? length : step.Beats * every, Note.ToFrequency(Note.ParsePitch(pitch)), force * step.Force / 0.75f),
                        volume, pan);
                // Time advances by the step even if a length is set: with every at 0.08 and length
                // at 0.5, one-beat notes start at 0, 0.08 and 0.16 and overlap.
                time += step.Beats * every;
                // Growth compounds: 0.5 gives volumes of 1, 1.5 and 2.25.
                volume *= 1 + grow;
            }
        }
        catch (FormatException failure)
        {
            // A malformed phrase or pitch is reported for its element; notes added before it stay
            // in the list.
            part.Report(failure.Message);
        }
    }

    /// <summary>
    /// ScoreReader gets this method as a callback. A note for an unknown instrument is reported and
    /// left out.
    /// </summary>
    void Play(Settings part, string on, Note note, float volume, float pan)
    {
        if (!_instruments.TryGetValue(on, out var instrument))
            part.Report($"there is no instrument '{on}'; there are {string.Join(", ", _instruments.Keys.Order())}");
        else _notes.Add((instrument, note, volume, pan));
    }
}
