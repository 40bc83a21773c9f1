using model.user;

namespace tests.user;

public class TimeZoneTests
{
    const long Hour = 3_600_000, Day = 24 * Hour;

    /// <summary>Each step is a check: the day, the time zone of the computer, and the player's resulting time zone.</summary>
    [Theory]
    [InlineData("0:3=3")]
    [InlineData("0:3=3 1:1=3 5:1=3 6:1=1")]
    [InlineData("0:3=3 1:1=3 2:5=3 6:5=3 7:5=5")]
    [InlineData("0:3=3 1:1=3 2:3=3 7:1=1")]
    public void Another_zone_counts_after_five_days(string checks)
    {
        var user = new UserData();
        foreach (string check in checks.Split(' '))
        {
            var numbers = check.Split(':', '=').Select(long.Parse).ToArray();
            UserTimeZoneCheck.Update(user, numbers[1] * Hour, numbers[0] * Day);
            Assert.Equal(numbers[2] * Hour, user.userTimeOffset!.TimeZone);
        }
    }
}
