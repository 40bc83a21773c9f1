/*
 * Plays clips on a mixer, pulls stretches of its output and compares their levels with expected
 * ones. For the tests on _mixer, time passes as Hear takes samples, so the order and length of
 * those calls are the clock. Steady clips have a quarter of the maximum level, so the sum tells
 * how many are audible. Tests that need the exact start of a sound or fade first hear a stretch of
 * Delay.
 */
using engine;
using engine.audio;

namespace tests.audio;

public class MixerTests
{
    const int Second = Mixer.SampleRate;

    /// <summary>Seconds until a sound is heard.</summary>
    const float Delay = (float)Mixer.Delay / Second;

    /// <summary>
    /// The test runner creates the class anew for each test, so no sound carries over from one test
    /// to the next.
    /// </summary>
    readonly Mixer _mixer = new();

    /// <summary>Returns a clip with a constant level of a quarter of the maximum.</summary>
    static AudioClip Steady(float seconds, Bus bus = Bus.Effects, bool loops = false, float fadeIn = 0, float fadeOut = 0.1f) =>
        new("steady", 1, (int)(seconds * Second), static (_, samples) => samples.Fill(short.MaxValue / 4))
        {
            Bus = bus, Loops = loops, FadeIn = fadeIn, FadeOut = fadeOut,
        };

    /// <summary>
    /// Moves the mixer forward by this time. The two channels alternate, so a frame takes two
    /// samples and index ^1 is the second channel of the last frame.
    /// </summary>
    float[] Hear(float seconds)
    {
        float[] samples = new float[(int)MathF.Round(seconds * Second) * 2];
        _mixer.Mix(samples);
        return samples;
    }

    [Fact]
    public void Sounds_add_up_and_end_by_themselves()
    {
        int ends = 0;
        var first = _mixer.Play(Steady(0.1f));
        first.Ended += () => ends++;
        _mixer.Play(Steady(0.2f));
        Assert.Equal(0.5f, Hear(0.05f)[^1], 0.01f);
        Assert.True(first.IsPlaying && ends == 0);
        // 0.15 seconds have now been heard, so the first clip of 0.1 seconds is over and only the
        // second adds its quarter.
        Assert.Equal(0.25f, Hear(0.1f)[^1], 0.01f);
        Assert.True(first.HasEnded && ends == 1);
        Assert.Equal(0, Hear(0.1f)[^1]);

        // A sound that has ended can start again and keeps its handlers, hence the second count
        // below.
        first.Start();
        Assert.Equal(0.25f, Hear(0.05f)[^1], 0.01f);
        Hear(0.1f);
        Assert.Equal(2, ends);
    }

    [Fact]
    public void Loops_fade_in_and_continue_until_they_are_faded_out()
    {
        var music = _mixer.Play(Steady(0.1f, Bus.Music, loops: true, fadeIn: 0.4f, fadeOut: 0.4f));
        // Half of the fade of 0.4 seconds has passed, which gives half of 0.25. The clip lasts
        // only 0.1 seconds, so the fade must run on across repetitions.
        Assert.Equal(0.125f, Hear(0.2f)[^1], 0.01f);
        Assert.Equal(0.25f, Hear(1)[^1], 0.01f);
        music.Stop();
        // While it fades out, a sound is neither playing nor ended.
        Assert.False(music.IsPlaying || music.HasEnded);
        Assert.Equal(0.125f, Hear(0.2f)[^1], 0.01f);
        Hear(0.3f);
        Assert.True(music.HasEnded);
    }

    [Fact]
    public void Each_bus_has_a_switch_that_does_not_click()
    {
        _mixer.Play(Steady(1, Bus.Music, loops: true));
        Hear(0.01f);
        _mixer.SetMuted(Bus.Effects, true);
        Assert.Equal(0.25f, Hear(0.2f)[^1], 0.01f);
        _mixer.SetMuted(Bus.Music, true);
        // The switch acts on what is mixed from now on, which is heard only after the delay.
        Hear(Delay);
        float[] fading = [.. Hear(0.05f), .. Hear(0.05f)];
        Assert.Equal(0.25f, fading[0], 0.01f);
        // Skipping two samples pairs neighbouring frames of the same channel. The level may only
        // fall, and by at most 0.001 per frame; joining two stretches also checks the seam between
        // them.
        Assert.All(fading.Zip(fading.Skip(2)), static pair => Assert.InRange(pair.First - pair.Second, 0, 0.001f));
        Assert.Equal(0, Hear(0.01f)[^1], 0.001f);
        _mixer.SetMuted(Bus.Music, false);
        Assert.Equal(0.25f, Hear(0.2f)[^1], 0.01f);
    }

