namespace model.user;

/// <summary>A time zone in which the device was seen.</summary>
public sealed class UserTimeZoneCheck
{
    /// <summary>Offset from UTC in milliseconds, whole hours.</summary>
    public long TimeZone;

    /// <summary>Server time of the check.</summary>
    public long TimeCheckMark;
}
