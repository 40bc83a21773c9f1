/*
 * Supplies one piece per call of GetChip, trying the script, the interval items and the weighted
 * draw in that order. Finish then creates the piece and records the run of equal colours, which
 * limits later draws. Pieces already visible can hold back items that have a maximum or serve a
 * goal. AdjustDifficulty and ActivateMT change the weights and the run limit for the following
 * requests.
 */
using match3.model;
using static match3.model.RuntimeModel;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.rules;

/// <summary>
/// Chooses the pieces that enter the board at one generator cell: first a scripted sequence, then items at fixed intervals, otherwise a weighted
/// choice among colours and other items.
/// </summary>
public sealed class GameFieldGenerator
{
    const int ColorSequenceMaxLengthDefault = 3;

    /// <summary>
    /// Without it the difficulty cannot be adjusted, and the default run limit applies.
    /// </summary>
    readonly RuntimeModel? _runtimeModel;
    readonly List<uint> _runtimeColors;
    readonly List<uint> _chips;
    /// <summary>
    /// Stays as the level defines it; each adjustment starts from here, so repeated calls do not
    /// add up.
    /// </summary>
    readonly List<(uint color, int weight)> _originalColorWeights = [];
    readonly List<(uint color, float weight)> _currentColorWeights = [];
    /// <summary>
    /// nextStep is the value of _step from which the item is due.
    /// </summary>
    readonly List<(GameFieldGeneratorItemData item, int nextStep)> _stepItems = [];
    readonly List<GameFieldGeneratorItemData> _otherItems = [];
    readonly Dictionary<uint, int> _generatedColorsCount = [];

    // Visible pieces by type, cached for one request.
    readonly Dictionary<ChipType, int> _chipsCount = [];
    /// <summary>
    /// Shared by NextRandom and Finish; FillWithColors empties it before each use.
    /// </summary>
    readonly GeneratorBasket _basket = new();

    /// <summary>
    /// Counts the requests that the script did not answer.
    /// </summary>
    int _step;
    int _colorSequenceMaxLength;
    /// <summary>
    /// Colour and length of the current run; 0 after any piece that is not plain.
    /// </summary>
    uint _lastColor;
    int _lastColorCount;

    public GameFieldGenerator(GameFieldGeneratorData data, RuntimeModel? runtimeModel, List<uint> runtimeColors)
    {
        ColorsWeights = data.colorsWeights;
        _runtimeModel = runtimeModel;
        _runtimeColors = runtimeColors;
        _chips = [.. data.chips];
        _colorSequenceMaxLength = runtimeModel?.GetColorSequenceMaxLength(Adjustment.OFF) ?? ColorSequenceMaxLengthDefault;

        // Colours are numbered from 1, so the weight at position 0 belongs to colour 1. A colour
        // with weight 0 is left out.
        for (int i = 0; i < data.colorsWeights.Count; i++)
            if (data.colorsWeights[i] != 0)
                _originalColorWeights.Add(((uint)i + 1, (int)data.colorsWeights[i]));
        foreach (var (color, weight) in _originalColorWeights) _currentColorWeights.Add((color, weight));

        // An interval item starts with nextStep 0 and is therefore due at the first request that
        // reaches NextStepItem.
        foreach (var item in data.generatorEntities)
            if (item.step >= 1) _stepItems.Add((item, 0));
            else _otherItems.Add(item);
    }

    /// <summary>Weight of each colour in the level, green first.</summary>
    public IReadOnlyList<uint> ColorsWeights { get; }

    public GameFieldChipData GetChip(GameFieldLogicCore controller)
    {
        _chipsCount.Clear();
        // Each source is asked only if the one before returned null, so scripted pieces do not
        // advance _step.
        return Finish(NextScripted(controller) ?? NextStepItem(controller) ?? NextRandom(controller), controller.LogicRandom);
    }

    /// <summary>Makes this the next piece.</summary>
    public void PushChip(uint chip) => _chips.Insert(0, chip);

    /// <summary>Whether pieces of the scripted sequence are still to come.</summary>
    public bool StartSequenceLeft() => _chips.Count > 0;

    /// <summary>
    /// Looks at the script and both item lists, but not at the colour weights.
    /// </summary>
    public bool CanGenerateChip(ChipType type) =>
        _chips.Exists(chip => GameFieldChipData.GetType(chip) == type)
        || _stepItems.Exists(entry => GameFieldChipData.GetType(entry.item.chip) == type)
        || _otherItems.Exists(item => GameFieldChipData.GetType(item.chip) == type);

