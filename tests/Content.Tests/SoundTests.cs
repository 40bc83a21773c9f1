/*
 * Builds small sound files with the content builder and measures the samples that come out, so
 * instruments, loudness and loops are judged by ear and not by their settings. Most tests go
 * through Build, which writes one XML file with three common instruments and opens the built
 * catalogue. Hear then runs a clip through a mixer, and MeasurePitch compares the samples with
 * themselves. Other tests pack and unpack a computed wave, read the table that connects clips with
 * sounds, or check the text of reported mistakes. xUnit creates the class anew for each test case,
 * so each one has its own folder and engine.
 */
using System.Text;
using builder;
using builder.sounds;
using engine;
using engine.audio;
using engine.content;
using model.config;
using Newtonsoft.Json;

namespace tests;

public sealed class SoundTests : IDisposable
{
    /// <summary>
    /// Exactly three lines without a line break at the end. Mistakes_are_reported_with_their_line
    /// counts on this, so another line here moves its expected line number.
    /// </summary>
    const string Instruments = """
        <instrument name="string"><string decay="2" release="1" /></instrument>
        <instrument name="tone" room="0.3"><modes of="1:1:1" /></instrument>
        <instrument name="click"><noise decay="0.001" release="0.001" grains="500" /></instrument>
        """;

    readonly Workshop _workshop = new();
    readonly Engine _engine = new();

    public void Dispose()
    {
        _engine.Dispose();
        _workshop.Dispose();
    }

    /// <summary>
    /// A second call overwrites the same file. The bank is called "all" after that file, and
    /// BuildAll fails the test if the builder reports anything.
    /// </summary>
    Catalogue Build(string sounds)
    {
        _workshop.Write("sounds/all.xml", $"<sounds>{Instruments}{sounds}</sounds>");
        return new Catalogue(_workshop.BuildAll());
    }

    /// <summary>
    /// Returns one channel of the clip from its first audible moment. The mixer writes pairs of
    /// samples, hence the factor 2 for each buffer.
    /// </summary>
    static float[] Hear(AudioClip clip, float seconds)
    {
        var mixer = new Mixer();
        mixer.Play(clip);
        // Discards the first Mixer.Delay pairs, so that index 0 of the result is the start of the
        // clip.
        mixer.Mix(new float[Mixer.Delay * 2]);
        float[] samples = new float[(int)(seconds * Mixer.SampleRate) * 2];
        mixer.Mix(samples);
        // Keeps the even positions, which belong to the first channel.
        return [.. samples.Where(static (_, index) => index % 2 == 0)];
    }

    /// <summary>Returns the shift at which the sound is most similar to itself.</summary>
    static float MeasurePitch(float[] sound, float expected)
    {
        // Skips the attack of the note and then compares 8000 samples. With shifts of up to about
        // 2000, the sound needs a little over 14,000 samples.
        const int First = 4000, Count = 8000;
        float period = Mixer.SampleRate / expected;
        // Measures over as many whole periods as fit into 2000 samples, because a shift is a whole
        // number. One sample more or less is then about 0.05 percent, while it would be nearly 1
        // percent of a single period of 110 samples.
        int periods = (int)(2000 / period);
        // Tries only shifts within 1 percent of the expected one. The true period gives the
        // largest sum of products, since peaks then meet peaks.
        int best = Enumerable.Range((int)(periods * period * 0.99f), (int)(periods * period * 0.02f)).MaxBy(shift =>
            Enumerable.Range(First, Count).Sum(i => (double)sound[i] * sound[i + shift]));
        return Mixer.SampleRate / (best / (float)periods);
    }

    [Theory]
    [InlineData("string", "A3", 220)]
    [InlineData("string", "G5", 784)]
    [InlineData("tone", "A4", 440)]
    public void Instruments_are_in_tune(string instrument, string note, float frequency)
    {
        var clip = Build($"<effect name='one'><play on='{instrument}' notes='{note}' length='1' /></effect>").FindBank("all")!.Find("one")!;
        // Allows 0.3 percent, which is 1.32 Hz at 440 Hz. That is far less than a semitone, which
        // is about 6 percent.
        Assert.Equal(frequency, MeasurePitch(Hear(clip, 0.4f), frequency), frequency * 0.003f);
    }

