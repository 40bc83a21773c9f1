namespace services;

/// <summary>Vibrates the player's device.</summary>
public interface IVibrator
{
    bool HasVibrator { get; }
    void Vibrate(long milliseconds);
}

/// <summary>Replaces the vibration on a desktop, which has none.</summary>
public sealed class NoVibrator : IVibrator
{
    public bool HasVibrator => false;
    public void Vibrate(long milliseconds) { }
}
