/*
 * Passes on what the rules report of moves and blasts, as actions queued for the main thread.
 * Impulses are worked out at the call, so the queue carries finished vectors. The callbacks with
 * empty bodies do nothing here, and CanContinuePlacement always answers false.
 */
using System.Numerics;
using match3.model;
using BoosterType = model.content.boosters.TYPE;

namespace match3.control;

/// <summary>Moves and what comes of them.</summary>
partial class GameFieldLogicController
{
    public bool MultiPreLoseActive { get; set; }

    /// <summary>
    /// The count is read when the queued action runs, not at the call; without level data it is not
    /// read at all.
    /// </summary>
    public void UserMove(bool swap) => ExecuteInUpdate(() => _levelData?.MovesCount = _logicCore.MovesCount);

    public void ImpulseChip(int target, int from, float delay)
    {
        if (DebugMode) return;
        var impulse = CalculateImpulse(target, from);
        ExecuteInUpdate(() => _viewController?.ImpulseChip(target, impulse, delay));
    }

    public void ImpulseArea(IReadOnlyList<(int cell, float delay)> area, int from)
    {
        if (DebugMode) return;
        // ToArray does the sums at once; a bare Select would walk the caller's list only when the
        // action runs.
        var impulses = area.Select(hit => (hit.cell, CalculateImpulse(hit.cell, from), hit.delay)).ToArray();
        ExecuteInUpdate(() => _viewController?.ImpulseArea(impulses));
    }

    public void UseBoosterCallback(int index, BoosterType booster, bool success) { }
    public void UseShakerCallback(bool success) { }
    public void UpdateFieldValue(float valuePercentLeft, bool runtimeActive, int adjustment, int preset) { }
    public bool CanContinuePlacement() => false;
    public void ShowCellValues(IReadOnlyList<int> values) { }
    public void ShowHints(IReadOnlyList<PossibleMoveResult> moves) { }
    public void LevelWinInvoke(float delay) { }
    public void PlaceBooster(int index, uint data, bool withoutAppearAnimation) { }
    public void ShowMultiPreLoseAnimation(int index) { }

    /// <summary>The player had a booster in hand when the board took over.</summary>
    void EndPendingBooster() { }

    /// <summary>A blast pushes pieces away, the weaker the further they are.</summary>
    static Vector2 CalculateImpulse(int target, int from)
    {
        const float force = 32.2f, decay = -0.67f;
        var (dx, dy) = GameFieldGeometricUtil.IndexedDistance(from, target);
        // The length comes to 32.2 * d^-0.34 for an offset of length d: 32.2 at 1, about 25.4 at
        // 2.
        return new Vector2(dx, -dy) * MathF.Pow(dx * dx + dy * dy, decay) * force;
    }
}
