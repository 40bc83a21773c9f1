using engine;
using engine.audio;
using Raylib_cs;

namespace desktop;

/// <summary>Plays the output of the mixer. Without a sound device, the game runs silently.</summary>
sealed unsafe class SoundDevice : IDisposable
{
    const int BitsOfFloat = 32, Channels = 2;

    /// <summary>
    /// The device plays one buffer while the next is mixed. It is long enough for a busy computer, but short enough to stay in time with the picture.
    /// </summary>
    const int PieceLength = Mixer.SampleRate / 25;

    /// <summary>Factor by which the device reduces both sides of centred sounds.</summary>
    const float ShareOfMiddle = 0.6875f;

    readonly Mixer _mixer;
    readonly AudioStream _stream;
    readonly Thread _thread;
    volatile bool _isClosed;

    SoundDevice(Mixer mixer)
    {
        _mixer = mixer;
        Raylib.SetAudioStreamBufferSizeDefault(PieceLength);
        _stream = Raylib.LoadAudioStream(Mixer.SampleRate, BitsOfFloat, Channels);
        Raylib.SetAudioStreamVolume(_stream, 1 / ShareOfMiddle);
        Raylib.PlayAudioStream(_stream);
        mixer.IsHeard = true;
        _thread = new Thread(Play) { Name = "SoundDevice", IsBackground = true, Priority = ThreadPriority.Highest };
        _thread.Start();
    }

    public static SoundDevice? Open(Mixer mixer)
    {
        // The libraries would repeat our own message at length.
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

    public void Dispose()
    {
        _mixer.IsHeard = false;
        _isClosed = true;
        _thread.Join();
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }

    void Play()
    {
        float[] piece = new float[PieceLength * Channels];
        while (!_isClosed)
        {
            if (!Raylib.IsAudioStreamProcessed(_stream))
            {
                Thread.Sleep(2);
                continue;
            }
            _mixer.Mix(piece);
            fixed (float* samples = piece) Raylib.UpdateAudioStream(_stream, samples, PieceLength);
        }
    }
}
