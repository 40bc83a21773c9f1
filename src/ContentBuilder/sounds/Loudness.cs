namespace builder.sounds;

/// <summary>Measures and adjusts how loud a sound seems: its loudest moment, weighted by the ear's sensitivity.</summary>
static class Loudness
{
    const float LongestMoment = 0.4f, Soft = 0.5f, Loudest = 0.85f, MostGain = 60;

    /// <summary>
    /// Sets the loudness, given as the mean strength of the loudest moment. Very short peaks, as in every stroke, are rounded off; otherwise they
    /// would limit the volume of the rest.
    /// </summary>
    public static void Set(Recording sound, float loudness, bool isMusic)
    {
        // Rounding off reduces the loudness again.
        for (int i = 0; i < 3; i++)
        {
            sound.Scale(Math.Min(loudness / Math.Max(Measure(sound, isMusic ? 10 : LongestMoment), 0.0001f), MostGain));
            Round(sound.Left);
            Round(sound.Right);
        }
    }

    static void Round(Span<float> samples)
    {
        const float Room = Loudest - Soft;
        foreach (ref float sample in samples)
            if (MathF.Abs(sample) > Soft) sample = MathF.CopySign(Soft + Room * MathF.Tanh((MathF.Abs(sample) - Soft) / Room), sample);
    }

    static float Measure(Recording sound, float moment)
    {
        int window = Math.Min(sound.Length, (int)(moment * Recording.Rate)), step = Math.Max(1, window / 4);
        float[] energy = new float[sound.Length + 1];
        AddEnergy(sound.Left, energy);
        AddEnergy(sound.Right, energy);
        for (int i = 1; i < energy.Length; i++) energy[i] += energy[i - 1];
        float loudest = 0;
        for (int start = 0; start + window <= sound.Length; start += step) loudest = Math.Max(loudest, energy[start + window] - energy[start]);
        // Short sounds seem quieter than long ones of the same strength.
        return MathF.Sqrt(loudest / 2 / (moment > 1 ? window : moment * Recording.Rate));
    }

    static void AddEnergy(ReadOnlySpan<float> samples, float[] energy)
    {
        var bass = new Filter(FilterKind.High, 0.7f);
        var bite = new Filter(FilterKind.High, 0.7f);
        bass.Tune(120);
        bite.Tune(1800);
        for (int i = 0; i < samples.Length; i++)
        {
            float heard = bass.Next(samples[i]);
            heard += 0.6f * bite.Next(samples[i]);
            energy[i + 1] += heard * heard;
        }
    }
}
