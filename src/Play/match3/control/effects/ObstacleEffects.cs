/*
 * Translates hits on obstacles into vibration, sound, effects and a new picture. Plain cell
 * obstacles go through UpdateObstacle, which takes effect and sound from ObstacleKinds; obstacles
 * with a view of their own call specific view methods and often share Hit for sound and vibration.
 * Most callers pass the state after the hit, so grade 0 selects the removal path. Several removals
 * also report to game.Counters, and they do so when called, not after the delay.
 */
using match3.model;
using model.config;
using static match3.view.GameFieldTileBackgroundController;

namespace match3.control.effects;

/// <summary>
/// Shows hits on obstacles. The grade is the number of remaining hits; 0 destroys the obstacle. Delays count until the visible hit, and every hit
/// also vibrates.
/// </summary>
public sealed class ObstacleEffects(GameFieldLogicController game) : BoardEffects(game), IObstacleEffects
{
    /// <summary>Seconds between the crack and the new picture of the obstacle.</summary>
    const float CrackDelay = 0.15f;

    public void UpdateBlock(int index, uint data, float delay)
    {
        Vibrate(Vibration.Short, delay);
        // The effect number is one above the remaining grade: grade 0 gives WALL_1 and grade 3
        // gives WALL_4. Grade 4 and higher share WALL_5.
        ShowVFX(index, GameFieldCellData.GetGrade(data) switch
        {
            0 => VFX_TYPE.WALL_1,
            1 => VFX_TYPE.WALL_2,
            2 => VFX_TYPE.WALL_3,
            3 => VFX_TYPE.WALL_4,
            _ => VFX_TYPE.WALL_5,
        }, delay);
        UpdateCell(index, data, delay);
        ExecuteInUpdate(() => View?.ShowCellBounceAnimation(index, delay));
    }

    public void UpdateStatue(int index, uint data, float delay) => UpdateObstacle(index, GameFieldCellData.TYPE.STATUE, data, delay);

    /// <summary>Shows a hit on an obstacle without any special behaviour.</summary>
    public void UpdateObstacle(int index, GameFieldCellData.TYPE type, uint data, float delay)
    {
        // The remaining grade picks the pair of effect and sound, so a surviving and a destroyed
        // obstacle can look and sound different.
        var (effect, sound) = ObstacleKinds.Of(type).HitAt((int)GameFieldCellData.GetGrade(data));
        var grade = GameFieldCellData.GetGrade(data);
        Vibrate(Vibration.Short, delay);
        if (grade > 0) ShowCellShakeAnimation(index, delay);
        ShowVFX(index, effect, delay);
        PlaySound(sound, delay);
        // A surviving obstacle keeps its old picture for 0.15 s while the crack shows; a destroyed
        // one changes at once. With a delay of 0.5 that is 0.65 against 0.5.
        UpdateCell(index, data, grade > 0 ? delay + CrackDelay : delay);
    }

    public void UpdateColorBox(int index, uint data, float delay)
    {
        var grade = GameFieldCellData.GetGrade(data);
        Vibrate(Vibration.Short, delay);
        // A surviving box shakes and gets its new grade together with the hidden field from data.
        // At grade 0 its view is removed instead, and the coloured effect below plays in both
        // cases.
        if (grade > 0)
            ExecuteInUpdate(() =>
            {
                View?.ShowColorBoxShakeAnimation(index, delay);
                View?.UpdateColorBoxCell(index, grade, delay, GameFieldCellData.GetHiddenField(data));
            });
        else ExecuteCoroutine(View?.RemoveColorBox(index, delay));
        ExecuteCoroutine(VfxController?.Cells.ShowColorBoxVFX(GetPosition(index), grade, GameFieldCellData.GetColor(data), delay));
    }

