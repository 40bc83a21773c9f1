/*
 * Turns events of special pieces into visual effects, sounds, vibrations and shakes of the field,
 * using the helpers inherited from BoardEffects. Calls return without waiting for what they show;
 * the steps of one event are lined up only by the delays passed on. A propeller spans several
 * calls that share its propId: LaunchPropeller adds it and starts its looping sound, MovePropeller
 * redirects it, and LandPropeller stops the sound and removes it. The class keeps no state of its
 * own.
 */
using System.Numerics;
using match3.model;
using match3.rules;
using match3.view;
using match3.view.effects;
using model.config;
using static match3.model.GameFieldChipData;

namespace match3.control.effects;

/// <summary>Shows special pieces, alone and in pairs. Negative delays count as 0.</summary>
public sealed class SpecialEffects(GameFieldLogicController game) : BoardEffects(game), ISpecialEffects
{
    /// <summary>Seconds between the merging of two pieces and a big cross or shake.</summary>
    const float BigCrossDelay = 0.85f;

    /// <summary>Additional seconds before a rocket with another special starts.</summary>
    const float PairLaunchDelay = 0.15f;

    public void ShowLinearDestroyVFX(int index, bool isRandom, uint orientation, float delay)
    {
        delay = Math.Max(delay, 0);
        // A random line gets neither the activation sound nor the plain line effect here, but
        // shares the vibration below.
        if (isRandom) ExecuteCoroutine(VfxController?.Cells.ShowRandomLineVFX(GetPosition(index), orientation, delay));
        else
        {
            PlaySound(AudioClipType.LinearActivation, delay);
            ShowVFX(index, VFX_TYPE.LINEAR, delay, orientation);
        }
        Vibrate(Vibration.Short, delay);
    }

    /// <summary>
    /// Other piece types are ignored. MULTI_BOMB gets the random effect and then leaves at the next
    /// check, so sound, shake and vibration belong to SPEC_LOGIC.NONE alone; pairs such as BOMB_FLY
    /// show nothing here.
    /// </summary>
    public void ShowBombDestroyVFX(int index, SPEC_LOGIC specLogic, TYPE specType, float delay)
    {
        if (specType != TYPE.BOMB) return;
        delay = Math.Max(delay, 0);
        if (specLogic == SPEC_LOGIC.MULTI_BOMB) ExecuteCoroutine(VfxController?.Cells.ShowRandomBombVFX(GetPosition(index), delay));
        if (specLogic != SPEC_LOGIC.NONE) return;
        PlaySound(AudioClipType.BombActivation, delay);
        ShowVFX(index, VFX_TYPE.BOMB, delay);
        ShowShakeFieldVFX(delay, isBig: false);
        Vibrate(Vibration.Medium, delay);
    }

    public void ShowBombBombDestroyVFX(int index)
    {
        // The effect and its sound start at once, while shake and vibration wait for this
        // configured time. Changing it moves only those two, so the effect has to be kept in step.
        var blast = Core.Match3Config.Attack.BombBombStartDelay;
        ShowVFX(index, VFX_TYPE.BOMB_BOMB, 0);
        ShowShakeFieldVFX(blast, isBig: true);
        PlaySound(AudioClipType.BombBombExplosion, 0);
        Vibrate(Vibration.Long, blast);
    }

    /// <summary>
    /// There are three cases: a big cross waits BigCrossDelay for its shake and vibration and
    /// returns early; a small cross made by pieces shows the cross effect and vibrates; one made by
    /// a booster only shakes the field. Both small ones share the line sound.
    /// </summary>
    public void ShowCrossDestroyVFX(int index, bool big, bool notBooster)
    {
        if (big)
        {
            ExecuteCoroutine(VfxController?.Merges.ShowCrossVFX(GetFlatPosition(index), GetOpenDirections(index), 0, 0, false));
            PlaySound(AudioClipType.BombLinearActivation, 0);
            ShowShakeFieldVFX(BigCrossDelay, isBig: true);
            Vibrate(Vibration.Long, BigCrossDelay);
            return;
        }
        if (notBooster)
        {
            ShowVFX(index, VFX_TYPE.LINEAR_CROSS, 0);
            Vibrate(Vibration.Medium, 0);
        }
        else ShowShakeFieldVFX(0, isBig: false);
        PlaySound(AudioClipType.LinearActivation, 0);
    }

    public void ShowFlyDestroyVFX(int index, SPEC_LOGIC specLogic)
    {
        switch (specLogic)
        {
            case SPEC_LOGIC.FLY_MINI: return;
            case SPEC_LOGIC.FLY_FLY:
                ShowVFX(index, VFX_TYPE.FLY_FLY, PairLaunchDelay, customDuration: 2);
                Vibrate(Vibration.Short, 0);
                return;
            default:
                // A propeller carrying a bomb or line starts its effect after 0.15 seconds, any
                // other that gets here at 0.
                ShowVFX(index, VFX_TYPE.FLY, specLogic is SPEC_LOGIC.BOMB_FLY or SPEC_LOGIC.LINE_FLY ? PairLaunchDelay : 0, customDuration: 1);
                return;
        }
    }

