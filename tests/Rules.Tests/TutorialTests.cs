/*
 * Plays the tutorial of each level file that has one, with 50 seeds for its random pieces. The
 * required swipes are queued, and the core asks for the next one whenever its state loop finishes;
 * afterwards the moves spent, the special created and the booster cells are compared with the
 * steps.
 */
using match3.model;

namespace tests;

/// <summary>Levels with tutorials: the required actions work with any random pieces.</summary>
public class TutorialTests
{
    public static TheoryData<string> Levels => [.. Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "levels"), "*.level")
        .Where(file => File.ReadAllText(file).Contains("\ntutorial")).Select(file => Path.GetFileName(file))];

    /// <summary>The special that a text mentions.</summary>
    static readonly Dictionary<string, string> Promises = new()
    {
        ["tutor_line_make"] = "LINEAR", ["tutor_bomb_make"] = "BOMB", ["tutor_rocket_make"] = "FLY", ["tutor_color_make"] = "MULTI",
    };

    [Theory, MemberData(nameof(Levels))]
    public void Every_step_can_be_done(string name)
    {
        var json = LevelText.Compile(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "levels", name))).json;
        for (int seed = 0; seed < 50; seed++)
        {
            var level = LevelFile.Read(json, name);
            var (screen, memory) = Screen.Create();
            var core = new GameFieldLogicCore(screen, true, false, new GameFieldSettings { Seed = seed });
            // Steps without a swipe and soft steps are left out, as they need no move.
            var steps = new Queue<GameFieldTutorialStepData>(level.tutorial!.steps.Where(step => step.swipeFrom >= 0 && !step.soft));
            var expected = steps.Count;
            core.StateLoopFinished += () =>
            {
                // With the queue empty no input is given.
                if (!steps.TryDequeue(out var step)) return;
                if (step.bubbleLocaleId == "tutor_color_use") Assert.Equal(GameFieldChipData.TYPE.COLOR, core.Chips[step.swipeTo]!.type);
                core.MakeAutoplayMove(step.swipeFrom, step.swipeTo);
            };
            core.Init(level, new Match3Levels(), 1, null);
            core.RunAutoplay(300);

            // A swipe that is taken back costs nothing, so equal numbers mean that each one
            // worked.
            Assert.True(expected == core.MovesSpent, $"{name}, seed {seed}: {core.MovesSpent} of {expected} steps were moves");
            // Looks only at the first step with a swipe, and only if its text is listed in
            // Promises.
            if (Promises.GetValueOrDefault(level.tutorial.steps.Find(step => step.swipeFrom >= 0)?.bubbleLocaleId ?? "") is { } special)
                Assert.EndsWith($", {special})", memory.ShownBy(nameof(ISpecialEffects.ShowCreateSpecChipVFX)).First());
            foreach (var cell in level.tutorial.steps.SelectMany(step => step.boosterIndexes ?? [])) Assert.True(core.CanAttack(cell));
        }
    }
}
