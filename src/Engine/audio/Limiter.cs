namespace engine.audio;

/// <summary>
/// Turns the volume down when many sounds together would be too loud. It knows the samples in advance, so it starts gently before the peak.
/// </summary>
sealed class Limiter
{
    const float Loudest = 0.85f, RecoveryTime = 0.25f;

    /// <summary>How fast the volume may fall: within a few waves of a deep sound, or quickly if the peak comes at the very start.</summary>
    static readonly float Gentle = GetFall(0.012f), Quick = GetFall(0.002f);
    static readonly float Recovery = 1 - MathF.Exp(-1 / (RecoveryTime * Mixer.SampleRate));

    float[] _gains = [];
    float _gain = 1;

    /// <param name="samples">Left and right alternating.</param>
    public void Apply(Span<float> samples)
    {
        int count = samples.Length / 2;
        if (_gains.Length < count) _gains = new float[count];
        float gain = 1;
        for (int i = count - 1; i >= 0; i--)
        {
            float peak = Math.Max(MathF.Abs(samples[2 * i]), MathF.Abs(samples[2 * i + 1]));
            _gains[i] = gain = Math.Min(peak > Loudest ? Loudest / peak : 1, gain / Gentle);
        }
        for (int i = 0; i < count; i++)
        {
            _gain = _gains[i] < _gain ? Math.Max(_gains[i], _gain * Quick) : Math.Min(_gains[i], _gain + (1 - _gain) * Recovery);
            samples[2 * i] = Round(samples[2 * i] * _gain);
            samples[2 * i + 1] = Round(samples[2 * i + 1] * _gain);
        }
    }

    /// <summary>Rounds off peaks that come too quickly to turn the volume down in time.</summary>
    static float Round(float sample)
    {
        const float Room = 0.95f - Loudest;
        float over = MathF.Abs(sample) - Loudest;
        return over <= 0 ? sample : MathF.CopySign(Loudest + Room * MathF.Tanh(over / Room), sample);
    }

    /// <param name="seconds">Until the volume has fallen to a tenth.</param>
    static float GetFall(float seconds) => MathF.Pow(0.1f, 1 / (seconds * Mixer.SampleRate));
}