    /// <summary>Help favours the most frequent colours and allows longer runs; hardening evens the colours out.</summary>
    public void AdjustDifficulty(Adjustment adjustment)
    {
        var colors = _originalColorWeights.Count;
        if (_runtimeModel == null || colors < 2) return;

        _colorSequenceMaxLength = _runtimeModel.GetColorSequenceMaxLength(adjustment);
        // With two colours, a limit of 1 would force them to alternate strictly.
        if (_colorSequenceMaxLength == 1 && colors < 3) _colorSequenceMaxLength = 2;

        var mean = (float)_originalColorWeights.Sum(entry => entry.weight) / colors;
        // At 0 the weights stay, at 1 all become the mean. At 0.5, weights 6, 2 and 1 with mean 3
        // become 4.5, 2.5 and 2.
        var evenness = Math.Clamp(_runtimeModel.GetColorWeightCoefficientHard(adjustment), 0, 1);
        _currentColorWeights.Clear();
        foreach (var (color, weight) in _originalColorWeights) _currentColorWeights.Add((color, weight + (mean - weight) * evenness));
        // Values below OFF are the help levels; only they go on to favour colours.
        if (adjustment >= Adjustment.OFF) return;

        // Heaviest first; equal weights are ordered by ColorPriority, so the favoured colours do
        // not depend on the sort.
        _currentColorWeights.Sort((a, b) => a.weight != b.weight ? b.weight.CompareTo(a.weight) : ColorPriority(a.color).CompareTo(ColorPriority(b.color)));
        var multiplier = _runtimeModel.GetColorWeightMultiplierHelp(adjustment);
        // At least one colour stays unfavoured: of two colours one is multiplied, of three or more
        // two are.
        for (int i = 0; i < Math.Min(2, colors - 1); i++)
            _currentColorWeights[i] = (_currentColorWeights[i].color, _currentColorWeights[i].weight * multiplier);
    }

    /// <summary>Switches to the colours of magic time.</summary>
    public void ActivateMT(bool isBonus, bool hasFlowerPotMechanic)
    {
        _chips.Clear();
        var weight = 1f;
        if (isBonus)
        {
            if (_currentColorWeights.Count == 0) return;
            // Each colour gets the same weight as the bonus item, which stays in the draw along
            // with the other items.
            weight = _otherItems.Find(item => GameFieldChipData.GetType(item.chip) == ChipType.BONUS)?.weight ?? 1;
        }
        else
        {
            _stepItems.Clear();
            _otherItems.Clear();
        }

        _currentColorWeights.Clear();
        for (var color = 1u; color <= 4; color++) _currentColorWeights.Add((color, weight));
        if (!hasFlowerPotMechanic) _currentColorWeights.Add((GameFieldChipData.FLOWER_COLOR, weight));
        // No colour may follow itself directly while another can be drawn.
        _colorSequenceMaxLength = 1;
    }

    /// <summary>Returns the weight of each colour and the number of pieces made so far, for the debug drawing.</summary>
    public List<(uint color, float weight, int count)> GetGeneratedColorsCount() =>
        [.. _currentColorWeights.Select(entry => (entry.color, entry.weight, _generatedColorsCount.GetValueOrDefault(entry.color)))];

    uint? NextScripted(GameFieldLogicCore controller)
    {
        while (_chips.Count > 0)
        {
            var chip = _chips[0];
            _chips.RemoveAt(0);
            // A scripted piece that its goal no longer needs is dropped for good, and the next one
            // is tried.
            if (!IsGoalLimitReached(controller, chip)) return chip;
        }
        return null;
    }

    uint? NextStepItem(GameFieldLogicCore controller)
    {
        _step++;
        for (int i = 0; i < _stepItems.Count;)
        {
            var (item, nextStep) = _stepItems[i];
            if (IsGoalLimitReached(controller, item.chip))
            {
                // The following item moves to this position, so i must not advance.
                _stepItems.RemoveAt(i);
                continue;
            }
            // An item that is due but at its maximum stays due and is tried again at the next
            // request.
            if (nextStep <= _step && IsBelowMaximum(controller, item))
            {
                // Counted from now: an interval of 5 used at step 7 is next due at step 12. Other
                // items that are due wait for a later request.
                _stepItems[i] = (item, _step + item.step);
                return item.chip;
            }
            i++;
        }
        return null;
    }

