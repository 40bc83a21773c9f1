/*
 * Shows boosters, placed specials and blasts as sounds, effects, vibration and movement of the
 * pieces. UseBoosterCallback passes the outcome on to the game, while the other methods only show
 * something. PlaceBooster changes the view at once; impulses are worked out during the call and
 * reach the view through ExecuteInUpdate.
 */
using System.Numerics;
using match3.model;
using model.config;
using BoosterType = model.content.boosters.TYPE;

namespace match3.control;

/// <summary>Boosters and blasts.</summary>
partial class GameFieldEffectsController
{
    /// <summary>
    /// The game is answered on failure as well; only the effects depend on success.
    /// </summary>
    public void UseBoosterCallback(int index, BoosterType booster, bool success)
    {
        if (success) ShowBoosterVFX(index, booster);
        game.AnswerBooster(booster, success);
    }

    /// <summary>A special that the player has brought along appears. What flew there from the chest has been seen already.</summary>
    public void PlaceBooster(int index, uint data, bool withoutAppearAnimation)
    {
        // The old piece goes without animation before the new one takes the same cell.
        View?.DestroyChip(index, 0, needAnimation: false);
        View?.AddChip(index, data, 0, startup: withoutAppearAnimation);
        if (GameFieldChipData.GetType(data) != GameFieldChipData.TYPE.MULTI) ShowVFX(index, VFX_TYPE.SPAWN_SB, 0);
        PlaySound(AudioClipType.BoosterApperance, 0);
        Vibrate(Vibration.Short, 0);
    }

    public void ImpulseChip(int target, int from, float delay)
    {
        if (DebugMode) return;
        var impulse = CalculateImpulse(target, from);
        ExecuteInUpdate(() => View?.ImpulseChip(target, impulse, delay));
    }

    public void ImpulseArea(IReadOnlyList<(int cell, float delay)> area, int from)
    {
        if (DebugMode) return;
        // ToArray works the impulses out now. A lazy query would read the caller's list only when
        // the queued action runs, by which time it may have changed.
        var impulses = area.Select(hit => (hit.cell, CalculateImpulse(hit.cell, from), hit.delay)).ToArray();
        ExecuteInUpdate(() => View?.ImpulseArea(impulses));
    }

    /// <summary>
    /// Types without a case show nothing here.
    /// </summary>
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
                // The hit and its vibration both wait for BoosterDelay, while the flight starts at
                // once.
                ShowPlainVFX(GetPosition(index), VFX_TYPE.BOOMERANG_HIT, GameFieldDurations.BoosterDelay(type));
                Vibrate(Vibration.Medium, GameFieldDurations.BoosterDelay(type));
                break;
        }
    }

    /// <summary>A blast pushes pieces away, the weaker the further they are.</summary>
    static Vector2 CalculateImpulse(int target, int from)
    {
        // The length comes to 32.2 times the distance to the power of -0.34: 32.2 for a direct
        // neighbour, about 25.4 two cells away.
        const float force = 32.2f, decay = -0.67f;
        var (dx, dy) = GameFieldGeometricUtil.IndexedDistance(from, target);
        return new Vector2(dx, -dy) * MathF.Pow(dx * dx + dy * dy, decay) * force;
    }
}
