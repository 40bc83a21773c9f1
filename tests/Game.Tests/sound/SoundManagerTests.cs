/*
 * Checks the static SoundManager by mixing its output and measuring the level. Commands are
 * carried out on a sound thread, so a test calls Settle before it listens, and AssertHeard does
 * this itself. Sound advances when Hear mixes samples, while Step advances the clock of the
 * engine, on which delays depend. Add describes a recording in the content and the table, and
 * Reload hands both to the manager, so it has to follow Add. Results that cannot be heard are read
 * from the log or from the counts in _reads.
 */
using System.Diagnostics;
using core;
using engine;
using engine.audio;
using model.config;
using Newtonsoft.Json;
using sound;
using static model.config.AudioClipType;

namespace tests.sound;

/// <summary>Each recording has its own constant level, so that the sum shows which ones are playing.</summary>
public sealed class SoundManagerTests : IDisposable
{
    /// <summary>
    /// The first four levels double from one to the next, so different sets of them have different
    /// sums: 0.3 is World and Spin, 0.45 is World, two Spins and Star. Precision is a tenth of the
    /// smallest level. FadeOut is in seconds.
    /// </summary>
    const float Star = 0.05f, Spin = 0.1f, World = 0.2f, Board = 0.4f, FadeOut = 0.5f, Precision = 0.005f;

    /// <summary>The test that started the sound thread. Others run at the same time, and write to the same log.</summary>
    static readonly AsyncLocal<SoundManagerTests?> Present = new();

    readonly Engine _engine = new();
    readonly MemoryContent _content = new();
    readonly SoundEventsData _table = new();
    readonly List<string> _log = [];
    /// <summary>
    /// How often the samples of a clip were read, which shows whether a loaded sound was reused.
    /// </summary>
    readonly Dictionary<AudioClipType, int> _reads = [];

    public SoundManagerTests()
    {
        Log.Written += Write;
        _engine.Audio.IsHeard = true;
        // The only recording with an end; the others loop until they are stopped.
        Add(star, Star, seconds: 0.2f);
        Add(PropellerSpin, Spin);
        Add(day_meta, World, Bus.Music);
        Add(day_match, Board, Bus.Music);
        Reload();
    }

    void Reload()
    {
        _content["", SoundEventsData.AssetName] = JsonConvert.SerializeObject(_table);
        // Set before Init, because the thread started there inherits the value, and Write uses it
        // to recognise lines of this test.
        Present.Value = this;
        SoundManager.Init(_content);
    }

    public void Dispose()
    {
        // The manager goes first because it plays through the engine. The log is static, so
        // without the last line it would keep calling this finished test.
        SoundManager.Destroy();
        TestSwitches.Current.LogPlay = false;
        _engine.Dispose();
        Log.Written -= Write;
    }

    [Fact]
    public void Music_changes_with_a_fade()
    {
        SoundManager.Play(day_meta, AudioMixerType.Music);
        AssertHeard(World);
        SoundManager.StopSoundsByType(AudioMixerType.Music);
        SoundManager.Play(day_match, AudioMixerType.Music);
        // Both commands must be processed before mixing, or the fade would begin at an unknown
        // point.
        Settle();
        // After 0.25 of 0.5 seconds the old tune is at half its level, so about 0.4 + 0.1 = 0.5 is
        // heard. The new one starts at its full level.
        Assert.InRange(Hear(FadeOut / 2), Board + World * 0.4f, Board + World * 0.6f);
        Hear(FadeOut);
        AssertHeard(Board);
    }

    [Fact]
    public void Tunes_take_turns_and_a_place_has_its_own()
    {
        const float Waltz = 0.3f, Orchard = 0.6f;
        // Further recordings of the same clip need names of their own, since the banks are stored
        // by name.
        Add(day_meta, Waltz, Bus.Music, name: "waltz");
        Add(day_meta, Orchard, Bus.Music, name: "orchard", place: "orchard");
        Reload();
        // The lakeside has no tune, so it uses the general ones. The orchard repeats its own, and
        // the general tunes are then expected to begin with World again.
        foreach (var (place, level) in new[] { ("", World), ("", Waltz), ("lakeside", World), ("orchard", Orchard), ("orchard", Orchard), ("", World) })
        {
            SoundManager.SetPlace(place);
            SoundManager.Play(day_meta, AudioMixerType.Music);
            AssertHeard(level);
            SoundManager.StopSoundsByType(AudioMixerType.Music, immediate: true);
            AssertHeard(0);
        }
    }