    public void UpdateFlowerbed(int index, uint data, float delay)
    {
        var grade = GameFieldCellData.GetGrade(data);
        // The time when the flowerbed reappears; the wait depends on the remaining grade.
        var shownAgain = delay + GameFieldDurations.FlowerbedUpdateDelay(grade);
        Vibrate(Vibration.Short, delay);
        ExecuteInUpdate(() =>
        {
            // The cell is hidden at the hit, gets its new picture and is shown again at the same
            // later moment, so the change of picture is not seen.
            View?.HideCell(index, delay);
            View?.UpdateCell(index, data, shownAgain);
            View?.ShowCell(index, shownAgain);
            View?.StopCellShakeAnimation(index, 0);
        });
        ShowPlainVFX(GetPosition(index), VFX_TYPE.BUSH_2, delay);
    }

    /// <summary>
    /// The last stage of a flowerbed: besides the cell, its bush background has to go too, at the
    /// same moment as the effect.
    /// </summary>
    public void RemoveFlowerbed(int index, uint data, float delay)
    {
        UpdateCell(index, data, delay);
        UpdateCellBackground(index, delay, TYPE.BUSH);
        ShowVFX(index, VFX_TYPE.BUSH_1, delay);
    }

    public void AttackCamera(int index, float delay) => Tremble(index, AudioClipType.CameraDamage, delay);

    /// <summary>
    /// Removal is a call of its own because AttackCamera gets no grade from which it could tell the
    /// last hit. The monkey methods below work the same way.
    /// </summary>
    public void RemoveCamera(int index, uint data, float delay) => RemoveCell(index, data, VFX_TYPE.CAMERA_2, delay);

    public void AttackMonkey(int index, float delay) => Tremble(index, AudioClipType.NekoCatDamage, delay);

    public void RemoveMonkey(int index, uint data, float delay) => RemoveCell(index, data, VFX_TYPE.MONKEY_DESTROY, delay);

    public void UpdateCake(int index, uint grade, float delay)
    {
        Vibrate(Vibration.Short, delay);
        // The view is updated for grade 0 too, so the last hit is shown before the cake is removed
        // RemoveDelay later.
        ExecuteInUpdate(() => View?.UpdateCake(index, grade, delay));
        if (grade > 0) return;
        ExecuteCoroutine(View?.RemoveCake(index, delay + view.CakeViewController.RemoveDelay));
        game.Counters.AdditionalGoalMoreBlockers();
    }

    public void UpdateMinibar(int index, int part, float delay, bool remove)
    {
        Vibrate(Vibration.Short, delay);
        // The view plays its part sound only while the minibar survives. On removal it is switched
        // off, and MinibarDestruction is played here instead.
        ExecuteInUpdate(() => View?.UpdateMinibar(index, part, delay, playDestroySound: !remove));
        if (!remove) return;
        PlaySound(AudioClipType.MinibarDestruction, delay);
        ExecuteCoroutine(View?.RemoveMinibar(index, delay));
        game.Counters.AdditionalGoalMoreBlockers();
    }

    public void UpdatePendantBox(int index, uint grade, float delay)
    {
        Hit(GameFieldCellData.TYPE.PENDANT_BOX, grade, delay);
        // Runs for grade 0 as well, so the box shows its last hit; the removal is then added with
        // the same delay.
        ExecuteInUpdate(() => View?.UpdatePendantBox(index, grade, delay));
        if (grade == 0) ExecuteCoroutine(View?.RemovePendantBox(index, delay));
    }

    public void UpdateFridge(int index, uint grade, float delay)
    {
        Hit(GameFieldCellData.TYPE.FRIDGE, grade, delay);
        // A surviving fridge only changes its picture. The removal and the report to the goal
        // counter belong to grade 0.
        if (grade > 0)
        {
            ExecuteInUpdate(() => View?.UpdateFridge(index, grade, delay));
            return;
        }
        ExecuteCoroutine(View?.RemoveFridge(index, delay));
        game.Counters.AdditionalGoalMoreBlockers();
    }