    uint NextRandom(GameFieldLogicCore controller)
    {
        FillWithColors();
        for (int i = 0; i < _otherItems.Count;)
        {
            var item = _otherItems[i];
            if (IsGoalLimitReached(controller, item.chip))
            {
                _otherItems.RemoveAt(i);
                continue;
            }
            // Being at the maximum only skips this draw, whereas a reached goal limit removes the
            // item.
            if (IsBelowMaximum(controller, item)) _basket.AddItem(item.chip, item.weight);
            i++;
        }
        var chip = _basket.GetRandomChip(controller.LogicRandom);
        // Colour 0 is not counted here, because Finish chooses the colour and counts it then.
        if (GameFieldChipData.GetType(chip) == ChipType.COLOR && GameFieldChipData.GetColor(chip) is var color and not 0) CountColor(color);
        return chip;
    }

    /// <summary>The code of a plain piece is the number of its colour.</summary>
    void FillWithColors()
    {
        _basket.Clear();
        foreach (var (color, weight) in _currentColorWeights)
            if (CheckColorSequenceLimit(color))
                _basket.AddItem(color, weight);
    }

    /// <summary>Creates the piece, gives it a colour if necessary, and tracks runs of the same colour.</summary>
    GameFieldChipData Finish(uint code, GameFieldRandom random)
    {
        var chip = new GameFieldChipData(code);
        if (chip.type != ChipType.COLOR)
        {
            // Any other piece ends the run, so every colour is allowed next.
            _lastColor = 0;
            _lastColorCount = 0;
            return chip;
        }
        if (chip.color == 0)
        {
            // Refilled with colours alone, so that no item code can be drawn as a colour.
            FillWithColors();
            chip.color = _basket.GetRandomChip(random);
            // If the draw gives 0, the last colour is repeated, or colour 1 is taken if there is
            // no run.
            if (chip.color == 0) chip.color = Math.Max(_lastColor, 1);
            CountColor(chip.color);
        }
        _lastColorCount = chip.color == _lastColor ? _lastColorCount + 1 : 1;
        _lastColor = chip.color;
        return chip;
    }

    void CountColor(uint color) => _generatedColorsCount[color] = _generatedColorsCount.GetValueOrDefault(color) + 1;

    /// <summary>
    /// With a limit of 3, a colour that has just come three times is left out until another piece
    /// breaks the run.
    /// </summary>
    bool CheckColorSequenceLimit(uint color) => color != _lastColor || _lastColorCount < _colorSequenceMaxLength;

    /// <summary>Whether enough pieces for a goal are already visible.</summary>
    bool IsGoalLimitReached(GameFieldLogicCore controller, uint code)
    {
        var type = GameFieldChipData.GetType(code);
        // These types are never held back by a goal.
        if (type is ChipType.COLOR or ChipType.BONUS or ChipType.COFFEE) return false;
        if (GameFieldGoalsController.GetChipGoalType(type) is not { } goal || !controller.GoalsController.HasGoal(goal, 0)) return false;

        var needed = goal == GoalData.GOAL_TYPE.POPCORN
            ? controller.GetTotalPopcornMachinesBagsLeft()
            : controller.GoalsController.GoalLeft(goal, 0);
        // With 3 still needed and 3 visible, no more are made; with 2 visible, one more may come.
        return CountInView(controller, type) >= needed;
    }

    bool IsBelowMaximum(GameFieldLogicCore controller, GameFieldGeneratorItemData item) =>
        item.max == 0 || CountInView(controller, GameFieldChipData.GetType(item.chip)) < item.max;

    int CountInView(GameFieldLogicCore controller, ChipType type)
    {
        // Counts each type at most once per request, since GetChip clears the cache.
        if (!_chipsCount.TryGetValue(type, out var count)) _chipsCount[type] = count = controller.CountFieldChips(type, 0, false);
        return count;
    }

    int ColorPriority(uint color)
    {
        const int afterLevelColors = 10;
        var position = _runtimeColors.IndexOf(color);
        // Listed colours rank by position. Others are shifted by 10, so priority 0 comes after
        // positions 0 to 9. The model is not null here, as AdjustDifficulty returns early without
        // one.
        return position >= 0 ? position : _runtimeModel!.GetColorPriority(color) + afterLevelColors;
    }
}
