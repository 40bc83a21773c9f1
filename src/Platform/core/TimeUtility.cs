using System.Globalization;

namespace core;

/// <summary>Helpers for durations, which are in milliseconds throughout the game.</summary>
public static class TimeUtility
{
    public const long MillisecondsInSecond = 1000;
    public const long MillisecondsInMinute = 60 * MillisecondsInSecond;
    public const long MillisecondsInHour = 60 * MillisecondsInMinute;
    public const long MillisecondsInDay = 24 * MillisecondsInHour;

    const long BeginningOf2026 = 1_767_225_600_000;

    public static long ConvertMinutesToMilliseconds(long minutes) => minutes * MillisecondsInMinute;
    public static long ConvertMillisecondsToMinutes(long milliseconds) => milliseconds / MillisecondsInMinute;
    public static float ConvertMillisecondsToHours(long milliseconds) => milliseconds / MillisecondsInMinute / 60f;

    public static int GetUnixTimeSeconds() => (int)DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// <summary>Returns false for a time before the game was made, which means that the clock is wrong.</summary>
    public static bool CanBeNow(long milliseconds) => milliseconds >= BeginningOf2026;

    /// <summary>Returns a number that increases by one every day at the given hour (UTC).</summary>
    public static int GetCurrentDay(long userTime, int atHour) => (int)((userTime - atHour * MillisecondsInHour) / MillisecondsInDay);

    /// <summary>Formats the two largest units: "2d 5h", or "2d" if the smaller one is zero.</summary>
    public static string FormatMillisecondsToTwoTimeValues(long milliseconds, bool withNullValue = false)
    {
        var time = new Parts(milliseconds);
        var (large, small, smallValue) = milliseconds switch
        {
            >= MillisecondsInDay => (Days(time.Days), Hours(time.Hours % 24), time.Hours % 24),
            >= MillisecondsInHour => (Hours(time.Hours), Minutes(time.Minutes), time.Minutes),
            _ => (Minutes(time.Minutes), Seconds(time.Seconds), time.Seconds),
        };
        return withNullValue || smallValue >= 1 ? $"{large} {small}" : large;
    }

    /// <summary>Formats whole days, or a clock with hours, minutes and seconds if it is less than a day.</summary>
    public static string FormatMillisecondsToDaysOrHours(long milliseconds) => Math.Abs(milliseconds) >= MillisecondsInDay
        ? Fill(ScriptLocalization.General_Days, Round(milliseconds, MillisecondsInDay))
        : FormatMillisecondsToDaysHoursMinSec(milliseconds);

    /// <summary>Formats whole days, or a clock with two fields if it is less than two days.</summary>
    public static string FormatMillisecondsToPluralDaysOrHours(long milliseconds) => milliseconds >= 2 * MillisecondsInDay
        ? Fill(ScriptLocalization.General_Days_Plural, Round(milliseconds, MillisecondsInDay))
        : FormatMillisecondsToHoursMinSec(milliseconds);

    /// <summary>"1d 02:03:04", "02:03:04" or "03:04".</summary>
    public static string FormatMillisecondsToDaysHoursMinSec(long milliseconds)
    {
        var time = new Parts(milliseconds);
        if (milliseconds >= MillisecondsInDay)
            return Fill(ScriptLocalization.General_Days_Short, time.Days) + Clock(time.Hours % 24, time.Minutes, time.Seconds);
        return time.Hours == 0 ? Clock(time.Minutes, time.Seconds) : Clock(time.Hours, time.Minutes, time.Seconds);
    }

    /// <summary>Formats hours and minutes, or minutes and seconds if it is less than an hour.</summary>
    public static string FormatMillisecondsToHoursMinSec(long milliseconds)
    {
        var time = new Parts(milliseconds);
        return milliseconds >= MillisecondsInHour ? Clock(time.Hours, time.Minutes) : Clock(time.Minutes, time.Seconds);
    }

    public static string FormatMinutesToHoursOrMinutes(long minutes) => minutes >= 60 ? Hours(Round(minutes, 60)) : Minutes(minutes);

    public static string FormatMillisecondsToHoursWithText(long milliseconds) => Hours(milliseconds / MillisecondsInHour);

    /// <summary>Formats a date and time in the player's time zone and language. Unlike the other methods, it takes seconds.</summary>
    public static string FormatMillisecondsToDayTime(long unixSeconds) =>
        DateTimeOffset.FromUnixTimeSeconds(unixSeconds).ToLocalTime().ToString(ScriptLocalization.General_DayTime, CultureInfo.InvariantCulture);

    static string Days(long value) => Fill(ScriptLocalization.General_Days_Short_nospace, value);
    static string Hours(long value) => Fill(ScriptLocalization.General_Hours_Short_nospace, value);
    static string Minutes(long value) => Fill(ScriptLocalization.General_Minutes_Short_nospace, value);
    static string Seconds(long value) => Fill(ScriptLocalization.General_Seconds_Short_nospace, value);

    static string Fill(string unit, long value) => unit.Replace("{0}", value.ToString(CultureInfo.InvariantCulture));

    /// <summary>Rounds to the nearest whole number, and halves to the even one.</summary>
    static long Round(long value, long unit) => (long)Math.Round((decimal)value / unit, MidpointRounding.ToEven);

    static string Clock(params ReadOnlySpan<long> fields)
    {
        var texts = new string[fields.Length];
        for (int i = 0; i < fields.Length; i++) texts[i] = fields[i].ToString("00", CultureInfo.InvariantCulture);
        return string.Join(':', texts);
    }

    readonly struct Parts(long milliseconds)
    {
        public long Days => milliseconds / MillisecondsInDay;
        public long Hours => milliseconds / MillisecondsInHour;
        public long Minutes => milliseconds / MillisecondsInMinute % 60;
        public long Seconds => milliseconds / MillisecondsInSecond % 60;
    }
}
