/*
 * Checks the reports that a whole game leaves in its database file. A test causes events in the
 * running game and then calls End, which quits the game and reads the queue. With no server to
 * take them, the reports of several runs in the same folder add up there. The folder therefore
 * outlives a single game and is deleted only after the last one is disposed.
 */
using analytics;

namespace tests.analytics;

public sealed class StatisticTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;
    RunningGame _game;

    public StatisticTests() => _game = new RunningGame(_folder).Start();

    public void Dispose()
    {
        _game.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void An_action_fills_the_slots_of_its_values_and_cannot_forge_others()
    {
        // Numbers and texts fill separate slots in the order of the arguments: 3 and -1 become
        // int1 and int2, the texts str1 and str2. Unused numbers are 0 and unused texts empty. The
        // "&" and "=" inside a text are escaped, so it cannot add a second int1.
        StatisticController.SendActionsEvent("shop", "open", 3, "a&int1=9", -1, "é");
        string one = End().Single(static one => one.Contains("&name=shop&"));
        Assert.Contains("&completed_lvls=0&completed_quests=0&level_thread=&", one);
        Assert.EndsWith("&level_key=00000000-0000-0000-0000-000000000000&action=open&attempts=0&name=shop"
            + "&int1=3&int2=-1&int3=0&int4=0&int5=0&int6=0&int7=0&int8=0&int9=0&int10=0&int11=0&int12=0"
            + "&str1=a%26int1%3D9&str2=%C3%A9&str3=&str4=&str5=&str6=&str7=&str8=&str9=&str10=&str11=&str12=", one);
    }

    [Fact]
    public void Excluded_events_use_no_index()
    {
        StatisticController.SendActionsEvent("shop", "open");
        StatisticController.SendActionsEvent("shop", "hide");
        StatisticController.SendActionsEvent("viewmanager", "open");
        StatisticController.SendActionsEvent("shop", "Hide");
        string[] events = [.. End().Where(static one => one.Contains("&name=shop&"))];
        Assert.Equal(2, events.Length);
        // Only two of the three shop events are stored, and their indices must be neighbours, so
        // an excluded event leaves no gap.
        Assert.Equal(GetNumber(events[0], "event_index") + 1, GetNumber(events[1], "event_index"));
    }

    [Fact]
    public void Only_the_first_run_is_an_install()
    {
        End();
        // The first game is closed before the second opens the same folder. Dispose later closes
        // the second through the field.
        _game.Dispose();
        _game = new RunningGame(_folder).Start();
        string[] events = End();
        Assert.Equal(["install", "enter", "capabilities", "enter", "capabilities"], events.Select(GetEventType).Where(static type => type != "actions"));
        Assert.Contains("&enter_number=2&", events.Last(static one => GetEventType(one) == "enter"));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 2)]
    public void A_minute_away_starts_a_new_session(int minutes, int sessions)
    {
        _game.Engine.Application.SetFocus(false);
        // The clock is moved while the game is out of focus, so the time away is already in effect
        // when focus returns. An offset of 0 continues the session, and 1 makes the second "enter"
        // and session 2.
        _game.Engine.Preferences.Set("serverTimeOffset", $"{minutes}");
        RunningGame.System.ServerController.UpdateCheatOffset();
        _game.Engine.Application.SetFocus(true);
        string[] events = End();
        Assert.Equal(sessions, events.Count(static one => GetEventType(one) == "enter"));
        Assert.Equal(sessions, GetNumber(events[^1], "session_counter"));
    }

    /// <summary>Closes the game and returns its unsent reports, which are all of them without a server.</summary>
    string[] End()
    {
        _game.Quit();
        using var queue = new SqLiteController(Path.Combine(_folder, "database.bytes"));
        // The type is put in front of the data, up to the first "&", where GetEventType cuts it
        // off again.
        return [.. queue.GetFromDatabase(1000).Select(static one => $"{one.EventType}&{one.EventPostData}")];
    }

    static string GetEventType(string one) => one[..one.IndexOf('&')];

    static int GetNumber(string one, string field) =>
        int.Parse(one.Split('&').Single(pair => pair.StartsWith($"{field}=", StringComparison.Ordinal))[(field.Length + 1)..]);
}
