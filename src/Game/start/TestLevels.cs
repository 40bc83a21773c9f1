using System.Globalization;
using core;
using engine;
using match3.model;
using model.content.boosters;
using model.user;

namespace start;

/// <summary>Prepares a run that only plays levels, with plenty of boosters.</summary>
static class TestLevels
{
    const int Plenty = 100_500;

    /// <summary>Reports a play test as a player of its own, because its levels do not count for the one whose progress is on this computer.</summary>
    public static void SeparateStatistics(UserData user)
    {
        if (TestSwitches.Current.testLevelURL == null) user.statisticData.userId = Guid.NewGuid().ToString();
    }

    public static void Prepare(UserData user)
    {
        Log.Info($"CommandLineArgs: {string.Join(' ', Engine.Current.Application.Arguments.Select(static argument => $"'{argument}'"))}");
        string level = TestSwitches.Current.testLevelURL ?? Engine.Current.Preferences.GetText(TestSwitches.LevelPreference, "1");
        TestSwitches.Current.testLevelURL ??= Path.ChangeExtension(level, ".json");
        // The panels use the number of completed levels.
        if (int.TryParse(level, CultureInfo.InvariantCulture, out int number)) user.MaxCompletedMatch3Level = number - 1;
        foreach (var booster in user.boosters) booster.value = Plenty;
    }

    /// <summary>Reads an argument such as <c>-boosters:sb_1 2 sb_1 sb_3 1 sb_3</c>.</summary>
    public static void ActivateStartBoosters(LevelData level, IEnumerable<string> arguments)
    {
        foreach (string argument in arguments.Where(static one => one.StartsWith("-boosters", StringComparison.Ordinal)))
            level.ActivateStartBoosters(LevelData.StartBoosterSourceType.WindowSelect,
                [.. new[] { TYPE.BOOSTER_1, TYPE.BOOSTER_2, TYPE.BOOSTER_3 }.SelectMany(type => Enumerable.Repeat(type, Count(argument, $"sb_{(int)type}")))]);
    }

    static int Count(string argument, string mark)
    {
        int first = argument.IndexOf(mark, StringComparison.Ordinal) + mark.Length, last = argument.LastIndexOf(mark, StringComparison.Ordinal);
        return last > first && int.TryParse(argument.AsSpan(first, last - first), CultureInfo.InvariantCulture, out int count) ? Math.Max(count, 0) : 0;
    }
}
