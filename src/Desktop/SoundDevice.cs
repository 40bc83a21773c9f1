using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using engine;
using engine.audio;
using Raylib_cs;

namespace desktop;

/// <summary>Plays what the mixer mixes. A machine without a sound device stays silent, and the game goes on the same.</summary>
sealed unsafe class SoundDevice : IDisposable
{
    const int BitsOfFloat = 32, Channels = 2;

    /// <summary>The device knows no other way to say whose samples it wants.</summary>
    static Mixer? _mixer;

    readonly AudioStream _stream;

    SoundDevice(Mixer mixer)
    {
        _mixer = mixer;
        _stream = Raylib.LoadAudioStream(Mixer.SampleRate, BitsOfFloat, Channels);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
        mixer.IsHeard = true;
    }

    public static SoundDevice? Open(Mixer mixer)
    {
        // The complaints of the libraries would only repeat ours, at length.
        using (new QuietLibraries())
        {
            Raylib.SetTraceLogLevel(TraceLogLevel.None);
            Raylib.InitAudioDevice();
            Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        }
        if (Raylib.IsAudioDeviceReady()) return new SoundDevice(mixer);
        Log.Warning("No sound device was found: the game plays silently.");
        return null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* samples, uint frames) => _mixer?.Mix(new Span<float>(samples, (int)frames * Channels));

    public void Dispose()
    {
        if (_mixer != null) _mixer.IsHeard = false;
        _mixer = null;
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }
}
