namespace engine.audio;

/// <summary>
/// Turns the volume down when many sounds together would be too loud. The output is a few milliseconds late, so that the volume can fall smoothly
/// before each peak, and no peak has to be cut off.
/// </summary>
sealed class Limiter
{
    const int Delay = Mixer.Delay;
    const float Loudest = 0.85f, RecoveryTime = 0.25f;
    static readonly float Recovery = 1 - MathF.Exp(-1 / (RecoveryTime * Mixer.SampleRate));

    /// <summary>The latest frames, which have not been heard yet, and the gain after each of them.</summary>
    readonly (float Left, float Right, float Gain)[] _latest = [.. Enumerable.Repeat((0f, 0f, 1f), Delay)];
    double _sumOfGains = Delay;
    float _gain = 1;
    int _position, _framesToHold;

    /// <param name="samples">Left and right alternating.</param>
    public void Apply(Span<float> samples)
    {
        for (int i = 0; i < samples.Length; i += 2)
        {
            var (left, right) = (samples[i], samples[i + 1]);
            float allowed = Loudest / Math.Max(Loudest, Math.Max(MathF.Abs(left), MathF.Abs(right)));
            if (allowed < _gain) (_gain, _framesToHold) = (allowed, Delay);
            else if (_framesToHold > 0) _framesToHold--;
            else _gain += (1 - _gain) * Recovery;

            var heard = _latest[_position];
            _latest[_position] = (left, right, _gain);
            _position = (_position + 1) % Delay;
            _sumOfGains += _gain - heard.Gain;
            // A peak lowers the gain of all frames from here until it is heard, so their average is low enough by then.
            float volume = (float)(_sumOfGains / Delay);
            samples[i] = heard.Left * volume;
            samples[i + 1] = heard.Right * volume;
        }
    }
}
