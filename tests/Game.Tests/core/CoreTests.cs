/*
 * Covers task queueing, messages between objects, logging, version numbers and the formatting of
 * durations. Each test drives one static service or small object directly and uses the RunningGame
 * for frames, nodes, the data folder or texts. Only the test of durations calls Begin, after it
 * has supplied the language that the formatted texts come from.
 */
using core;
using engine;
using engine.scene;
using model.config;

namespace tests.core;

/// <summary>The small services that all controllers use.</summary>
public sealed class CoreTests : IDisposable
{
    readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public async Task Queued_operations_follow_each_other_even_after_a_failure()
    {
        var calls = new List<string>();
        // Keeps the first operation unfinished until the test has seen that the second one is
        // waiting.
        var gate = new TaskCompletionSource();
        var queue = new TaskQueue();
        var first = queue.Enqueue(async () =>
        {
            calls.Add("first");
            await gate.Task;
            throw new InvalidOperationException();
        });
        var second = queue.Enqueue(() =>
        {
            calls.Add("second");
            return Task.FromResult(2);
        });
        // The first operation has already run up to its await inside Enqueue, while the second has
        // not begun.
        Assert.Equal(["first"], calls);
        gate.SetResult();
        _game.Step(2);
        // The exception belongs to the task of the failed operation alone; the second still
        // delivers its result.
        await Assert.ThrowsAsync<InvalidOperationException>(() => first);
        Assert.Equal(2, await second);
    }