    public void LaunchPropeller(float delay, int propId, SPEC_LOGIC specLogic, uint orientation, float x, float y, float speedX, float speedY, float speedZ)
    {
        var isMini = specLogic == SPEC_LOGIC.FLY_MINI;
        Vibrate(Vibration.Short, delay);
        // The loop is identified by clip and propId together, so LandPropeller needs a logic that
        // selects the same clip, or the loop started here goes on.
        StartSoundLoop(PropellerLoop(specLogic), delay, propId);
        PlaySound(isMini ? AudioClipType.PropellerMultiLaunch : AudioClipType.PropellerLaunch, delay);
        // Converted before the deferred call, which then uses the values of this moment.
        var (position, speed) = (ToScene(x, y), GameFieldGeometricUtil.SpeedLogicToGraphic(speedX, speedY));
        ExecuteInUpdate(() => VfxController?.Rockets.AddPropeller(propId, specLogic, orientation, position, speed, speedZ), delay);
    }

    public void MovePropeller(int propId, float flyDuration, float x, float y, float targetX, float targetY,
        float speedX, float speedY, float z, float speedZ)
    {
        var (position, target, speed) = (ToScene(x, y), ToScene(targetX, targetY), GameFieldGeometricUtil.SpeedLogicToGraphic(speedX, speedY));
        ExecuteInUpdate(() => VfxController?.Rockets.MovePropeller(propId, flyDuration, position, target, speed, z, speedZ));
    }

    public void LandPropeller(int propId, SPEC_LOGIC specLogic, float destroyDuration, int target, bool cancel)
    {
        // Cancelling leaves out only the hit effect. The loop must still be stopped and the
        // propeller removed.
        if (!cancel) ShowVFX(target, VFX_TYPE.FLY_ATTACK, 0);
        Vibrate(Vibration.Short, 0);
        StopSoundLoop(PropellerLoop(specLogic), 0, propId);
        if (specLogic == SPEC_LOGIC.FLY_MINI) PlaySound(AudioClipType.PropellerMultiTargetHit, 0);
        // The bomb or line has its own sound where it lands.
        else if (specLogic is SPEC_LOGIC.NONE or SPEC_LOGIC.FLY_FLY or SPEC_LOGIC.MULTI_FLY) PlaySound(AudioClipType.PropellerTargetHit, 0);
        ExecuteInUpdate(() => VfxController?.Rockets.RemovePropeller(propId, destroyDuration));
    }

    /// <param name="from">The matched cells; empty if the special was not made by a match.</param>
    public void ShowCreateSpecChipVFX(IReadOnlyList<int> from, int to, uint color, TYPE specType)
    {
        const float growDelay = 0.15f;
        // Counted before the early return, so that specials made without a match count towards
        // goals too.
        game.Counters.AdditionalGoalSpecChipCreation(specType, 1);
        if (from.Count == 0) return;
        // ToArray reads the list now; the deferred call below would otherwise see later changes
        // that the caller makes to it.
        var positions = from.Select(GetFlatPosition).ToArray();
        ExecuteInUpdate(() =>
        {
            ExecuteCoroutine(VfxController?.Merges.ShowCreateSpecChipVFX(GetFlatPosition(to), color, positions, 0));
            View?.ShowSFCombineVFX(to, growDelay);
        });
    }

    /// <summary>Returns the directions in which there are cells for a beam.</summary>
    static CrossVFXController.Direction GetOpenDirections(int index)
    {
        // Rows count downwards, so up is y - 1. A corner cell with nothing above or to its left
        // yields Right | Down if its other two neighbours are visible.
        var (x, y) = GameFieldGeometricUtil.IndexToIndexedXY(index);
        var directions = CrossVFXController.Direction.None;
        Add(0, -1, CrossVFXController.Direction.Up);
        Add(1, 0, CrossVFXController.Direction.Right);
        Add(0, 1, CrossVFXController.Direction.Down);
        Add(-1, 0, CrossVFXController.Direction.Left);
        return directions;

        void Add(int dx, int dy, CrossVFXController.Direction direction)
        {
            // Only the direct neighbour is tested, not the whole path of the beam. It must be both
            // in the field and in the visible part.
            if (GameFieldGeometricUtil.IsCellInField(x + dx, y + dy) && GameFieldLogicCore.IsCellInViewport(x + dx, y + dy)) directions |= direction;
        }
    }

    static AudioClipType PropellerLoop(SPEC_LOGIC specLogic) =>
        specLogic == SPEC_LOGIC.FLY_MINI ? AudioClipType.PropellerMultiSpin : AudioClipType.PropellerSpin;

    /// <summary>
    /// Takes cell coordinates, not an index; fractions give points between cells.
    /// </summary>
    static Vector2 ToScene(float x, float y) => GameFieldGeometricUtil.IndexedXYToPosition(x, y).ToFlat();
}
