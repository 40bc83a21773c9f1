using core;
using engine;
using match3.model;
using match3.rules;
using static match3.model.GameFieldGeometricUtil;
using BoosterType = model.content.boosters.TYPE;

namespace match3.control;

/// <summary>Turns presses, drags and releases on cells into moves. The current step of the tutorial may reject them.</summary>
public sealed class InputController(GameFieldLogicController controller)
{
    const int None = -1;

    /// <summary>Seconds for which input is kept while the board is briefly blocked between two moves, for fast players.</summary>
    const float LongestPause = 0.25f;

    /// <summary>Input that arrived while the board was blocked.</summary>
    readonly Queue<(double Time, Action Touch)> _late = [];

    /// <summary>The cell where a tap or swap began.</summary>
    int _downIndex = None;

    /// <summary>The booster that the next tap on a cell uses.</summary>
    public BoosterType ActivatedBooster { get; private set; }

    /// <summary>Receives whether the booster was used.</summary>
    public Action<BoosterType, bool>? BoosterCallback { get; private set; }

    public void MouseDown(int x, int y, GameFieldTutorialStepData? step) => Take(() => Press(x, y, step));
    public void MouseMove(int x, int y, GameFieldTutorialStepData? step) => Take(() => Drag(x, y, step));

    /// <param name="x">Column of the pressed cell, wherever the pointer is now.</param>
    public void MouseUp(int x, int y, GameFieldTutorialStepData? step) => Take(() => Release(x, y, step));

    /// <summary>Processes input that came slightly too early. Called in every frame.</summary>
    public void Update()
    {
        if (_late.Count == 0) return;
        if (_late.Peek().Time + LongestPause < Now) CancelInput();
        else if (!controller.IsInputIgnored())
            while (_late.TryDequeue(out var late)) late.Touch();
    }

    /// <summary>Cancels the current press, so that its release does nothing.</summary>
    public void CancelInput()
    {
        _downIndex = None;
        _late.Clear();
        controller.Effects.Taps.HideChipHighlight();
    }

    /// <summary>Selects a booster. Returns false if the board does not currently allow it.</summary>
    public bool ActivateBooster(BoosterType booster, Action<BoosterType, bool> callback)
    {
        if (controller.IsInputIgnored()) return false;
        controller.Hints.CancelHints();
        if (booster == BoosterType.BOOSTER_3 && !controller.FieldIsStatic()) return false;
        (BoosterCallback, ActivatedBooster, _downIndex) = (callback, booster, None);
        return true;
    }

    public void DeActivateBooster() => (ActivatedBooster, _downIndex) = (BoosterType.NONE, None);

    /// <summary>Shuffles the board. Returns false if that is not currently possible.</summary>
    public bool UseShaker()
    {
        bool isAllowed = !controller.IsInputIgnored();
        if (isAllowed) controller.UseShaker();
        else BoosterCallback?.Invoke(BoosterType.BOOSTER_3, false);
        DeActivateBooster();
        return isAllowed;
    }

    public void Dispose()
    {
        DeActivateBooster();
        BoosterCallback = null;
    }

    /// <summary>Whether the step allows the player to press the first cell or, with a second one, to swap or tap.</summary>
    public static bool CheckTutorialStep(GameFieldTutorialStepData? step, int startIndex, int endIndex)
    {
        if (step == null) return true;
        if (step.system) return false;
        if (step.boosterIndexes != null) return step.boosterIndexes.Contains(startIndex);
        return endIndex < 0
            ? startIndex == step.swipeFrom || step.anyDirection && startIndex == step.swipeTo
            : startIndex == step.swipeFrom && endIndex == step.swipeTo || step.anyDirection && startIndex == step.swipeTo && endIndex == step.swipeFrom;
    }

    static double Now => Engine.Current.Clock.Time;

    bool IsDeaf => controller.IsInputIgnored() || ActivatedBooster == BoosterType.BOOSTER_3;

    void Press(int x, int y, GameFieldTutorialStepData? step)
    {
        _downIndex = None;
        if (IsDeaf) return;
        int index = IndexedXYtoIndex(x, y);
        var booster = ActivatedBooster;
        if (booster == BoosterType.NONE) controller.Effects.Taps.TapAnimation(index);
        if (controller.IsCellNullOrInvisibleBlocker(index) || !CheckTutorialStep(step, index, None)) return;
        if (booster != BoosterType.NONE)
        {
            ActivatedBooster = BoosterType.NONE;
            if (!controller.TryUseBooster(index, booster)) BoosterCallback?.Invoke(booster, false);
        }
        else if (controller.TryStartTapOrSwap(index)) _downIndex = index;
        else if (TestSwitches.Current.TapAttack) controller.AttackOnTap(index);
    }

    void Drag(int x, int y, GameFieldTutorialStepData? step)
    {
        controller.Effects.Taps.HideChipHighlight();
        if (IsDeaf) return;
        int from = _downIndex;
        _downIndex = None;
        if (from < 0) return;
        var (fromX, fromY) = IndexToIndexedXY(from);
        if (!AreNeighbours((fromX, fromY), (x, y))) return;
        if (!TrySwap(from, x, y, step)) controller.ShowFailSwap(from, GetDirection((fromX, fromY), (x, y)));
    }

    void Release(int x, int y, GameFieldTutorialStepData? step)
    {
        controller.Effects.Taps.HideChipHighlight();
        if (IsDeaf) return;
        int index = IndexedXYtoIndex(x, y);
        if (index == _downIndex)
        {
            if (TestSwitches.Current.TapAttack) controller.AttackOnTap(index);
            else if (CheckTutorialStep(step, index, index)) controller.TryActivateByTap(index);
        }
        _downIndex = None;
    }

    void Take(Action touch)
    {
        if (_late.Count == 0 && !controller.IsInputIgnored()) touch();
        else _late.Enqueue((Now, touch));
    }

    bool TrySwap(int from, int x, int y, GameFieldTutorialStepData? step)
    {
        if (!IsCellInField(x, y) || !GameFieldLogicCore.IsCellInViewport(x, y)) return false;
        int to = IndexedXYtoIndex(x, y);
        return !controller.IsCellNullOrInvisibleBlocker(to) && CheckTutorialStep(step, from, to) && controller.TrySwap(from, to);
    }
}
