/*
 * Follows remarks of characters in a restored territory, from the event that causes them to the
 * bubble on the panel. A remark can be shown directly, follow a completed quest, or be queued as a
 * notification that is picked when the player comes back to the world. Return plays such a visit
 * to another scene. RemoveBubble serves as a probe of the queue, since its result tells whether a
 * remark was waiting.
 */
using engine.tasks;
using engine.text;
using model.config;
using model.content;
using model.tutorial;
using world;

namespace tests.world;

public sealed class BubblesTests : IDisposable
{
    readonly RestoredTerritory _lake = new();

    /// <summary>
    /// These are looked up again on each use, because leaving the territory and coming back can
    /// replace the panel. While there is no panel, IsSaid is simply false.
    /// </summary>
    static BubblesController Bubbles => RunningGame.System.GameController.BubblesController;
    static WorldBubblesController? Panel => RunningGame.System.ViewManager.Get<WorldBubblesController>(UiPanel.WorldBubbles);
    static bool IsSaid => Panel is { BubbleShowing: true };

    public void Dispose() => _lake.Dispose();

    [Fact]
    public void Characters_talk_about_a_completed_quest_until_the_player_taps()
    {
        RunningGame.System.User.quests.CompleteQuest("lamp");
        _lake.Game.StepUntil(static () => IsSaid);
        _lake.Wait(0.2f);
        Assert.Equal("So bright!", Panel!.Node.Find("text")!.Get<Label>()!.Text);
        Assert.NotNull(_lake.Game.Find("Owl"));
        Assert.True(Bubbles.CheckBubbleShown("So bright!"));

        bool wasRefused = false;
        // A second remark does not wait behind the one being said: its callback reports the
        // refusal and its task completes.
        var refused = Bubbles.ShowBubble(Create("Me too!"), () => wasRefused = true);
        _lake.Game.StepUntil(() => refused.IsCompleted);
        Assert.True(wasRefused);
        _lake.Game.Tap(default(System.Numerics.Vector2));
        Assert.False(IsSaid);
    }

    [Fact]
    public void Only_one_of_several_occasions_is_mentioned_after_the_next_level()
    {
        BubbleNotification first = new() { BubbleModel = Create("first"), Weight = 0, Countdown = 60_000 },
            second = new() { BubbleModel = Create("second"), Weight = 5, Countdown = 60_000 };
        // The same notification is passed twice, yet one removal is enough: the second finds
        // nothing. That leaves "second" as the one candidate after the return.
        Bubbles.AddNotificationBubble([first, second, first]);
        Assert.True(Bubbles.RemoveBubble("first"));
        Assert.False(Bubbles.RemoveBubble("first"));
        _lake.Game.StepUntil(static () => !IsSaid);
        // The player was in another scene, so waiting remarks are still there when they return.
        Return();
        _lake.Game.StepUntil(static () => Bubbles.CheckBubbleShown("second") && IsSaid);
        // Nobody taps, so the remark has to go away by itself within this time.
        _lake.Wait(7.5f);
        Assert.False(IsSaid);
        // The countdown of 60,000 that began with the first showing is still running, so the same
        // remark stays unsaid after another return.
        Bubbles.AddNotificationBubble([second]);
        Return();
        _lake.Wait(2);
        Assert.False(IsSaid);
    }

    [Fact]
    public void Players_hear_about_the_level_they_have_won_but_not_about_unfinished_buildings()
    {
        // The remark is tied to the next level, so it has to be added before the number of
        // completed levels goes up.
        RunningGame.System.SystemModel.BubblesModel.Bubbles.Add(Create("well played", level: RunningGame.System.User.MaxCompletedMatch3Level + 1));
        // Its weight is far higher than needed to be chosen, so its silence can be put down to the
        // unfinished "lamp" quest.
        Bubbles.AddNotificationBubble([new() { BubbleModel = Create("too early"), Weight = 100_000, AfterQuest = "lamp" }]);
        RunningGame.System.User.MaxCompletedMatch3Level++;
        Return();
        _lake.Game.StepUntil(static () => IsSaid);
        Assert.Equal((true, false), (Bubbles.CheckBubbleShown("well played"), Bubbles.CheckBubbleShown("too early")));
    }

    [Fact]
    public void Remarks_wait_until_a_tutorial_is_over_and_then_stay_for_their_full_time()
    {
        // The territory is already running, so the resources are initialized again to make the
        // added tutorial view known.
        _lake.Game.Content["gui", "TutorialViewController"] = AuthoredViews.Find("TutorialViewController");
        RunningGame.System.ResourceManager.Initialize();
        // The task would end only with the remark, which has to outlast the tutorial, so it is not
        // awaited.
        Bubbles.ShowBubble(Create("by the way")).Forget();
        _lake.Game.StepUntil(static () => IsSaid);
        var lessons = RunningGame.System.GameController.TutorialController;
        lessons.StartTutorial(
            new TutorialModel
            {
                id = "lesson", steps = [new Step { completeCondition = new CompleteCondition { type = CompleteCondition.ConditionType.soft } }],
            });
        // The tutorial takes over a remark that is already showing: the bubble is hidden while the
        // lesson is the current one.
        _lake.Wait(1);
        Assert.Equal(("lesson", false), (lessons.CurrentTutorial?.id, IsSaid));
        lessons.DeActivate(success: true);
        _lake.Game.StepUntil(static () => IsSaid);
        // The time starts anew after the tutorial. The remark is still there after 6.5 seconds and
        // gone after 7.5, whatever part of it was seen before.
        _lake.Wait(6.5f);
        Assert.True(IsSaid);
        _lake.Wait(1);
        Assert.False(IsSaid);
    }

    [Fact]
    public void Characters_are_silent_until_the_story_has_introduced_them()
    {
        // Ties the Owl to the "lamp" quest. Until that is completed, the Owl's notifications are
        // not even queued, which is why the removal finds nothing.
        RunningGame.System.SystemModel.BubblesModel.Introductions["Owl"] = "lamp";
        Bubbles.AddNotificationBubble([new() { BubbleModel = Create("too early") }]);
        Assert.False(Bubbles.RemoveBubble("too early"));
        RunningGame.System.User.quests.CompleteQuest("lamp");
        Bubbles.AddNotificationBubble([new() { BubbleModel = Create("at last") }]);
        Assert.True(Bubbles.RemoveBubble("at last"));
    }

    /// <summary>Returns from the battle, which does not remove waiting remarks.</summary>
    void Return()
    {
        // The scene has to be in the content, and the resources initialized again, before the view
        // manager can show it. Waiting for the task makes sure that the territory has been left
        // before it is shown again.
        _lake.Game.Content["core", "BattleRoyal"] = views.TestScene.Create("BattleRoyal");
        RunningGame.System.ResourceManager.Initialize();
        var leaving = RunningGame.System.ViewManager.Show(Scene.BattleRoyal);
        _lake.Game.StepUntil(() => leaving.IsCompleted);
        _lake.Show();
    }

    /// <summary>
    /// The text also serves as the id by which bubbles are checked and removed, so it must differ
    /// between the remarks of a test. The default level of -1 ties the remark to no level.
    /// </summary>
    static BubbleModel Create(string text, int level = -1) => new() { LocaleId = text, PersonageId = "Owl", EmotionId = "joy", Level = level };
}
