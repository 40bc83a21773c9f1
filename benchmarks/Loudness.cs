/*
 * Gives one loudness in decibels for interleaved stereo samples. Measure sends each channel
 * through two Shelf filters, adds the squares of both channels frame by frame and turns them into
 * running totals, from which any window is one subtraction. A Shelf remembers earlier samples, so
 * each channel gets fresh ones.
 */
using engine.audio;

namespace bench;

/// <summary>Measures loudness as broadcasters do: the loudest 0.4 seconds, with less weight on deep tones and more on high ones.</summary>
static class Loudness
{
    const float Moment = 0.4f;

    /// <param name="samples">Left and right alternating.</param>
    public static double Measure(ReadOnlySpan<float> samples)
    {
        // One entry more than there are frames: entry 0 stays zero, so a window from the very
        // start needs no special case.
        double[] energy = new double[samples.Length / 2 + 1];
        for (int channel = 0; channel < 2; channel++)
        {
            Shelf high = Shelf.RaiseAbove(1500, 4), deep = Shelf.CutBelow(38);
            for (int i = 0; i < energy.Length - 1; i++)
            {
                double heard = deep.Next(high.Next(samples[2 * i + channel]));
                energy[i + 1] += heard * heard;
            }
        }
        // Energies of 1, 2 and 3 become 0, 1, 3, 6; the last two frames then hold 6 - 1 = 5.
        for (int i = 1; i < energy.Length; i++) energy[i] += energy[i - 1];
        int window = (int)(Moment * Mixer.SampleRate);
        double loudest = energy[^1];
        // A shorter sound keeps its total but is still divided by the full window, as if silence
        // followed.
        if (energy.Length > window) loudest = Enumerable.Range(window, energy.Length - window).Max(end => energy[end] - energy[end - window]);
        // The tiny addend keeps the logarithm finite: silence gives about -120.7.
        return -0.691 + 10 * Math.Log10(loudest / window + 1e-12);
    }

    /// <summary>A filter of the second order.</summary>
    struct Shelf
    {
        double _b0, _b1, _b2, _a1, _a2, _first, _second;

        public static Shelf RaiseAbove(double frequency, double decibels)
        {
            // Divided by 40, not 20, because high tones end up raised by a squared: 4 decibels
            // make a factor of 1.58.
            double a = Math.Pow(10, decibels / 40), w = Math.Tau * frequency / Mixer.SampleRate, cos = Math.Cos(w);
            double slope = 2 * Math.Sqrt(a) * Math.Sin(w) / Math.Sqrt(2);
            return Create(
                a * (a + 1 + (a - 1) * cos + slope), -2 * a * (a - 1 + (a + 1) * cos), a * (a + 1 + (a - 1) * cos - slope),
                a + 1 - (a - 1) * cos + slope, 2 * (a - 1 - (a + 1) * cos), a + 1 - (a - 1) * cos - slope);
        }

        public static Shelf CutBelow(double frequency)
        {
            double w = Math.Tau * frequency / Mixer.SampleRate, cos = Math.Cos(w), sin = Math.Sin(w);
            return Create((1 + cos) / 2, -1 - cos, (1 + cos) / 2, 1 + sin, -2 * cos, 1 - sin);
        }

        public double Next(double sample)
        {
            double result = _b0 * sample + _first;
            // Needs the old _second, so the order of these two lines matters.
            _first = _b1 * sample - _a1 * result + _second;
            _second = _b2 * sample - _a2 * result;
            return result;
        }

        static Shelf Create(double b0, double b1, double b2, double a0, double a1, double a2) =>
            new() { _b0 = b0 / a0, _b1 = b1 / a0, _b2 = b2 / a0, _a1 = a1 / a0, _a2 = a2 / a0 };
    }
}
