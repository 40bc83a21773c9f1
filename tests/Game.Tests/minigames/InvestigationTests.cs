/*
 * Builds a chain of two questions by cloning an authored slot, then answers the first one wrongly
 * and then rightly. It checks that the reward shrinks with each attempt and that completing the
 * first question brings up the next.
 */
using model.config;
using model.content;
using spares.investigation;

namespace tests.minigames;

public sealed class InvestigationTests
{
    [Fact]
    public void Fewer_attempts_give_a_larger_reward_and_the_next_question_follows()
    {
        using var game = new RunningGame();
        foreach (var (name, view) in AuthoredViews.FindAll("spares")) game.Content["gui", name] = view;
        game.Start();
        var picture = RunningGame.System.ResourceManager.InstantiateGameObject(
            "Investigation", ResourceGroup.gui, RunningGame.System.ViewManager.Canvas)!.Find("picture")!;
        var template = picture.Parent!.GetBelow<SlotPresenter>(withInactive: true)!;
        var question = new Slot
        {
            RightAnswerIndex = 1, Answers = [new(), new(), new()],
            AttemptRewards = [MoneyRewardItem.OfCoins(15), MoneyRewardItem.OfCoins(10), MoneyRewardItem.OfCoins(5)],
        };
        // The second slot is cloned before the first, because the first takes it as its successor.
        var next = template.Clone(picture, default, question, nextSlot: null);
        var first = template.Clone(picture, default, question, next);
        first.SetActive();
        Assert.Equal((true, false, null), (first.Founded, next.Founded, first.Reward));

        bool isNextThere = false;
        // Captures the state of the next slot at the moment of completion.
        first.Completed += _ => isNextThere = next.Founded;
        first.CheckVariant(first.Answers[0]);
        Assert.Equal((0, false), (first.Attempts, first.IsCompleted));
        first.CheckVariant(first.Answers[1]);
        // Attempts is 0 after the wrong answer and 1 after the right one, so it matches the index
        // in AttemptRewards: entry 1 is 10 coins.
        Assert.Equal((1, 10, true), (first.Attempts, first.Reward!.Value, first.IsCompleted));
        game.Step(60 * 4);
        Assert.True(isNextThere);
    }
}