    public void UpdateSafe(int index, uint grade, float delay)
    {
        Hit(GameFieldCellData.TYPE.SAFE, grade, delay);
        if (grade > 0)
        {
            ExecuteInUpdate(() => View?.UpdateSafe(index, grade, delay));
            return;
        }
        // The money sound waits one second plus CoinDelay after the hit, while the removal of the
        // safe starts at the hit itself.
        PlaySound(AudioClipType.SafeMoneyMark, delay + 1 + view.SafeViewController.CoinDelay);
        ExecuteCoroutine(View?.RemoveSafe(index, delay));
    }

    public void HitFlowerpot(int index, uint grade, float delay, bool spawn, bool showHit)
    {
        Vibrate(Vibration.Short, delay);
        // Silent at grade 0, because DestroyFlowerpot plays the destruction sound.
        if (grade > 0) PlaySound(AudioClipType.PotOfFlowersDamage, delay);
        if (showHit) ShowVFX(index, VFX_TYPE.FLOWERPOT_HIT, delay);
        // Spawning takes the place of the shake: with both flags set, the hit and spawn effects
        // play but the pot stays still. With neither, only vibration and perhaps the sound remain.
        if (spawn) ShowVFX(index, VFX_TYPE.FLOWERPOT_SPAWN, delay);
        else if (showHit) ShowCellShakeAnimation(index, delay);
    }

    public void DestroyFlowerpot(int index, uint data, float delay)
    {
        PlaySound(AudioClipType.PotOfFlowersDestruction, delay);
        ShowVFX(index, VFX_TYPE.FLOWERPOT_DESTROY, delay);
        UpdateCell(index, data, delay);
    }

    public void HintNextChestTarget(float delay, int nextChestTarget) =>
        ExecuteInUpdate(() => View?.HintChestTarget(delay, nextChestTarget));

    /// <summary>
    /// Sends the key to the chest and opens the chest at the end of the flight. Sound, effect and
    /// new cell data share the opening time, so the chest does not change while the key is still on
    /// its way.
    /// </summary>
    public void DestroyChest(int keyIndex, int chestIndex, uint data, float delay)
    {
        // Opens just before the key visibly arrives.
        var opening = delay + GameFieldConfig.KEY_FLY_TIME - GameFieldConfig.DESTROY_DELAY;
        PlaySound(AudioClipType.ChestWithKeyKeyDestruction, delay);
        PlaySound(AudioClipType.ChestWithKeyChestDestruction, opening);
        ShowKey(keyIndex, chestIndex, delay, GameFieldConfig.KEY_FLY_TIME);
        ShowVFX(chestIndex, VFX_TYPE.CHEST, opening);
        UpdateCell(chestIndex, data, opening);
    }

    /// <summary>
    /// Raises a negative delay to 0 before it reaches the flight effect.
    /// </summary>
    void ShowKey(int index, int targetIndex, float delay, float duration) =>
        ExecuteCoroutine(VfxController?.Flights.ShowKeySpawnEffect(GetPosition(index), GetPosition(targetIndex), Math.Max(delay, 0), duration));

    /// <summary>
    /// Gives the vibration and sound of a hit for obstacles that have their own view. Only the
    /// sound of the ObstacleKinds entry is used; the picture is up to the caller.
    /// </summary>
    void Hit(GameFieldCellData.TYPE obstacle, uint grade, float delay)
    {
        Vibrate(Vibration.Short, delay);
        PlaySound(ObstacleKinds.Of(obstacle).HitAt((int)grade).Sound, delay);
    }

    /// <summary>Shakes an obstacle that survives the hit.</summary>
    void Tremble(int index, AudioClipType sound, float delay)
    {
        Vibrate(Vibration.Short, delay);
        PlaySound(sound, delay);
        ShowCellShakeAnimation(index, delay);
    }

    /// <summary>
    /// Shared removal for cameras and monkeys. It updates the cell and shows the effect at the
    /// delay, but reports to the goal counter immediately.
    /// </summary>
    void RemoveCell(int index, uint data, VFX_TYPE effect, float delay)
    {
        UpdateCell(index, data, delay);
        ShowVFX(index, effect, delay);
        game.Counters.AdditionalGoalMoreBlockers();
    }
}
