using model.config;

namespace model.user;

/// <summary>The charge of the crystal ball.</summary>
public sealed class MetaMechanicData : BaseModel
{
    public bool isStarted;
    public bool mainWinShown;
    public int completedLevels;

    /// <summary>Whether a level that counts is being played. Leaving it without a win uses up a full charge.</summary>
    public bool match3WasOpened;

    public int animLastOpenedLevel;
    public bool readyToUseShown;
    public bool canAdjustLevel;
}
