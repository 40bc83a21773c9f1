using match3.model;
using static match3.model.RuntimeModel;

namespace match3.rules.turn;

/// <summary>Compares the remaining value of the board with the level's plan, and makes the generators help or harden.</summary>
sealed class DifficultyHelp(GameFieldLogicCore core)
{
    /// <summary>The planned value of the board in percent, by moves spent.</summary>
    readonly List<int> _difficultyCurve = [];

    /// <summary>Number of a shared difficulty curve, 0 for none.</summary>
    int _adjustmentPreset;

    public Adjustment Adjustment { get; private set; }

    public bool IsActive => !core.Settings.DebugMode && core.Match3Config.Runtime is { RuntimeEnabled: true }
        && (_adjustmentPreset > 0 || _difficultyCurve.Count > 0);

    float FieldValuePercentTarget => core.MovesSpent < _difficultyCurve.Count ? _difficultyCurve[core.MovesSpent] : 0;

    public void Init(LevelData levelData)
    {
        Adjustment = Adjustment.OFF;
        Forget();
        if (core.Settings.DebugMode || core.Match3Config.Runtime is not { RuntimeEnabled: true } runtime) return;

        var preset = levelData.runtimeCurve;
        if (preset > 0 && preset <= runtime.GetAdjustmentPresetsCount()) _adjustmentPreset = preset;
        else _difficultyCurve.AddRange(levelData.runtime);
    }

    /// <summary>Called when the board has a new value.</summary>
    public void Update()
    {
        if (IsActive && core.GameEndResult != LevelData.END_RESON.WIN)
        {
            var adjustment = Calculate();
            if (adjustment != Adjustment) Adjust(adjustment, "runtime");
        }
        Show();
    }

    /// <summary>Sets an adjustment for the rest of the attempt.</summary>
    public void Set(Adjustment adjustment, string source)
    {
        if (core.Settings.DebugMode) return;
        if (adjustment != Adjustment)
        {
            Forget();
            Adjust(adjustment, source);
        }
        Show();
    }

    public void Clear()
    {
        _difficultyCurve.Clear();
        if (Adjustment != Adjustment.OFF) Adjust(Adjustment.OFF, "clear");
    }

    void Forget()
    {
        _adjustmentPreset = 0;
        _difficultyCurve.Clear();
    }

    Adjustment Calculate()
    {
        // Bought moves get no automatic help.
        if (core.MovesSpent >= core.OriginMovesCount) return Adjustment.OFF;

        var (target, left) = (FieldValuePercentTarget, core.FieldValuePercentLeft());
        var runtime = core.Match3Config.Runtime!;
        var adjustment = _adjustmentPreset > 0
            ? runtime.GetPresetAdjustment(_adjustmentPreset, core.MovesSpent * 100 / core.OriginMovesCount)
            : runtime.GetAdjustmentByFieldValueDeviation(left - target);
        if (adjustment != Adjustment)
            core.SendRuntimeAction("calculate", core.MovesSpent, (int)target, (int)left, $"{adjustment}", $"{Adjustment}");
        return adjustment;
    }

    void Adjust(Adjustment adjustment, string source)
    {
        Adjustment = adjustment;
        core.GeneratorsController.AdjustDifficulty(adjustment);
        core.SendRuntimeAction("activate", 0, 0, 0, $"{adjustment}", source);
    }

    void Show() =>
        core.Effects?.Turns.UpdateFieldValue(core.FieldValuePercentLeft(), IsActive || Adjustment != Adjustment.OFF, (int)Adjustment, _adjustmentPreset);
}
