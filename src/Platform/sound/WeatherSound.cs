using engine.audio;
using engine.scene;

namespace sound;

/// <summary>Sounds as long as its weather is there, unless the player has switched sounds off.</summary>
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
