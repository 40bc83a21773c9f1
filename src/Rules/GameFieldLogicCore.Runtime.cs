using match3.model;
using static match3.model.RuntimeModel;

namespace match3.rules;

/// <summary>
/// Difficulty help: compares what is left of the board with the level's plan and makes the generators help or harden.
/// </summary>
partial class GameFieldLogicCore
{
    /// <summary>The planned value of the board in percent, by moves spent.</summary>
    readonly List<int> _difficultyCurve = [];

    /// <summary>Number of a shared difficulty curve, 0 for none.</summary>
    int _adjustmentPreset;

    Adjustment _difficultyAdjustment;

    /// <summary>An action for the statistics: name, action, three numbers and two texts.</summary>
    public event Action<string, string, int, int, int, string, string>? ActionsEventSent;

    void InitRuntime(LevelData levelData)
    {
        _difficultyAdjustment = Adjustment.OFF;
        _adjustmentPreset = 0;
        _difficultyCurve.Clear();
        if (Settings.DebugMode || Match3Config.Runtime is not { RuntimeEnabled: true } runtime) return;

        var preset = levelData.runtimeCurve;
        if (preset > 0 && preset <= runtime.GetAdjustmentPresetsCount()) _adjustmentPreset = preset;
        else _difficultyCurve.AddRange(levelData.runtime);
    }

    public bool IsRuntimeActiveOnLevel() => !Settings.DebugMode && Match3Config.Runtime is { RuntimeEnabled: true }
        && (_adjustmentPreset > 0 || _difficultyCurve.Count > 0);

    public Adjustment GetRuntimeAdjustment() => _difficultyAdjustment;

    float FieldValuePercentTarget() => MovesSpent < _difficultyCurve.Count ? _difficultyCurve[MovesSpent] : 0;

    /// <summary>What is left of the board, of what it was worth at the start.</summary>
    public float FieldValuePercentLeft() =>
        _stata.FieldValues.TryGetValue(MovesSpent, out var value) || _stata.FieldValues.TryGetValue(MovesSpent - 1, out value) ? value : 100;

    void CheckRuntimeAdjustment()
    {
        if (!IsRuntimeActiveOnLevel() || GameEndResult == LevelData.END_RESON.WIN) return;
        var adjustment = CalculateDifficultyAdjustment();
        if (adjustment != _difficultyAdjustment) Adjust(adjustment, "runtime");
    }

    Adjustment CalculateDifficultyAdjustment()
    {
        // Bought moves get no automatic help.
        if (MovesSpent >= OriginMovesCount) return Adjustment.OFF;

        var (target, left) = (FieldValuePercentTarget(), FieldValuePercentLeft());
        var runtime = Match3Config.Runtime!;
        var adjustment = _adjustmentPreset > 0
            ? runtime.GetPresetAdjustment(_adjustmentPreset, MovesSpent * 100 / OriginMovesCount)
            : runtime.GetAdjustmentByFieldValueDeviation(left - target);
        if (adjustment != _difficultyAdjustment)
            SendRuntimeAction("calculate", MovesSpent, (int)target, (int)left, $"{adjustment}", $"{_difficultyAdjustment}");
        return adjustment;
    }

    /// <summary>An adjustment from outside stays for the rest of the attempt.</summary>
    public void SetRuntimeAdjustment(Adjustment adjustment, string source)
    {
        if (Settings.DebugMode) return;
        if (adjustment != _difficultyAdjustment)
        {
            _adjustmentPreset = 0;
            _difficultyCurve.Clear();
            Adjust(adjustment, source);
        }
        UpdateRuntimeDisplay();
    }

    public void ClearRuntime()
    {
        _difficultyCurve.Clear();
        if (_difficultyAdjustment != Adjustment.OFF) Adjust(Adjustment.OFF, "clear");
    }

    void Adjust(Adjustment adjustment, string source)
    {
        _difficultyAdjustment = adjustment;
        GeneratorsController.AdjustDifficulty(adjustment);
        SendRuntimeAction("activate", 0, 0, 0, $"{adjustment}", source);
    }

    void SendRuntimeAction(string action, int int1, int int2, int int3, string str1, string str2)
    {
        if (_sendStatistics) ActionsEventSent?.Invoke("runtime", action, int1, int2, int3, str1, str2);
    }

    void UpdateRuntimeDisplay()
    {
        var active = IsRuntimeActiveOnLevel() || _difficultyAdjustment != Adjustment.OFF;
        Effects?.UpdateFieldValue(FieldValuePercentLeft(), active, (int)_difficultyAdjustment, _adjustmentPreset);
    }

    /// <summary>For the debug drawing: colour, weight and the pieces made so far, by generator cell.</summary>
    public List<(int index, List<(uint color, float weight, int count)> colors)> GetRuntimeGeneratorData()
    {
        lock (_fieldLock) return GeneratorsController.GetCurrentColorWeights();
    }
}
