/*
 * Computes an echo tail for a recording, without the dry sound, so that the caller can mix it in
 * at any volume. Answer calls Fill once for each output channel; Fill adds up parallel feedback
 * loops and then sends the sum through a chain of diffusers.
 */
namespace builder.sounds;

/// <summary>A small, warm hall: echoes that feed each other and become duller each time.</summary>
static class Reverb
{
    /// <summary>
    /// Delays in samples. Their different lengths keep the echoes from coinciding.
    /// </summary>
    static readonly int[] Combs = [1557, 1617, 1491, 1422, 1277, 1356, 1188, 1116], Diffusers = [225, 556, 441, 341];
    const int Spread = 23;
    const float Feedback = 0.8f, Dullness = 0.45f, TailSeconds = 1.6f;

    /// <summary>Returns only the reverb of a recording.</summary>
    public static Recording Answer(Recording dry)
    {
        var wet = new Recording();
        wet.Grow(dry.Length + (int)(TailSeconds * Recording.Rate));
        Fill(dry.Left, dry.Right, wet.Left, 0);
        // Longer delays on the right make the channels differ even if the recording is the same on
        // both sides.
        Fill(dry.Right, dry.Left, wet.Right, Spread);
        return wet;
    }

    static void Fill(ReadOnlySpan<float> near, ReadOnlySpan<float> far, Span<float> wet, int spread)
    {
        foreach (int comb in Combs)
        {
            float[] line = new float[comb + spread];
            float dull = 0;
            for (int i = 0, at = 0; i < wet.Length; i++, at = at + 1 == line.Length ? 0 : at + 1)
            {
                float echo = line[at], input = i < near.Length ? (near[i] * 0.7f + far[i] * 0.3f) * 0.03f : 0;
                dull = echo * (1 - Dullness) + dull * Dullness;
                // Feedback must stay below 1 for the echoes to die away: at 0.8, about a tenth is
                // left after ten rounds, and less of high tones.
                line[at] = input + dull * Feedback;
                wet[i] += echo;
            }
        }
        // Unlike the loops above, these work in place, each on the result of the one before.
        foreach (int diffuser in Diffusers)
        {
            float[] line = new float[diffuser + spread];
            for (int i = 0, at = 0; i < wet.Length; i++, at = at + 1 == line.Length ? 0 : at + 1)
            {
                float echo = line[at], input = wet[i];
                wet[i] = echo - input;
                line[at] = input + echo * 0.5f;
            }
        }
    }
}
