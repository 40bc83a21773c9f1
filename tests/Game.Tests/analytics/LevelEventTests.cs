/*
 * Plays one level to its end in a running game and reads the game's own event queue, to compare
 * the event of the start with that of the win.
 */
using analytics;
using tests.level;

namespace tests.analytics;

/// <summary>Statistics of a played level.</summary>
public sealed class LevelEventTests
{
    [Fact]
    public void An_attempt_is_reported_at_its_start_and_when_it_is_won()
    {
        using var level = new PlayedLevel();
        level.Play();
        using var queue = new SqLiteController(Path.Combine(level.Engine.Application.DataFolder, "database.bytes"));
        string[] events = [];
        // Events may reach the file after the play has ended, so the queue is read again on every
        // check. The assignment yields the new array, and its length must be exactly two.
        level.StepUntil(
            () => (
                events = [.. queue.GetFromDatabase(1000).Where(static one => one.EventType == "level").Select(static one => one.EventPostData)]).Length == 2);
        Assert.Contains("&planned_moves=20&spend_moves=20&target_name_1=_target_COLOR_", events[0]);
        Assert.Contains("&plan_target_1=3&plan_target_2=0&plan_target_3=0&plan_target_4=0&fact_target_1=0&", events[0]);
        Assert.EndsWith("&action_type=start&level_name=1&plan_difficulty=0", events[0]);
        Assert.Contains("&fact_target_1=3&", events[1]);
        // The level's name is not compared, because it is already that of the next level.
        Assert.Contains("&action_type=win&", events[1]);
        // Both events carry the same key, which ties the win to its start.
        Assert.Equal(GetKey(events[0]), GetKey(events[1]));
        Assert.NotEqual(Guid.Empty, GetKey(events[0]));
    }

    static Guid GetKey(string one) => Guid.Parse(one.Split("&level_key=")[1].Split('&')[0]);
}
