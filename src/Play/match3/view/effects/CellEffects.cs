using System.Collections;
using System.Numerics;
using match3.model;
using model.config;
using static match3.model.GameFieldChipData;

namespace match3.view.effects;

/// <summary>Effects that do not move. Colours are those of pieces; delays and durations are in seconds of game time.</summary>
public sealed class CellEffects(VFXController layer) : EffectRoutines(layer)
{
    uint _lastRandomColor;

    /// <param name="globalPosition">Whether the position is in world coordinates, not relative to the board.</param>
    /// <param name="customDuration">0 for the usual duration of the effect.</param>
    /// <param name="orientation">Counter-clockwise quarter turns.</param>
    public IEnumerator ShowSimpleVFX(
        Vector3 position, VFX_TYPE type, SPEC_LOGIC specLogic, float delay, float customDuration, bool globalPosition, uint orientation)
    {
        var sound = specLogic switch
        {
            SPEC_LOGIC.MULTI_FLY => AudioClipType.MultiExplosion,
            SPEC_LOGIC.NONE => EffectSounds.OfDestruction(type),
            _ => AudioClipType.None,
        };
        return Show(type, delay, customDuration, sound, effect =>
        {
            Place(effect, position, globalPosition, orientation);
            effect.ActiveSelf = true;
        });
    }

    public IEnumerator ShowColoredVFX(
        Vector3 position, VFX_TYPE type, uint color, float delay, uint orientation, float customDuration, bool globalPosition, bool playDestroySound) =>
        Show(type, delay, customDuration, playDestroySound ? EffectSounds.OfDestruction(type) : AudioClipType.None, effect =>
        {
            Place(effect, position, globalPosition, orientation);
            ActivateIn(color, effect);
        });

    public IEnumerator ShowBonusVFX(Vector3 position, float delay, int value, float customDuration) =>
        Show(VFX_TYPE.SF_ACTIVATION, delay, customDuration, AudioClipType.None, effect =>
        {
            Place(effect, position);
            effect.ActiveSelf = true;
            effect.Require<VFXBonusIconController>().SetValue(value);
        });

    /// <summary>Shows next to the goal how many coins a safe contained.</summary>
    public IEnumerator ShowSafeCollectTextEffect(float delay, float duration) =>
        ShowAtBonusGoal(VFX_TYPE.SAFE_COLLECT_TEXT, delay, duration, new Vector2(0, GameFieldConfig.GAME_FIELD_CELL_SIZE_HALF));

    public IEnumerator ShowCoinCollectGlow(float delay, float duration) =>
        ShowAtBonusGoal(VFX_TYPE.COIN_COLLECT_FRONT_GLOW, delay, duration, Vector2.Zero);

    public IEnumerator ShowTyrHitEffect(Vector3 duckPosition, float angle, float delay) =>
        Show(VFX_TYPE.TIR_HIT, delay, 0, AudioClipType.None, effect =>
        {
            Place(effect, duckPosition, globalPosition: true);
            effect.Angle = angle;
            effect.ActiveSelf = true;
        });

    public IEnumerator ShowColorBoxVFX(Vector3 position, uint grade, uint color, float delay)
    {
        var type = grade switch { 1 => VFX_TYPE.COLOR_BOX_2, 2 => VFX_TYPE.COLOR_BOX_3, _ => VFX_TYPE.COLOR_BOX_1 };
        return ShowColoredVFX(position, type, color, delay, 0, 0, false, true);
    }

    /// <param name="position">In world coordinates.</param>
    public IEnumerator ShowMinibarCupVFX(Vector2 position, uint color, float delay, bool playDestroySound) =>
        ShowColoredVFX(new Vector3(position, 0), VFX_TYPE.MINIBAR_CUP, color, delay, 0, 0, true, playDestroySound);

    /// <summary>Shows a bomb created by a MULTI, never in the same colour twice in a row.</summary>
    public IEnumerator ShowRandomBombVFX(Vector3 position, float delay)
    {
        yield return ShowColoredVFX(position, VFX_TYPE.BOMB_COLORED, GetRandomColor(), delay, 0, 0, false, true);
    }

    /// <inheritdoc cref="ShowRandomBombVFX"/>
    public IEnumerator ShowRandomLineVFX(Vector3 position, uint orientation, float delay)
    {
        yield return ShowColoredVFX(position, VFX_TYPE.LINEAR_COLORED, GetRandomColor(), delay, orientation, 0, false, true);
    }

    /// <summary>Changes a piece to the colour of an umbrella's drop.</summary>
    public IEnumerator ShowUmbrellaDropToChipEffect(int index, float delay, uint color) =>
        ShowColoredVFX(GameFieldGeometricUtil.IndexToPosition(index, false, false), VFX_TYPE.UMBRELLA_TARGET, color, delay, 0, 0, false, false);

    /// <summary>Shows an effect at the coin counter, if the panel has one.</summary>
    IEnumerator ShowAtBonusGoal(VFX_TYPE type, float delay, float duration, Vector2 offset) =>
        Show(type, delay, duration, AudioClipType.None, effect =>
        {
            if (GetTargetPosition(GoalData.GOAL_TYPE.BONUS, 0) is not { } goal) return;
            effect.Position = goal + offset;
            effect.ActiveSelf = true;
        });

    uint GetRandomColor()
    {
        const uint colors = 5;
        var color = ++_lastRandomColor % colors + 1;
        return color == colors ? FLOWER_COLOR : color;
    }
}
