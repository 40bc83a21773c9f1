/*
 * Plays the sounds of the game's table through a mixer into memory and prints a line for each
 * bank. Run reads the table from the built content, drops repeated keys and groups the rest;
 * Measure renders one clip and passes the samples to Loudness.
 */
using System.Globalization;
using engine;
using engine.audio;
using engine.content;
using model.config;
using Newtonsoft.Json;

namespace bench;

/// <summary>Prints the loudness of all sounds by kind. Within a kind they should differ by at most 2 decibels, and none should peak above -1.</summary>
static class SoundsBenchmark
{
    public static void Run()
    {
        using var engine = new Engine();
        var catalogue = new Catalogue("build/content");
        using var asset = catalogue.LoadAsset(SoundEventsData.AssetName);
        asset.Finish();
        var table = JsonConvert.DeserializeObject<SoundEventsData>(asset.Find<string>(SoundEventsData.AssetName)!)!;
        Console.WriteLine($"{table.Sounds.Count} of {Enum.GetValues<AudioClipType>().Length - 1} clips have a sound");
        Console.WriteLine("kind         sounds  loudness in dB    highest peak in dB         largest jump at a seam");
        foreach (var bank in table.Sounds.Select(static sound => sound.Keys).Distinct().GroupBy(static keys => keys.BankKey)
            .OrderBy(static bank => bank.Key, StringComparer.Ordinal))
        {
            var sounds = bank.Select(keys => Measure(catalogue.FindBank(keys.BankKey)!.Find(keys.EventKey)!)).ToArray();
            var highest = sounds.MaxBy(static sound => sound.Peak);
            // Clips that do not loop report 0, so a bank without loops leaves this column empty.
            string seam = sounds.Any(static sound => sound.Seam > 0)
                ? sounds.Max(static sound => sound.Seam).ToString("0.000", CultureInfo.InvariantCulture)
                : "";
            double quietest = sounds.Min(static sound => sound.Loudness), loudest = sounds.Max(static sound => sound.Loudness);
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{bank.Key,-12}{sounds.Length,7}{quietest,8:0.0} to {loudest,5:0.0}{highest.Peak,10:0.0} ({highest.Name}){"",-4}{seam}"));
        }
    }

    static (string Name, double Loudness, double Peak, float Seam) Measure(AudioClip clip)
    {
        var mixer = new Mixer();
        mixer.Play(clip);
        // Mixes away the mixer's delay, so that the clip begins at the first entry of the next
        // buffer. Twice, for left and right.
        mixer.Mix(new float[Mixer.Delay * 2]);
        // A loop gets two more frames, so that its beginning follows its end in the buffer.
        float[] samples = new float[(clip.Length + (clip.Loops ? 2 : 0)) * 2];
        mixer.Mix(samples);
        // Full scale is 0 decibels, half of it about -6, and silence negative infinity.
        double peak = 20 * Math.Log10(samples.Max(MathF.Abs));
        // Compares the left channel on both sides of the seam: for 100 frames, entries 200 and
        // 198.
        return (clip.Name, Loudness.Measure(samples), peak, clip.Loops ? MathF.Abs(samples[clip.Length * 2] - samples[clip.Length * 2 - 2]) : 0);
    }
}
