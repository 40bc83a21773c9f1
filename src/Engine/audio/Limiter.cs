namespace engine.audio;

/// <summary>Many sounds at once are turned down together instead of being cut off.</summary>
sealed class Limiter
{
    const float Loudest = 0.9f, AttackTime = 0.0015f, RecoveryTime = 0.25f;
    static readonly float Attack = GetShare(AttackTime), Recovery = GetShare(RecoveryTime);

    float _gain = 1;

    /// <param name="samples">Left and right alternating.</param>
    public void Apply(Span<float> samples)
    {
        for (int i = 0; i + 1 < samples.Length; i += 2)
        {
            float peak = Math.Max(MathF.Abs(samples[i]), MathF.Abs(samples[i + 1]));
            float wanted = peak > Loudest ? Loudest / peak : 1;
            _gain += (wanted - _gain) * (wanted < _gain ? Attack : Recovery);
            samples[i] = Round(samples[i] * _gain);
            samples[i + 1] = Round(samples[i + 1] * _gain);
        }
    }

    /// <summary>What was too quick to be turned down in time bends instead of breaking.</summary>
    static float Round(float sample)
    {
        float over = MathF.Abs(sample) - Loudest;
        return over <= 0 ? sample : MathF.CopySign(Loudest + (1 - Loudest) * MathF.Tanh(over / (1 - Loudest)), sample);
    }

    static float GetShare(float seconds) => 1 - MathF.Exp(-1 / (seconds * Mixer.SampleRate));
}
