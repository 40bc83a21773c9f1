using model.config;

namespace model.user;

/// <summary>The wheel that is filled by completed levels and can then be used.</summary>
public sealed class MetaMechanicData : BaseModel
{
    public bool isStarted;
    public bool mainWinShown;
    public int completedLevels;

    /// <summary>Whether a level that counts is being played. Leaving it resets a full wheel.</summary>
    public bool match3WasOpened;

    public int animLastOpenedLevel;
    public bool readyToUseShown;
    public bool canAdjustLevel;
}
