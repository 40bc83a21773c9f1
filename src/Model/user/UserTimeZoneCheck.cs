namespace model.user;

/// <summary>A time zone in which the device was seen.</summary>
public sealed class UserTimeZoneCheck
{
    /// <summary>Offset from UTC in milliseconds.</summary>
    public long TimeZone;

    /// <summary>Server time of the check.</summary>
    public long TimeCheckMark;

    /// <summary>Five days: who only travels keeps the days of home.</summary>
    const long TimeForChangeTimeZone = 432_000_000;

    const long Hour = 3_600_000;

    /// <summary>A new player lives where the computer is. Another zone counts once it has been seen for long enough.</summary>
    public static void Update(UserData user, long zone, long now)
    {
        bool isNew = user.userTimeOffset == null || user.tempUserTimeOffset == null || IsCut(user.userTimeOffset.TimeZone, zone);
        var accepted = user.userTimeOffset ??= new UserTimeZoneCheck();
        var candidate = user.tempUserTimeOffset ??= new UserTimeZoneCheck { TimeZone = zone, TimeCheckMark = now };
        if (isNew || candidate.TimeZone == zone && now >= candidate.TimeCheckMark + TimeForChangeTimeZone) accepted.TimeZone = zone;
        if (accepted.TimeZone == zone) accepted.TimeCheckMark = now;
        if (candidate.TimeZone != zone && (isNew || accepted.TimeZone != zone)) (candidate.TimeZone, candidate.TimeCheckMark) = (zone, now);
    }

    /// <summary>Earlier versions left out the minutes of a zone such as that of India: the player has not moved.</summary>
    static bool IsCut(long accepted, long zone) => zone % Hour != 0 && accepted == zone / Hour * Hour;
}
