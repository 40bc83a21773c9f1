namespace services;

/// <summary>What trembles in the player's hand.</summary>
public interface IVibrator
{
    bool HasVibrator { get; }
    void Vibrate(long milliseconds);
}

/// <summary>Stands in for the device on a desktop, which cannot vibrate.</summary>
public sealed class NoVibrator : IVibrator
{
    public bool HasVibrator => false;
    public void Vibrate(long milliseconds) { }
}