    [Fact]
    public void Everything_is_equally_loud_and_never_cut_off()
    {
        var catalogue = Build("""
            <effect name="long"><play on="tone" notes="C4+E4+G4 C5" /></effect>
            <effect name="short"><play on="click" /></effect>
            <effect name="soft" volume="0.5"><play on="tone" notes="C4+E4+G4 C5" /></effect>
            """);
        // The largest absolute sample within the first second stands for the loudness of an
        // effect.
        var peaks = new[] { "long", "short", "soft" }.ToDictionary(static name => name, name => Hear(catalogue.FindBank("all")!.Find(name)!, 1).Max(MathF.Abs));
        // A peak below 1 shows that the chord of three notes is not clipped, and the lower limit
        // that the very short click is still heard.
        Assert.All(peaks.Values, static peak => Assert.InRange(peak, 0.05f, 0.99f));
        Assert.Equal(peaks["long"] / 2, peaks["soft"], 0.06f);
    }

    [Fact]
    public void Music_follows_its_chords_and_repeats_without_a_seam()
    {
        // A tempo of 240 gives beats of a quarter second, so 1:4 fills a bar of one second and the
        // loop lasts two.
        var music = Build("""
            <music name="song" tempo="240" chords="Am F"><figure on="tone" from="A4">1:4</figure></music>
            """).FindBank("all")!.Find("song")!;
        Assert.True(music.Loops && music.Bus == Bus.Music);
        // Two bars of a second each. The second chord has its A at the same position, so both bars sound the same.
        float[] twice = Hear(music, 3);
        // Measures from the start of the second bar, so this hears the F chord.
        Assert.Equal(440, MeasurePitch(twice[Mixer.SampleRate..], 440), 2f);
        // A position in the first round and the same position one loop later must match.
        Assert.Equal(twice[30_000], twice[30_000 + 2 * Mixer.SampleRate], 0.001f);
        // Compares the last sample of the first round with the first of the second. A larger step
        // would be heard as a click.
        Assert.InRange(MathF.Abs(twice[2 * Mixer.SampleRate] - twice[2 * Mixer.SampleRate - 1]), 0, 0.05f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_sound_is_the_same_wherever_reading_starts(bool loops)
    {
        const int Second = Mixer.SampleRate;
        // Both frequencies make whole numbers of cycles in a second, so the end of the wave runs
        // smoothly into its start. The peak stays below 12,000 and cannot overflow a short.
        short[] wave =
        [
            .. Enumerable.Range(0, 3 * Second)
                .Select(static i => (short)(8000 * MathF.Sin(i * MathF.Tau * 441 / Second) + 4000 * MathF.Sin(i * MathF.Tau * 3210 / Second))),
        ];
        byte[] file = SoundPacker.Pack(wave, 1, loops);
        // The packed file may take at most an eighth of the bytes of the raw samples.
        Assert.InRange(file.Length, 1, wave.Length * sizeof(short) / 8);
        var packed = new PackedSound(file, 1);
        Assert.Equal(wave.Length, packed.Length);
        short[] all = new short[wave.Length];
        packed.Read(0, all);
        // The loss is inaudible, even at both ends of a loop. Without a loop, the sound starts from silence.
        foreach (int at in new[] { loops ? 0 : Second / 100, 1, Second, 2 * Second - 1 })
            Assert.InRange(Difference(wave.AsSpan(at, Second / 2), all.AsSpan(at, Second / 2)), 0, 250);
        // Checks the last 500 samples only for a loop, where they lead back to the start.
        if (loops) Assert.InRange(Difference(wave.AsSpan(^500..), all.AsSpan(^500..)), 0, 250);
        // Reading from the middle may differ slightly from reading everything at once, but by much
        // less than the loss of packing allowed above.
        foreach (int at in new[] { 1, 959, 48_001, 100_000 })
        {
            short[] part = new short[1000];
            packed.Read(at, part);
            Assert.InRange(Difference(all.AsSpan(at, 1000), part), 0, 80);
        }
    }

    /// <summary>
    /// Returns the root of the mean squared difference: differences of 3 and 4 give the root of
    /// 12.5, about 3.5. The second span must be at least as long as the first, and empty spans give
    /// NaN.
    /// </summary>
    static double Difference(ReadOnlySpan<short> one, ReadOnlySpan<short> other)
    {
        double sum = 0;
        for (int i = 0; i < one.Length; i++) sum += Math.Pow(one[i] - other[i], 2);
        return Math.Sqrt(sum / one.Length);
    }

    [Fact]
    public void Clips_find_their_recordings_and_several_tunes_can_share_one()
    {
        var catalogue = Build("""
            <effect name='knock' clips='BoxTap StatueTap'><play on='click' /></effect><effect name='star'><play on='tone' /></effect>
            <music name='day_meta' chords='C' parts='0 1' /><music name='waltz' clips='day_meta' at='orchard mill' chords='C' />
            """);
        var asset = catalogue.LoadAsset(SoundEventsData.AssetName);
        asset.Finish();
        var table = JsonConvert.DeserializeObject<SoundEventsData>(asset.Find<string>(SoundEventsData.AssetName)!)!;
        // There is one row for each pair of clip and place, and the order counts. The star names
        // no clip and gets the one with its own name, while the waltz shares day_meta and has two
        // places, so it takes two rows.
        Assert.Equal(
            "BoxTap knock, day_meta day_meta, day_meta waltz orchard, day_meta waltz mill, star star, StatueTap knock",
            string.Join(", ", table.Sounds.Select(static sound => $"{sound.ClipType} {sound.Keys.EventKey} {sound.Place}".TrimEnd())));
        Assert.Equal([0, 1], catalogue.FindBank("all")!.Find("day_meta")!.Parts);
    }

    [Fact]
    public void Every_clip_of_the_game_has_a_recording()
    {
        var report = new Report();
        var sounds = new SoundStep(Path.Combine(Project.Folder, "content", "sounds"), new Cache(_workshop.Work), report);
        sounds.Read();
        Assert.Empty(report.Mistakes);
        var table = JsonConvert.DeserializeObject<SoundEventsData>(Encoding.UTF8.GetString(sounds.WriteTable()))!;
        // Enum.GetValues sorts by value, so the table must cover each clip except None and also
        // list them in that order.
        Assert.Equal(Enum.GetValues<AudioClipType>(), table.Sounds.Select(static sound => sound.ClipType).Distinct().Prepend(AudioClipType.None));
    }

    /// <summary>
    /// Expected texts may stop early, because only the start of the message is compared. The beats
    /// add up from the notation: C:2 F/A is 2 + 4 = 6, and C4:2 D4 is 2 + 1 = 3.
    /// </summary>
    [Theory]
    [InlineData("<effect name='a' clips='Box'><play on='click' /></effect>", "the game knows no clip 'Box'")]
    [InlineData("<effect name='a' clips='star'><play on='click' /></effect><effect name='star'><play on='click' /></effect>",
        "the clip star plays 'a' of all.xml already")]
    [InlineData("<effect name='a'><play on='tuba' /></effect>", "there is no instrument 'tuba'; there are click, string, tone")]
    [InlineData("<effect name='a'><play on='tone' notes='H4' /></effect>", "'H4' is not a note: write C4, F#5 or Bb3")]
    [InlineData("<effect name='a'><play on='tone' pitch='2' /></effect>", "<play> has no 'pitch'; it has on, notes,")]
    [InlineData("<music name='a' chords='C Hm'/>", "'H0' is not a note")]
    [InlineData("<music name='a' chords='C:2 F/A'/>", "the chords have 6 beats where whole bars of 4 were expected")]
    [InlineData("<music name='a' chords='C'><melody on='tone'>C4:2 D4</melody></music>", "bar 1 ('C4:2 D4') has 3 beats where 4 were expected")]
    [InlineData("<instrument name='b'><modes of='1:2'/></instrument>", "'1:2' is not a tone: write ratio, loudness and seconds")]
    public void Mistakes_are_reported_with_their_line(string sound, string expected)
    {
        _workshop.Write("sounds/all.xml", $"<sounds>{Instruments}\n{sound}</sounds>");
        // Single also ensures that one mistake does not cause further messages.
        Assert.StartsWith($"sounds/all.xml:4: {expected}", Assert.Single(_workshop.Build()));
    }
}
