using analytics;

namespace tests.analytics;

[Collection(RunningGame.Name)]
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
        StatisticController.SendActionsEvent("shop", "open", 3, "a&int1=9", -1, "é");
        Assert.Contains("&completed_lvls=0&completed_quests=0&level_thread=&", Events[^1]);
        Assert.EndsWith("&level_key=00000000-0000-0000-0000-000000000000&action=open&attempts=0&name=shop"
            + "&int1=3&int2=-1&int3=0&int4=0&int5=0&int6=0&int7=0&int8=0&int9=0&int10=0&int11=0&int12=0"
            + "&str1=a%26int1%3D9&str2=%C3%A9&str3=&str4=&str5=&str6=&str7=&str8=&str9=&str10=&str11=&str12=", Events[^1]);
    }

    [Fact]
    public void What_nobody_wants_to_know_takes_no_number()
    {
        StatisticController.SendActionsEvent("shop", "open");
        StatisticController.SendActionsEvent("shop", "hide");
        StatisticController.SendActionsEvent("viewmanager", "open");
        StatisticController.SendActionsEvent("shop", "Hide");
        Assert.Equal(GetNumber(Events[^2], "event_index") + 1, GetNumber(Events[^1], "event_index"));
        Assert.Contains("action=Hide", Events[^1]);
    }

    [Fact]
    public void Only_the_first_run_is_an_install()
    {
        Assert.Equal(["install", "enter"], Events.Take(2).Select(GetEventType));
        // It was there before the player was known.
        Assert.Contains(Events, static one => one.Contains("action=enterPoint") && GetNumber(one, "event_index") == 0);
        _game.Dispose();
        _game = new RunningGame(_folder).Start();
        Assert.Equal("enter", GetEventType(Events[0]));
        Assert.Contains("&enter_number=2&", Events[0]);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 2)]
    public void Who_was_away_for_a_minute_begins_a_new_session(int minutes, int sessions)
    {
        _game.Engine.Application.SetFocus(false);
        _game.Engine.Preferences.Set("serverTimeOffset", $"{minutes}");
        RunningGame.System.ServerController.UpdateCheatOffset();
        _game.Engine.Application.SetFocus(true);
        Assert.Equal(sessions, Events.Count(static one => GetEventType(one) == "enter"));
        Assert.Equal(sessions, GetNumber(Events[^1], "session_counter"));
    }

    string[] Events => [.. _game.LogText.Split('\n').Where(static line => line.Contains(": main_date="))];

    static string GetEventType(string one) => one[..one.IndexOf(": main_date=", StringComparison.Ordinal)].Split(' ')[^1];

    static int GetNumber(string one, string field) => int.Parse(one.Split('&').Single(pair => pair.StartsWith($"{field}=", StringComparison.Ordinal))[(field.Length + 1)..]);
}
