namespace model.user;

/// <summary>The player's streak of days with a bonus.</summary>
public sealed class UserDailyBonusData
{
    public int lastPlayDay;

    /// <summary>Bonuses claimed in the current streak.</summary>
    public int lastBonusDay;

    public bool isReceivedFirst;
    public bool windowShownToday;
}