    [Fact]
    public void Sounds_overlap_and_end_by_themselves_by_clip_and_id_or_by_kind()
    {
        SoundManager.Play(day_meta, AudioMixerType.Music);
        SoundManager.Play(PropellerSpin, stopId: 7);
        AssertHeard(World + Spin);
        SoundManager.Play(PropellerSpin);
        SoundManager.Play(star);
        // AssertHeard mixes 0.12 seconds, so the star with its 0.2 seconds can still be heard
        // here. The next 0.2 seconds take it past its end.
        AssertHeard(World + 2 * Spin + Star);
        Hear(0.2f);
        AssertHeard(World + 2 * Spin);

        // Without an id only the sound started without one stops; the one with id 7 goes on.
        SoundManager.StopSound(PropellerSpin, immediate: true);
        AssertHeard(World + Spin);
        SoundManager.StopSound(PropellerSpin, immediate: true, stopId: 7);
        AssertHeard(World);

        SoundManager.Play(PropellerSpin, stopId: 8);
        SoundManager.StopSoundsByType(AudioMixerType.Sound, immediate: true);
        AssertHeard(World);
        SoundManager.StopSoundsByType(AudioMixerType.Any, immediate: true);
        AssertHeard(0);
    }

    [Fact]
    public void Music_and_effects_have_separate_switches()
    {
        SoundManager.Play(day_meta, AudioMixerType.Music);
        SoundManager.Play(PropellerSpin);
        SoundManager.SetMusicState(false);
        AssertHeard(Spin);
        SoundManager.SetSfxState(false);
        // The tune is heard again without another Play, so the switches silence sounds instead of
        // ending them.
        SoundManager.SetMusicState(true);
        AssertHeard(World);
        SoundManager.SetSfxState(true);
        AssertHeard(World + Spin);
    }

    [Fact]
    public void Delays_count_game_time_and_end_with_their_kind()
    {
        SoundManager.Play(PropellerSpin, delay: 0.3f);
        SoundManager.Play(day_meta, AudioMixerType.Music, delay: 0.3f);
        // With a scale of zero the steps pass no game time, so neither delay may run out.
        _engine.Clock.Scale = 0;
        Step(0.5f);
        AssertHeard(0);
        _engine.Clock.Scale = 1;
        // Cancels the waiting spin before it has started; the delayed music is of another kind and
        // still begins.
        SoundManager.StopSoundsByType(AudioMixerType.Sound);
        Step(0.4f);
        AssertHeard(World);

        SoundManager.Play(PropellerSpin, delay: 0.1f);
        SoundManager.Destroy();
        SoundManager.Init(_content);
        Step(0.2f);
        // The spin loops, so if its delay had survived Destroy, silence would never come and this
        // would time out.
        WaitForSilence();
    }

    [Fact]
    public void Sounds_are_reused_until_their_bank_is_unloaded()
    {
        TestSwitches.Current.LogPlay = true;
        SoundManager.Play(day_meta, AudioMixerType.Music);
        for (int time = 0; time < 3; time++)
        {
            SoundManager.Play(star);
            SoundManager.Play(star);
            // Both stars have to be started before mixing, so that they overlap. The second Settle
            // lets the thread notice their end before the next round.
            Settle();
            Hear(0.3f);
            Settle();
        }
        // Six starts give only two different lines, because the two players of the first round are
        // used again.
        Assert.Equal(2, LinesWith("Start playing star").Distinct().Count());
        Assert.Equal((1, 1), (_reads[star], _reads[day_meta]));

        SoundManager.UnloadSoundBanks();
        SoundManager.Play(star);
        SoundManager.Play(day_meta, AudioMixerType.Music);
        Settle();
        // The star had ended, so its bank was unloaded and is read anew. The music was still
        // playing and keeps its samples.
        Assert.Equal((2, 1), (_reads[star], _reads[day_meta]));
    }

    [Fact]
    public void Without_a_sound_device_everything_still_works()
    {
        TestSwitches.Current.LogPlay = true;
        _engine.Audio.IsHeard = false;
        SoundManager.Play(star);
        SoundManager.Play(day_meta, AudioMixerType.Music);
        Settle();
        // Nothing is mixed without a device, so the end of the star after 0.2 seconds has to
        // follow from the steps.
        Step(0.3f);
        Settle();
        Assert.Single(LinesWith("Stop playing"));
        SoundManager.StopSoundsByType(AudioMixerType.Music);
        Settle();
        Step(FadeOut + 0.1f);
        // The second line belongs to the music, whose fade of 0.5 seconds also has to end without
        // mixing.
        WaitForLines("Stop playing", 2);
    }