    [Fact]
    public void Messages_reach_the_listeners_of_their_type_that_still_exist()
    {
        var heard = new List<object>();
        var window = new Node("window", _game.Engine.Root);
        EventAggregator.AddListener<string>(window, heard.Add);
        // The same owner already listens for strings, so this handler is not added and its text
        // never appears.
        EventAggregator.AddListener<string>(window, _ => heard.Add("second handler"));
        // Removing a listener from within its own call must not disturb the message being
        // delivered.
        EventAggregator.AddListener<string>(this, text =>
        {
            heard.Add($"{text}!");
            EventAggregator.RemoveListener<string>(this);
        });
        // Listeners are matched by the exact type of the message: a string doesn't reach one
        // registered for object.
        EventAggregator.AddListener<object>(this, heard.Add);
        EventAggregator.Invoke("open");
        Assert.Equal(["open", "open!"], heard);
        window.Destroy();
        EventAggregator.Invoke("closed");
        // Neither listener is left: the window was destroyed and the other one removed itself
        // during the first message.
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void A_logger_writes_its_lines_until_it_is_switched_off()
    {
        var logger = CustomDebug.RegisterLogger("tutorial_logger");
        logger.LogWarn("[step] 5%");
        Log.Error("a fault");
        // Registering a known name returns the logger that exists, so this switches off the one
        // held above.
        CustomDebug.RegisterLogger("tutorial_logger").IsEnabled = false;
        logger.LogError("never");
        logger.IsEnabled = true;
        string log = File.ReadAllText(Path.Combine(_game.Engine.Application.DataFolder, "input.log"));
        // The percent sign and brackets of the message must come through unchanged, although the
        // log's templates use such signs themselves.
        Assert.Matches(@"date: .+ r: [\d.]+ t: \d+ level: WARN l: tutorial_logger message: \[step\] 5%", log);
        Assert.Matches("level: ERROR l:  message: a fault", log);
        Assert.DoesNotContain("never", log);
    }

    [Fact]
    public void A_long_run_keeps_a_bounded_log()
    {
        string file = Path.Combine(_game.Engine.Application.DataFolder, "input.log"), line = new('x', 1 << 16);
        // 150 lines of 65,536 characters make about 9.4 MiB, more than the upper bound of 9 MiB,
        // so the test passes only if old text is discarded.
        for (int i = 0; i < 150; i++) Log.Info(line);
        Assert.InRange(new FileInfo(file).Length + new FileInfo(file + ".old").Length, 5 << 20, 9 << 20);
        // After a change of file the new one must begin with the template again, or its lines
        // could not be interpreted.
        Assert.StartsWith("$date: %d", File.ReadLines(file).First());
    }

    [Theory]
    [InlineData("3.0.0", 3000000, "release")]
    [InlineData("1.23.4", 1023004, "play test, development")]
    [InlineData("3.0.2", 3000002, "development")]
    [InlineData("1.2", 1002, "")]
    public void The_version_determines_the_kind_of_build(string version, int number, string kind)
    {
        // Each part multiplies the number so far by 1000: 1.23.4 becomes (1 * 1000 + 23) * 1000 +
        // 4 = 1023004, while the two parts of 1.2 give only 1002.
        VersionOrigin.SetStringVersion(version);
        Assert.Equal(number, VersionOrigin.GetIntAppVersion());
        Assert.Equal(VersionOrigin.IsReleaseVersion(), kind == "release");
        Assert.Equal(VersionOrigin.IsPlayTestVersion(), kind.Contains("play test"));
        Assert.Equal(VersionOrigin.IsDevVersion(), kind.Contains("development"));
    }

    [Fact]
    public void Durations_are_formatted()
    {
        // The texts for days differ from key to key, so a result also reveals which key was used.
        _game.Content["configs", "en"] = RecordCodec.Write(new LanguageSource
        {
            Languages = [new LanguageData { Code = "en", Name = "English" }],
            Dictionary = new Dictionary<string, string>
            {
                ["General_Days"] = "{0} days", ["General_Days_Plural"] = "{0} whole days", ["General_Days_Short"] = "{0}d ",
                ["General_Days_Short_nospace"] = "{0}d", ["General_Hours_Short_nospace"] = "{0}h",
                ["General_Minutes_Short_nospace"] = "{0}m", ["General_Seconds_Short_nospace"] = "{0}s",
            }.ToDictionary(static text => text.Key, static text => new TermData { Languages = [text.Value] }),
        });
        _game.Begin();

        const long Second = 1000, Minute = 60 * Second, Hour = 60 * Minute, Day = 24 * Hour;
        // A second value of zero is left out unless the flag asks for it, and zero itself still
        // shows one unit.
        Assert.Equal(["1d 1h", "1d", "1d 0h", "2h 5m", "0m", "0m 0s"], [
            TimeUtility.FormatMillisecondsToTwoTimeValues(Day + Hour), TimeUtility.FormatMillisecondsToTwoTimeValues(Day),
            TimeUtility.FormatMillisecondsToTwoTimeValues(Day, true), TimeUtility.FormatMillisecondsToTwoTimeValues(2 * Hour + 5 * Minute),
            TimeUtility.FormatMillisecondsToTwoTimeValues(0), TimeUtility.FormatMillisecondsToTwoTimeValues(0, true)]);
        // From two days on, halves are rounded to the even number: 2.5 days give 2 and 3.5 give 4.
        // One millisecond less than two days is shown as hours and minutes, cut off and not
        // rounded up.
        Assert.Equal(["2 whole days", "4 whole days", "47:59"],
            new[] { 5 * Day / 2, 7 * Day / 2, 2 * Day - 1 }.Select(TimeUtility.FormatMillisecondsToPluralDaysOrHours));
        Assert.Equal(["59:59", "01:00:00", "1d 01:01:01", "00:-05"],
            new[] { Hour - 1, Hour, Day + Hour + Minute + Second, -5 * Second }.Select(TimeUtility.FormatMillisecondsToDaysHoursMinSec));
        // Hours are also rounded to even halves: 90 minutes are 1.5 hours and give 2, 150 are 2.5
        // and also give 2.
        Assert.Equal(["59m", "2h", "2h", "4h"], new[] { 59L, 90, 150, 210 }.Select(TimeUtility.FormatMinutesToHoursOrMinutes));
        // The second argument is the hour at which a day begins, so the number changes at 5:00 and
        // not at midnight.
        Assert.Equal([0, 0, 1], new[] { 5 * Hour, Day + 5 * Hour - 1, Day + 5 * Hour }.Select(time => TimeUtility.GetCurrentDay(time, 5)));
    }
}
