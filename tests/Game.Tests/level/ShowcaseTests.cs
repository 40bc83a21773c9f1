/*
 * Plays each showcase level in turn within one running game until its first move is spent, then
 * leaves and compares the remaining nodes and the log with what an idle game should have.
 */
using engine.tasks;
using match3.model;
using model.config;
using model.user;

namespace tests.level;

/// <summary>A class of its own, because it takes long and classes run in parallel.</summary>
public sealed class ShowcaseTests
{
    static UserData User => RunningGame.System.User;

    [Fact]
    public void Levels_of_all_mechanics_follow_each_other_and_leave_nothing()
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        // Leaving once before the count keeps whatever the first visit adds for good out of the
        // baseline.
        level.Leave();
        var remains = level.Remains;
        level.Play();
        foreach (string file in Directory.GetFiles(AuthoredViews.FindFile("levels/showcase"), "*.level"))
        {
            User.LevelData = LevelFile.Read(PlayedLevel.Compile(File.ReadAllText(file)), Path.GetFileName(file));
            RunningGame.System.ViewManager.Show(Scene.Match3, needToRestartScene: true).Forget();
            // The pattern stays false while there is no screen or core yet.
            level.StepUntil(static () => PlayedLevel.Screen?.LogicController.LogicCore is { } core && core.MovesCount < User.LevelData!.OriginMovesCount);
        }
        level.Leave();
        Assert.Equal(remains.Nodes + 1, level.Remains.Nodes);
        Assert.DoesNotContain("Exception", level.Log);
    }
}
