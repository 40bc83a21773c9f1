/*
 * Collects sounds in two channels of floating-point samples and converts them to 16 bits at the
 * end. Sounds are mixed in by the Add methods, which first extend the recording through Grow.
 * CloseLoop, Trim and Scale then change the whole in place, and ToSamples writes the result
 * without changing it.
 */
using engine.audio;

namespace builder.sounds;

/// <summary>A sound in two channels that grows as notes are added.</summary>
sealed class Recording
{
    public const int Rate = Mixer.SampleRate;

    /// <summary>
    /// Both arrays have the same size, which is a capacity; only the first Length samples belong to
    /// the sound.
    /// </summary>
    float[] _left = new float[Rate], _right = new float[Rate];

    /// <summary>Length of one channel in samples.</summary>
    public int Length { get; private set; }
    /// <summary>
    /// A span taken before Grow may point to a replaced array, so take it again after adding
    /// sounds.
    /// </summary>
    public Span<float> Left => _left.AsSpan(0, Length);
    public Span<float> Right => _right.AsSpan(0, Length);

    /// <param name="pan">From -1 (left) to 1 (right).</param>
    public void Add(ReadOnlySpan<float> sound, double start, float volume, float pan)
    {
        int first = (int)(start * Rate);
        Grow(first + sound.Length);
        // Keeps the power equal at each position: the centre gives both channels a factor of 1,
        // the far left gives about 1.41 and 0.
        float angle = (pan + 1) * MathF.PI / 4, left = volume * MathF.Cos(angle) * MathF.Sqrt(2), right = volume * MathF.Sin(angle) * MathF.Sqrt(2);
        for (int i = 0; i < sound.Length; i++)
        {
            _left[first + i] += sound[i] * left;
            _right[first + i] += sound[i] * right;
        }
    }

    public void Add(Recording other, float volume)
    {
        Grow(other.Length);
        for (int i = 0; i < other.Length; i++)
        {
            _left[i] += other._left[i] * volume;
            _right[i] += other._right[i] * volume;
        }
    }

    public void Grow(int length)
    {
        if (length <= Length) return;
        if (length > _left.Length)
        {
            // Reserves half as much again, so that adding many notes in turn does not copy the
            // arrays each time.
            Array.Resize(ref _left, length * 3 / 2);
            Array.Resize(ref _right, length * 3 / 2);
        }
        Length = length;
    }

    /// <summary>Moves the sound that continues beyond the end to the beginning, so that the recording repeats without a seam.</summary>
    public void CloseLoop(int length)
    {
        // A tail longer than the loop wraps repeatedly: with a length of 100, samples 130 and 230
        // are both added to sample 30.
        for (int i = length; i < Length; i++)
        {
            _left[i % length] += _left[i];
            _right[i % length] += _right[i];
        }
        // A recording shorter than the loop is extended; a longer one is cut by the next line.
        Grow(length);
        Length = length;
    }

    /// <summary>Removes silence at the end.</summary>
    public void Trim()
    {
        const float Silence = 0.0006f;
        // Both channels must be silent for a sample to go, and one sample is kept.
        int last = Length;
        while (last > 1 && MathF.Abs(_left[last - 1]) < Silence && MathF.Abs(_right[last - 1]) < Silence) last--;
        Length = last;
        int fade = Math.Min(Length, Rate / 100);
        for (int i = 0; i < fade; i++)
        {
            _left[Length - 1 - i] *= (float)i / fade;
            _right[Length - 1 - i] *= (float)i / fade;
        }
    }

    public void Scale(float volume)
    {
        foreach (ref float sample in Left) sample *= volume;
        foreach (ref float sample in Right) sample *= volume;
    }

    /// <summary>The samples of two channels alternate.</summary>
    public short[] ToSamples(int channels)
    {
        short[] samples = new short[Length * channels];
        for (int i = 0; i < Length; i++)
        {
            if (channels == 1) samples[i] = ToShort((_left[i] + _right[i]) / 2);
            else (samples[2 * i], samples[2 * i + 1]) = (ToShort(_left[i]), ToShort(_right[i]));
        }
        return samples;
    }

    /// <summary>
    /// Clamping comes first because louder samples would not fit into a short; 1 becomes 32767 and
    /// -1 becomes -32767.
    /// </summary>
    static short ToShort(float sample) => (short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue);
}
