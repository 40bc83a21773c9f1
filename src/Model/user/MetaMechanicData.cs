using model.config;

namespace model.user;

/// <summary>The wheel that fills with completed levels and can then be used.</summary>
public sealed class MetaMechanicData : BaseModel
{
    public bool isStarted;
    public bool mainWinShown;
    public int completedLevels;

    /// <summary>A level that counts is being played; leaving it resets a wheel that is ready.</summary>
    public bool match3WasOpened;

    public int animLastOpenedLevel;
    public bool readyToUseShown;
    public bool canAdjustLevel;
}
