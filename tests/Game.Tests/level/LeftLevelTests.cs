/*
 * Plays a level up to a chosen moment, leaves or restarts it, and checks that nodes, tweens and
 * the screen object do not pile up. Leave gives back only a weak reference to the abandoned
 * screen, so that a garbage collection can show whether something still holds it. The counts come
 * from level.Remains and are compared between rounds, not with fixed numbers.
 */
using System.Runtime.CompilerServices;
using engine.tasks;
using match3.control;
using match3.model;
using model.config;

namespace tests.level;

/// <summary>Levels that are left or restarted free their memory.</summary>
public sealed class LeftLevelTests
{
    static bool IsShowing(Window window) => RunningGame.System.ViewManager.IsShowing(window);

    /// <summary>What the player may be doing when they leave the level.</summary>
    public static TheoryData<string, string, Func<GameFieldComponentController, bool>> Moments => new()
    {
        { "the board comes in", PlayedLevel.Easy, static _ => true },
        {
            "the board rests", PlayedLevel.Endless,
            static screen => screen.LogicController.Status == GameStatus.PLAY && screen.LogicController.GamefieldTime > 3
        },
        { "pieces fall", PlayedLevel.Endless, static screen => screen.LogicController.LogicCore.MovesCount < 18 && !screen.LogicController.FieldIsStatic() },
        { "the win is celebrated", PlayedLevel.Easy, static _ => IsShowing(Window.Match3WinSplashWindow) },
        { "the specials pay out", PlayedLevel.Rich, static screen => screen.LogicController.Status == GameStatus.MT },
        { "the moves are spent", PlayedLevel.Hopeless, static _ => IsShowing(Window.PreloseWindow) },
    };

    [Theory]
    [MemberData(nameof(Moments))]
    public void A_level_that_is_left_leaves_nothing_behind(string _, string text, Func<GameFieldComponentController, bool> hasCome)
    {
        using var level = new PlayedLevel(text);
        level.Play();
        var remains = new List<(int Nodes, int Tweens)>();
        // The counts after the first departure are the baseline. Whatever a first play creates for
        // good is already in them, so only growth in later rounds fails.
        for (int i = 0; i < 3; i++)
        {
            var screen = Leave(level, hasCome);
            remains.Add(level.Remains);
            GC.Collect();
            Assert.False(screen.IsAlive);
            level.Open();
        }
        Assert.Equal(remains[0], remains[1]);
        Assert.Equal(remains[0], remains[2]);
        Assert.DoesNotContain("Exception", level.Log);
    }

    /// <summary>
    /// Must not be inlined: a strong reference to the screen in the caller's frame could keep it
    /// alive through GC.Collect, and IsAlive would then say nothing about leaks.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference Leave(PlayedLevel level, Func<GameFieldComponentController, bool> hasCome)
    {
        level.StepUntil(() => PlayedLevel.Screen is { } screen && hasCome(screen));
        var left = new WeakReference(PlayedLevel.Screen);
        level.Leave();
        return left;
    }

    [Fact]
    public void Restarting_a_level_ten_times_uses_no_more_memory()
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        var remains = new List<(int Nodes, int Tweens)>();
        for (int i = 0; i < 11; i++)
        {
            var bot = level.Play();
            level.StepUntil(static () => PlayedLevel.Screen!.LogicController is { LogicCore.MovesCount: < 19 } control && !control.FieldIsStatic());
            bot.Node.Destroy();
            PlayedLevel.Screen!.Restart().Forget();
            // Restart is not awaited. Without first seeing INIT, the wait for IsPlaying could end
            // at once on the old attempt.
            level.StepUntil(static () => PlayedLevel.Screen!.LogicController.Status == GameStatus.INIT);
            level.StepUntil(() => level.IsPlaying);
            level.Step(60);
            // Round eleven is later compared with round two, so what the first round adds does not
            // count as growth. With 5000 nodes in round two, up to 5050 pass.
            remains.Add(level.Remains);
        }
        // A larger cascade than before may still extend the pools.
        Assert.InRange(remains[^1].Nodes, 0, remains[1].Nodes * 1.01);
        Assert.InRange(remains[^1].Tweens, 0, 1);
    }
}
