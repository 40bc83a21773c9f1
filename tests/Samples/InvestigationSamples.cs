/*
 * Puts a fixed case of three questions on the canvas and can also answer it without a player. Both
 * openers go through Open, which clones one slot per area, ties its events to the shared reward
 * and completion panels, and returns the slots in case order. Solve then calls those slots
 * directly, so it depends on that order and on the answer layout set in Ask.
 */
using System.Numerics;
using core;
using engine.tasks;
using model.config;
using model.content;
using spares.investigation;

namespace samples;

/// <summary>A small case: somebody has been at the jam. The game does not use it yet.</summary>
static class InvestigationSamples
{
    static readonly InvestigationModel Case = new()
    {
        Id = "jam",
        AreasOfInterest =
        [
            Ask(new Vector2(-668, 70), "gift", "bell", "clover"),
            Ask(new Vector2(70, -210), "clover", "gift", "bell"),
            Ask(new Vector2(592, 110), "bell", "clover", "gift"),
        ],
        PerfectCompletionReward = MoneyRewardItem.OfCoins(25),
    };

    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["Investigation"] = static game => Open(game),
        ["Investigation_solved"] = static game => Solve(Open(game)).Forget(),
    };

    static AreaOfInterest Ask(Vector2 place, params string[] answers) => new()
    {
        Position = place,
        Slots =
        [
            new Slot
            {
                // The second name passed to Ask is the right answer: for gift, bell and clover,
                // index 1 is bell. Solve counts on this index.
                RightAnswerIndex = 1, BubbleOffset = new Vector2(0, 190), Answers = [.. answers.Select(static icon => new SlotAnswer { IconId = icon })],
                AttemptRewards = [MoneyRewardItem.OfCoins(15), MoneyRewardItem.OfCoins(10), MoneyRewardItem.OfCoins(5)],
            },
        ],
    };

    static IReadOnlyList<SlotPresenter> Open(ISystemController game)
    {
        var view = game.ResourceManager.InstantiateGameObject("Investigation", ResourceGroup.gui, game.ViewManager.Canvas)!;
        var (picture, template) = (view.Find("picture")!, view.GetBelow<SlotPresenter>(withInactive: true)!);
        var (reward, completion) = (view.GetBelow<RewardPanelPresenter>(withInactive: true)!, view.GetBelow<CompletionPanel>(withInactive: true)!);
        var slots = new List<SlotPresenter>();
        // A clone receives the slot made just before it, so areas are built from last to first:
        // the third gets null, the second gets the third, the first gets the second. LINQ's
        // Reverse leaves the shared Case untouched.
        foreach (var area in Case.AreasOfInterest.AsEnumerable().Reverse())
        {
            var slot = template.Clone(picture, area.Position, area.Slots[0], slots.FirstOrDefault());
            // Inserting at the front undoes the reversal, so slots[0] belongs to the first area
            // and slots[^1] to the last.
            slots.Insert(0, slot);
            slot.Clicked += static asked =>
            {
                asked.Expand(withDelay: false);
                asked.EnableTextBubble(enabled: true, force: false, withDelay: true);
            };
            slot.Completed += solved =>
            {
                solved.EnableTextBubble(enabled: false, force: false, withDelay: false);
                reward.Show(solved.Attempts, solved.Reward!, () =>
                {
                    // The list is full by the time this callback runs, so slots[^1] is the last
                    // area; the other areas end with their own reward.
                    if (solved == slots[^1]) completion.GiveReward(slots, Case.PerfectCompletionReward!, game.GameController.RewardController, Case.Id);
                });
            };
        }
        completion.Closed += view.Destroy;
        slots[0].SetActive();
        view.GetBelow<SpeechBubble>()!.Show("Somebody has been at the jam. I only count the spoons.", Phrase.Position.Left, null);
        return slots;
    }

    /// <summary>Gives one wrong answer, then only right ones.</summary>
    static async Task Solve(IReadOnlyList<SlotPresenter> slots)
    {
        foreach (var slot in slots)
        {
            await Wait.Until(() => slot.Founded);
            slot.Expand(withDelay: false);
            await Wait.Seconds(1);
            // Index 0 is wrong because Ask sets the right answer at index 1. The first slot gets
            // gift, then bell; the others get just the right one.
            if (slot == slots[0]) slot.CheckVariant(slot.Answers[0]);
            await Wait.Seconds(0.5);
            slot.CheckVariant(slot.Answers[1]);
        }
    }
}
