using engine;
using engine.audio;

namespace tests.audio;

public class MixerTests
{
    const int Second = Mixer.SampleRate;

    readonly Mixer _mixer = new();

    /// <summary>A clip that stays at half the full height.</summary>
    static AudioClip Steady(float seconds, Bus bus = Bus.Effects, bool loops = false, float fadeOut = 0.1f) =>
        new("steady", 1, () => Enumerable.Repeat((short)(short.MaxValue / 2), (int)(seconds * Second)).ToArray()) { Bus = bus, Loops = loops, FadeOut = fadeOut };

    float[] Hear(float seconds)
    {
        float[] samples = new float[(int)(seconds * Second) * 2];
        _mixer.Mix(samples);
        return samples;
    }

    [Fact]
    public void Sounds_add_up_and_end_by_themselves()
    {
        var first = _mixer.Play(Steady(0.1f));
        var second = _mixer.Play(Steady(0.2f), volume: 0.5f);
        Assert.Equal(0.75f, Hear(0.05f)[0], 0.01f);
        Assert.True(first.IsPlaying && !first.End.IsCompleted);
        float[] rest = Hear(0.1f);
        Assert.Equal(0.25f, rest[^1], 0.01f);
        Assert.True(first.HasEnded && first.End.IsCompleted && second.IsPlaying);
        Assert.Equal(0, Hear(0.1f)[^1]);
        Assert.False(second.IsPlaying);
    }

    [Fact]
    public void Loops_go_on_until_they_are_faded_out()
    {
        var music = _mixer.Play(Steady(0.1f, Bus.Music, loops: true, fadeOut: 0.4f));
        Assert.Equal(0.5f, Hear(1)[^1], 0.01f);
        music.Stop();
        Assert.False(music.IsPlaying || music.HasEnded);
        Assert.Equal(0.25f, Hear(0.2f)[^1], 0.01f);
        Hear(0.3f);
        Assert.True(music.HasEnded);
    }

    [Fact]
    public void Each_bus_has_a_switch_that_does_not_click()
    {
        _mixer.Play(Steady(1, Bus.Music, loops: true));
        Hear(0.01f);
        _mixer.SetMuted(Bus.Effects, true);
        Assert.Equal(0.5f, Hear(0.01f)[^1], 0.01f);
        _mixer.SetMuted(Bus.Music, true);
        float[] fading = Hear(0.01f);
        Assert.Equal(0.5f, fading[0], 0.01f);
        Assert.All(fading.Zip(fading.Skip(2)), static pair => Assert.InRange(pair.First - pair.Second, 0, 0.01f));
        Assert.Equal(0, Hear(0.01f)[0]);
        _mixer.SetMuted(Bus.Music, false);
        Hear(0.01f);
        Assert.Equal(0.5f, Hear(0.01f)[0], 0.01f);
    }

    [Fact]
    public void Many_sounds_at_once_are_never_cut_off()
    {
        for (int i = 0; i < 20; i++) _mixer.Play(Steady(1));
        Assert.All(Hear(0.5f), static sample => Assert.InRange(sample, 0.5f, 1));
    }

    [Fact]
    public void Without_a_device_sounds_still_end_in_time()
    {
        using var engine = new Engine();
        var playing = engine.Audio.Play(Steady(0.5f));
        for (int frame = 0; frame < 29; frame++) engine.Step();
        Assert.True(playing.IsPlaying);
        for (int frame = 0; frame < 3; frame++) engine.Step();
        Assert.True(playing.HasEnded);
    }

    [Fact]
    public async Task Several_threads_use_it_at_once()
    {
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
