using MessagePack;

namespace match3.model;

/// <summary>Difficulty help during a level: how far the board may deviate from its planned value, and how the generators help or harden then.</summary>
[MessagePackObject]
public sealed class RuntimeModel
{
    /// <summary>Negative values help, positive ones harden.</summary>
    public enum Adjustment
    {
        HELP2 = -2,
        HELP1 = -1,
        OFF = 0,
        HARD1 = 1,
        HARD2 = 2,
    }

    static readonly uint[] DefaultOrder = [4, 2, 1, 3, 6, 5];

    // Percentage points between the board's value and the plan.
    [Key(0)] public float FieldValueCorridorHelp1 { get; set; } = 2;
    [Key(1)] public float FieldValueCorridorHelp2 { get; set; } = 5;
    [Key(2)] public float FieldValueCorridorHard1 { get; set; } = 2;
    [Key(3)] public float FieldValueCorridorHard2 { get; set; } = 5;

    // Maximum number of consecutive pieces of one colour from a generator.
    [Key(4)] public int ColorSequenceMaxLengthDefault { get; set; } = 3;
    [Key(5)] public int ColorSequenceMaxLengthHelp1 { get; set; } = 4;
    [Key(6)] public int ColorSequenceMaxLengthHelp2 { get; set; } = 5;
    [Key(7)] public int ColorSequenceMaxLengthHard1 { get; set; } = 2;
    [Key(8)] public int ColorSequenceMaxLengthHard2 { get; set; } = 1;

    /// <summary>Factor for the weights of the two preferred colours.</summary>
    [Key(9)] public float ColorWeightMultiplierHelp1 { get; set; } = 2;
    [Key(10)] public float ColorWeightMultiplierHelp2 { get; set; } = 4;

    /// <summary>How much the weights of the colours approach their mean, from 0 to 1.</summary>
    [Key(11)] public float ColorWeightCoefficientHard1 { get; set; } = 1;
    [Key(12)] public float ColorWeightCoefficientHard2 { get; set; } = 1;

    [Key(13)] public List<uint>? ColorsPriorityOrder { get; set; }
    [Key(14)] public bool RuntimeEnabled { get; set; } = true;

    /// <summary>Shared difficulty curves: pairs of a percentage of the moves, and the adjustment up to it.</summary>
    [Key(15)] public List<List<int>?>? AdjustmentPresets { get; set; }

    /// <summary>Names of the sources of adjustments, strongest last.</summary>
    [Key(16)] public List<string>? AdjustmentPriorities { get; set; }

    public bool IsEnabled() => RuntimeEnabled;

    public int GetColorSequenceMaxLength(Adjustment adjustment) => adjustment switch
    {
        Adjustment.HELP2 => ColorSequenceMaxLengthHelp2,
        Adjustment.HELP1 => ColorSequenceMaxLengthHelp1,
        Adjustment.HARD1 => ColorSequenceMaxLengthHard1,
        Adjustment.HARD2 => ColorSequenceMaxLengthHard2,
        _ => ColorSequenceMaxLengthDefault,
    };

    /// <summary>A positive difference means that more is left than planned.</summary>
    public Adjustment GetAdjustmentByFieldValueDeviation(float difference) =>
        difference > FieldValueCorridorHelp2 ? Adjustment.HELP2
        : difference > FieldValueCorridorHelp1 ? Adjustment.HELP1
        : difference < -FieldValueCorridorHard2 ? Adjustment.HARD2
        : difference < -FieldValueCorridorHard1 ? Adjustment.HARD1
        : Adjustment.OFF;

    public float GetColorWeightMultiplierHelp(Adjustment adjustment) => adjustment switch
    {
        Adjustment.HELP2 => ColorWeightMultiplierHelp2,
        Adjustment.HELP1 => ColorWeightMultiplierHelp1,
        _ => 1,
    };

    public float GetColorWeightCoefficientHard(Adjustment adjustment) => adjustment switch
    {
        Adjustment.HARD2 => ColorWeightCoefficientHard2,
        Adjustment.HARD1 => ColorWeightCoefficientHard1,
        _ => 0,
    };

    /// <summary>Smaller numbers have a higher priority.</summary>
    public int GetColorPriority(uint color)
    {
        IList<uint> order = ColorsPriorityOrder is { Count: > 0 } chosen ? chosen : DefaultOrder;
        var position = order.IndexOf(color);
        return position >= 0 ? position : DefaultOrder.Length;
    }

    public int GetAdjustmentPresetsCount() => AdjustmentPresets?.Count ?? 0;

    /// <summary>Returns -1 for an unlisted source.</summary>
    public int GetAdjustmentPriority(string source) => AdjustmentPriorities?.IndexOf(source) ?? -1;

    /// <summary>Returns the adjustment of a shared curve, counted from 1, at the given percentage of the moves.</summary>
    public Adjustment GetPresetAdjustment(int presetNumber, int movePercent)
    {
        if (presetNumber < 1 || presetNumber > GetAdjustmentPresetsCount()) return Adjustment.OFF;
        if (AdjustmentPresets![presetNumber - 1] is not { Count: >= 2 } preset) return Adjustment.OFF;

        var last = preset.Count / 2 * 2 - 2;
        for (int i = 0; i < last; i += 2)
            if (preset[i] >= movePercent)
                return (Adjustment)preset[i + 1];
        return (Adjustment)preset[last + 1];
    }
}