    [Fact]
    public void Missing_sounds_are_logged_and_stop_nothing()
    {
        SoundManager.Play(None, delay: 1);
        SoundManager.Play(gold);
        SoundManager.Play(PropellerSpin);
        AssertHeard(Spin);
        Assert.Contains("gold", Assert.Single(LinesWith("gold")));

        SoundManager.TestSounds();
        // The four recordings added in the constructor.
        WaitForLines("successfully loaded", 4);

        SoundManager.Destroy();
        // Calls after Destroy must neither throw nor make a sound. The spin from before fades out
        // during the next half second.
        SoundManager.Play(PropellerSpin);
        SoundManager.StopSound(PropellerSpin);
        SoundManager.SetMusicState(false);
        Hear(FadeOut);
        Assert.Equal(0, Hear(0.1f));
    }

    /// <summary>
    /// A length of zero means a loop, which is stored as one second of samples. The name serves as
    /// bank name and table key, and defaults to the clip.
    /// </summary>
    void Add(AudioClipType clip, float level, Bus bus = Bus.Effects, float seconds = 0, string? name = null, string place = "")
    {
        name ??= clip.ToString();
        var recording = new AudioClip("steady", 1, (int)((seconds > 0 ? seconds : 1) * Mixer.SampleRate), Read)
        {
            Bus = bus, Loops = seconds == 0, FadeOut = FadeOut,
        };
        _content.Banks.Add(name, new SoundBank(name, [recording]));
        _table.Sounds.Add(new SoundEventData(clip, new SoundEventKeys(name, recording.Name), place));

        void Read(int first, Span<short> samples)
        {
            // Requests for a single sample are not counted as reading the recording.
            if (samples.Length > 1) _reads[clip] = _reads.GetValueOrDefault(clip) + 1;
            samples.Fill((short)(level * short.MaxValue));
        }
    }

    void Step(float seconds)
    {
        // Sixty frames make a second, so 0.5 gives 30 steps.
        for (int frame = 0; frame < seconds * 60; frame++) _engine.Step();
    }

    /// <summary>Returns the level after this many seconds.</summary>
    float Hear(float seconds)
    {
        // Two channels are interleaved, hence twice the samples. The last one is enough, because
        // the recordings are constant.
        float[] samples = new float[(int)(seconds * Mixer.SampleRate) * 2];
        _engine.Audio.Mix(samples);
        return samples[^1];
    }

    void AssertHeard(float level)
    {
        Settle();
        // Changes fade briefly.
        Hear(0.11f);
        Assert.Equal(level, Hear(0.01f), Precision);
    }

    /// <summary>Waits until the sound thread has processed everything before, which it confirms by complaining about an unknown clip.</summary>
    void Settle()
    {
        // Lines from earlier calls remain in the log, so one more than before is awaited. This
        // relies on commands being handled in order and on "sand" never being added to the table.
        int before = LinesWith("sand").Length;
        SoundManager.Play(sand);
        WaitForLines("sand", before + 1);
    }

    /// <summary>Destroyed sounds fade out on another thread.</summary>
    void WaitForSilence()
    {
        // Each round mixes another half second, so the waiting itself moves the fade on.
        for (long start = Stopwatch.GetTimestamp(); Hear(FadeOut) > Precision; Thread.Yield())
            if (Stopwatch.GetElapsedTime(start).TotalSeconds > 10) throw new TimeoutException("Something still sounds");
    }

    void WaitForLines(string text, int count)
    {
        for (long start = Stopwatch.GetTimestamp(); LinesWith(text).Length < count; Thread.Yield())
            if (Stopwatch.GetElapsedTime(start).TotalSeconds > 10) throw new TimeoutException("The sound thread does not answer");
    }

    string[] LinesWith(string text)
    {
        // The sound thread adds lines meanwhile, so a copy is made under the lock.
        lock (_log) return [.. _log.Where(line => line.Contains(text))];
    }

    void Write(LogLine line)
    {
        if (Present.Value != this) return;
        lock (_log) _log.Add(line.Text);
    }
}