    [Fact]
    public void A_pause_silences_all_sounds_which_then_continue()
    {
        var sound = _mixer.Play(Steady(0.5f));
        Hear(0.1f);
        _mixer.IsPaused = true;
        // The pause lasts longer than the whole clip, so the sound can only be heard afterwards if
        // its position stood still.
        float[] fading = [.. Hear(0.05f), .. Hear(1)];
        Assert.All(fading.Zip(fading.Skip(2)), static pair => Assert.InRange(pair.First - pair.Second, 0, 0.001f));
        Assert.Equal(0, fading[^1], 0.001f);
        _mixer.IsPaused = false;
        Hear(0.05f);
        Assert.Equal(0.25f, Hear(0.1f)[^1], 0.01f);
        Hear(0.5f);
        Assert.True(sound.HasEnded);
    }

    [Fact]
    public void Many_sounds_at_once_are_turned_down_instead_of_cut_off()
    {
        // Steady returns a new clip at each call, so these count as different sounds. Their plain
        // sum would be 20 * 0.25 = 5.
        for (int i = 0; i < 20; i++) _mixer.Play(Steady(1));
        Hear(Delay);
        Assert.All(Hear(0.5f), static sample => Assert.InRange(sample, 0.5f, 1));
    }

    [Fact]
    public void A_blast_after_silence_is_not_distorted()
    {
        const int Silence = 500, Period = 100;
        // The cosine begins at its peak, since frame 500 is five whole periods. The volume must
        // therefore be lowered before the first loud sample, not in response to it.
        static float Form(int frame) => frame < Silence ? 0 : MathF.Cos(MathF.Tau * frame / Period);
        static void Read(int first, Span<short> samples)
        {
            for (int i = 0; i < samples.Length; i++) samples[i] = (short)(Form(first + i) * short.MaxValue);
        }

        for (int i = 0; i < 4; i++) _mixer.Play(new AudioClip("blast", 1, Second, Read));
        Hear(Delay);
        float[] heard = Hear(0.04f);
        Assert.Equal(0.85f, heard.Max(), 0.01f);
        for (int frame = 0; frame < heard.Length / 2; frame++) Assert.Equal(Form(frame) * 0.85f, heard[2 * frame], 0.01f);
    }

    [Fact]
    public void The_same_sound_many_times_at_once_is_only_a_little_louder()
    {
        var clip = Steady(1);
        // Twenty starts of one clip at the same moment stay below two quarters, but a start 0.1
        // seconds later adds about a full quarter again.
        for (int i = 0; i < 20; i++) _mixer.Play(clip);
        Assert.InRange(Hear(0.1f)[^1], 0.3f, 0.45f);
        _mixer.Play(clip);
        Assert.InRange(Hear(0.1f)[^1], 0.55f, 0.7f);
    }

    /// <summary>Its samples count up, to reveal gaps or parts in the wrong order.</summary>
    [Fact]
    public void A_long_clip_is_read_while_it_plays()
    {
        const int Length = 13 * Second;
        int largest = 0;
        _mixer.Play(new AudioClip("long", 1, Length, Read) { Loops = true });
        Hear(Delay);
        float[] heard = [.. Enumerable.Range(0, 30).SelectMany(_ => Hear(1))];
        // Thirty seconds pass the end of the clip twice, at 13 and 26 seconds. The tolerance is
        // below one step of 1 / 32767, so a shift by a single frame fails.
        for (int frame = 1; frame < heard.Length / 2; frame += 7)
            Assert.Equal(frame % Length % 1000 / (float)short.MaxValue, heard[2 * frame], 0.00001f);
        Assert.InRange(largest, 1, 2 * Second);

        void Read(int first, Span<short> samples)
        {
            largest = Math.Max(largest, samples.Length);
            for (int i = 0; i < samples.Length; i++) samples[i] = (short)((first + i) % 1000);
        }
    }

    [Fact]
    public void Without_a_device_sounds_are_not_read_and_still_end_in_time()
    {
        using var engine = new Engine();
        bool isRead = false;
        var playing = engine.Audio.Play(new AudioClip("unheard", 1, Second / 2, (_, _) => isRead = true));
        // Half a second must end after step 29 and no later than step 32.
        for (int frame = 0; frame < 29; frame++) engine.Step();
        Assert.True(playing.IsPlaying);
        for (int frame = 0; frame < 3; frame++) engine.Step();
        Assert.True(playing.HasEnded);
        Assert.False(isRead);
    }

    [Fact]
    public async Task Several_threads_can_use_the_mixer_at_once()
    {
        // WhenAll passes on an exception from any of the tasks, so a failure inside the mixer
        // fails the test.
        await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => Task.Run(() =>
        {
            for (int i = 0; i < 200; i++)
            {
                _mixer.Play(Steady(0.01f)).Stop();
                Hear(0.001f);
            }
        })));
        Hear(0.1f);
        Assert.Equal(0, Hear(0.01f)[0]);
    }
}
