using core;
using match3.control;
using static match3.model.RuntimeModel;

namespace level.difficulty;

/// <summary>Chooses what sets the difficulty of an attempt: the level itself, or a feature that follows the player's success.</summary>
public sealed class Runtime : BaseController
{
    const string LevelSourceName = "Runtime";

    /// <summary>Overrides the difficulty of every attempt unless off. For test builds.</summary>
    public Adjustment ForceAdjustment { get; set; }

    static ICanAdjustMatch3Difficult[] Sources =>
        [Features.Get<LevelDifficultController>(), Features.Get<GlobalRuntimeController>()];

    /// <summary>Returns -1 for a source that is not configured.</summary>
    public static int GetPriority(string sourceName) => SystemModel.Match3Levels.Runtime?.GetAdjustmentPriority(sourceName) ?? -1;

    public void StartingGame(GameFieldLogicController level)
    {
        if (ForceAdjustment != Adjustment.OFF)
        {
            Adjust(level, ForceAdjustment, "Cheat");
            return;
        }
        ICanAdjustMatch3Difficult? chosen = null;
        int best = level.LogicCore.IsRuntimeActiveOnLevel() ? GetPriority(LevelSourceName) : -1;
        foreach (var source in Sources)
        {
            if (!source.CanAdjust() || source.GetAdjustmentAndPriority().Priority is var priority && priority <= best) continue;
            (chosen, best) = (source, priority);
        }
        if (chosen == null) return;
        chosen.Activated();
        var adjustment = chosen.GetAdjustmentAndPriority().Adjustment;
        if (adjustment != Adjustment.OFF) Adjust(level, adjustment, chosen.GetSourceName());
    }

    static void Adjust(GameFieldLogicController level, Adjustment adjustment, string sourceName)
    {
        level.ClearRuntime();
        level.SetRuntimeAdjustment(adjustment, sourceName);
    }
}
