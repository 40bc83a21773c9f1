using engine.audio;
using engine.scene;

namespace sound;

/// <summary>Plays while its weather is visible, unless sounds are switched off.</summary>
public sealed class WeatherSound : Component
{
    const string Bank = "weather";

    [Bound] string _recording = "";
    Playing? _playing;

    protected override void OnEnable()
    {
        _playing = SoundManager.Prepare(Bank, _recording);
        _playing?.Start();
    }

    protected override void OnDisable() => _playing?.Stop();
}
