namespace model.user;

/// <summary>A time zone that the device has reported.</summary>
public sealed class UserTimeZoneCheck
{
    /// <summary>Offset from UTC in milliseconds.</summary>
    public long TimeZone;

    /// <summary>Server time of the check.</summary>
    public long TimeCheckMark;

    /// <summary>Five days, so that travellers keep the time zone of their home.</summary>
    const long TimeForChangeTimeZone = 432_000_000;

    const long Hour = 3_600_000;

    /// <summary>A new player gets the computer's time zone. A different one is accepted after it has been used long enough.</summary>
    public static void Update(UserData user, long zone, long now)
    {
        bool isNew = user.userTimeOffset == null || user.tempUserTimeOffset == null || IsCut(user.userTimeOffset.TimeZone, zone);
        var accepted = user.userTimeOffset ??= new UserTimeZoneCheck();
        var candidate = user.tempUserTimeOffset ??= new UserTimeZoneCheck { TimeZone = zone, TimeCheckMark = now };
        if (isNew || candidate.TimeZone == zone && now >= candidate.TimeCheckMark + TimeForChangeTimeZone) accepted.TimeZone = zone;
        if (accepted.TimeZone == zone) accepted.TimeCheckMark = now;
        if (candidate.TimeZone != zone && (isNew || accepted.TimeZone != zone)) (candidate.TimeZone, candidate.TimeCheckMark) = (zone, now);
    }

    /// <summary>Earlier versions ignored the minutes of time zones such as India's, so this is no move.</summary>
    static bool IsCut(long accepted, long zone) => zone % Hour != 0 && accepted == zone / Hour * Hour;
}
