using core;
using match3.control;
using static match3.model.RuntimeModel;

namespace level.difficulty;

/// <summary>Chooses for every attempt who says how hard it is: the level itself, or one of those who follow the player's luck.</summary>
public sealed class Runtime : BaseController
{
    const string LevelSourceName = "Runtime";

    /// <summary>Test builds: holds for every attempt unless it is off.</summary>
    public Adjustment ForceAdjustment { get; set; }

    static ICanAdjustMatch3Difficult[] Sources =>
        [Features.Get<LevelDifficultController>(), Features.Get<GlobalRuntimeController>()];

    /// <summary>-1 for a source that has no say.</summary>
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
