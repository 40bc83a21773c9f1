namespace model.user;

/// <summary>The player's consecutive days with a bonus.</summary>
public sealed class UserDailyBonusData
{
    public int lastPlayDay;

    /// <summary>Number of bonuses claimed in a row.</summary>
    public int lastBonusDay;

    public bool isReceivedFirst;
    public bool windowShownToday;

    /// <summary>Whether the player knows that no more gifts come.</summary>
    public bool isEndKnown;
}
