/*
 * Answers boosters, puts specials on the board and shows blasts, for live play and for replays.
 * PlaceBooster changes the logic first and the view after it. A booster that succeeds also closes
 * the running series of cascades, whose longest length is kept here and reported to the level.
 * Answers, impulses and counts are queued with ExecuteInUpdate.
 */
using System.Numerics;
using match3.model;
using match3.view.effects;
using model.config;
using BoosterType = model.content.boosters.TYPE;

namespace match3.control;

/// <summary>Boosters and blasts.</summary>
partial class GameFieldLogicController
{
    /// <summary>
    /// The longest series reported so far; one that is no longer is not reported.
    /// </summary>
    int _automatchCountMax;

    /// <summary>
    /// Success also ends the cascade series and the hints; a failed booster leaves both alone. The
    /// callback is queued in either case.
    /// </summary>
    public void UseBoosterCallback(int index, BoosterType booster, bool success)
    {
        if (success)
        {
            ShowBoosterVFX(index, booster);
            ResetAutomatchCount();
            CancelHints();
        }
        ExecuteInUpdate(() => InputController.BoosterCallback?.Invoke(booster, success));
    }

    /// <summary>
    /// Only the answer is given here, without any effect.
    /// </summary>
    public void UseShakerCallback(bool success) =>
        ExecuteInUpdate(() => InputController.BoosterCallback?.Invoke(BoosterType.BOOSTER_3, success));

    public void PlaceBooster(int index, uint data, bool withoutAppearAnimation)
    {
        // A replay only shows the placement: it neither records it again nor changes the logic
        // core.
        if (Status != GameStatus.REPLAY)
        {
            _logicCore.Recorder?.Rec(nameof(PlaceBooster), index, data, withoutAppearAnimation);
            // On failure the view stays as it was, so it does not show a piece that the logic has
            // refused.
            if (!_logicCore.PlaceBooster(index, data))
            {
                LogError("PlaceBooster failed");
                return;
            }
        }
        _viewController?.DestroyChip(index, 0, needAnimation: false);
        _viewController?.AddChip(index, data, 0, startup: withoutAppearAnimation);
        if (GameFieldChipData.GetType(data) != GameFieldChipData.TYPE.MULTI) ShowVFX(index, VFX_TYPE.SPAWN_SB, 0);
        PlaySound(AudioClipType.BoosterApperance, 0);
        Vibrate(Vibration.Short, 0);
    }

    public bool CanContinuePlacement() => BoostersController.CanContinuePlacement();

    /// <summary>Test builds: MULTIs that appear or go off from now on are golden ones, or no longer.</summary>
    public void SetGold(bool isGold)
    {
        // The flag is stored too, since Init hands it to Build for the next board.
        GoldenMultiActive = isGold;
        _viewController?.SetGold(isGold);
        VfxController?.SetGold(isGold);
    }

    public void ImpulseChip(int target, int from, float delay)
    {
        if (DebugMode) return;
        var impulse = CalculateImpulse(target, from);
        ExecuteInUpdate(() => _viewController?.ImpulseChip(target, impulse, delay));
    }

    public void ImpulseArea(IReadOnlyList<(int cell, float delay)> area, int from)
    {
        if (DebugMode) return;
        // Worked out before queueing, so the action holds finished impulses and no longer depends
        // on the caller's list.
        var impulses = area.Select(hit => (hit.cell, CalculateImpulse(hit.cell, from), hit.delay)).ToArray();
        ExecuteInUpdate(() => _viewController?.ImpulseArea(impulses));
    }

    void ShowBoosterVFX(int index, BoosterType type)
    {
        switch (type)
        {
            case BoosterType.BOOSTER_1:
                PlaySound(AudioClipType.HammerActivation, 0.5f);
                ShowShakeFieldVFX(GameFieldDurations.BoosterDelay(type), isBig: false);
                ShowPlainVFX(GetPosition(index), VFX_TYPE.BOOSTER_1, 0);
                Vibrate(Vibration.Short, 0.68f);
                break;
            case BoosterType.BOOSTER_2:
                PlaySound(AudioClipType.BoomerangActivation, 0);
                ExecuteCoroutine(VfxController?.ShowBoomerangVFX(GetPosition(index), 0));
                ShowPlainVFX(GetPosition(index), VFX_TYPE.BOOMERANG_HIT, GameFieldDurations.BoosterDelay(type));
                Vibrate(Vibration.Medium, GameFieldDurations.BoosterDelay(type));
                break;
        }
    }

    /// <summary>A series of cascades has ended. Events count the longest one.</summary>
    void ResetAutomatchCount()
    {
        // In a replay the running count is neither reported nor cleared.
        if (Status == GameStatus.REPLAY) return;
        if (_automatchCount > _automatchCountMax)
        {
            // The action captures this local, so it reports the length of this series even if the
            // field has risen since. With a maximum of 3, a series of 5 reports 5, and a following
            // one of 4 reports nothing.
            int longest = _automatchCountMax = _automatchCount;
            ExecuteInUpdate(() => _levelData?.SetAdditionalGoalCount(LevelData.AdditionalGoalType.AutomatchSeries, longest));
        }
        _automatchCount = 0;
    }

    /// <summary>The board has taken over while the player had a booster in hand.</summary>
    void EndPendingBooster()
    {
        // Index 0 is only a filler, as a failed booster never uses its cell.
        if (InputController.ActivatedBooster is not BoosterType.NONE and var booster) UseBoosterCallback(0, booster, success: false);
    }

    /// <summary>A blast pushes pieces away, the weaker the further they are.</summary>
    static Vector2 CalculateImpulse(int target, int from)
    {
        // For a cell one step away on both axes, each component is about 20.2, a total of 28.6
        // against 32.2 for a direct neighbour.
        const float force = 32.2f, decay = -0.67f;
        var (dx, dy) = GameFieldGeometricUtil.IndexedDistance(from, target);
        return new Vector2(dx, -dy) * MathF.Pow(dx * dx + dy * dy, decay) * force;
    }
}
