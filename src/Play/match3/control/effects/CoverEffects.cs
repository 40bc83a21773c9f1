/*
 * Shows changes of cells, fences and the layers on pieces as views, sounds and vibrations. The
 * rules pass packed codes, which the methods decode through GameFieldCellData and
 * GameFieldChipData to choose an effect, and then queue with the helpers of BoardEffects.
 * ShowChipUpdateVFX compares the codes before and after a hit and calls one private method for
 * each value that dropped. Destroyed fences, chains, amber and ice are also reported to
 * game.Counters, directly in the call and without the delay.
 */
using match3.model;
using model.config;
using static match3.view.GameFieldTileBackgroundController;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.control.effects;

/// <summary>Effects below, above and between cells, and around pieces.</summary>
public sealed class CoverEffects(GameFieldLogicController game) : BoardEffects(game), ICoverEffects
{
    /// <summary>Code for an empty cell.</summary>
    const uint NoChip = uint.MaxValue;

    /// <summary>Seconds that a towel remains after it is rolled up.</summary>
    const float TowelEndDelay = 0.05f;

    public void UpdateGlass(int index, uint data, bool hasRune, float delay)
    {
        // The data describes the cell after the hit, so a counter above 0 means that glass
        // remains.
        var isWhole = GameFieldCellData.GetGlassCounter(data) > 0;
        var isHard = GameFieldCellData.GetHardGlass(data);
        Vibrate(Vibration.Short, delay);
        // Hard glass takes precedence over a rune, and a rune over plain glass. A counter of 1
        // with a rune gives GLASS_RUNE_2, and 0 without one gives GLASS_1.
        ShowVFX(index, isHard ? VFX_TYPE.STRONG_TILE_1
            : hasRune ? isWhole ? VFX_TYPE.GLASS_RUNE_2 : VFX_TYPE.GLASS_RUNE_1
            : isWhole ? VFX_TYPE.GLASS_2 : VFX_TYPE.GLASS_1, delay);
        UpdateCell(index, data, delay);
        // The background changes only when the last layer has gone.
        if (!isWhole) UpdateCellBackground(index, delay, isHard ? TYPE.HARD_GLASS : TYPE.GLASS);
    }

    public void RemoveCloud(int index, uint data, float delay)
    {
        Vibrate(Vibration.Short, delay);
        UpdateCell(index, data, delay);
        UpdateCellBackground(index, delay, TYPE.CLOUD);
        ShowVFX(index, VFX_TYPE.CLOUD, delay);
    }

    /// <summary>Reveals everything that was hidden.</summary>
    public void RemoveHiddenField(int index, uint cellData, uint chipData, float delay)
    {
        // NoChip has all bits set and would decode as a piece with layers, so hasChip must be
        // tested before chipData is read.
        var hasChip = chipData != NoChip;
        var hasGlass = GameFieldCellData.GetGlassCounter(cellData) > 0;
        var isBox = GameFieldCellData.GetType(cellData) == CellType.BOX;
        // A box of color 0 is a plain one. The two kinds are drawn by different calls below.
        var isColorBox = isBox && GameFieldCellData.GetColor(cellData) != 0;
        Vibrate(Vibration.Short, delay);
        UpdateCellBackground(index, delay, TYPE.HIDDEN_FIELD);
        UpdateCellBackground(index, delay, TYPE.HIDDEN_FIELD_MASK);
        UpdateCellBackground(index, delay, TYPE.FIELD);
        if (hasGlass) UpdateCellBackground(index, delay, GameFieldCellData.GetHardGlass(cellData) ? TYPE.HARD_GLASS : TYPE.GLASS);
        if (hasChip && GameFieldChipData.GetAmber(chipData) > 0) UpdateCellBackground(index, delay, TYPE.RESIN);
        if (GameFieldCellData.GetCarpet(cellData)) UpdateCellBackground(index, delay, TYPE.CARPET);
        // && binds before ||: a color box is left out here unless its cell also has glass, an exit
        // or a generator.
        if (hasGlass || isBox && !isColorBox || GameFieldCellData.GetExit(cellData) || GameFieldCellData.GetGenerator(cellData))
            UpdateCell(index, cellData, delay);
        if (isColorBox)
            ExecuteInUpdate(() => View?.UpdateColorBoxCell(index, GameFieldCellData.GetGrade(cellData), delay, hidden: false));
        if (hasChip) SetChipCoverStatus(index, false, delay);
        ShowVFX(index, VFX_TYPE.HIDDEN_FIELD, delay);
        PlaySound(AudioClipType.HiddenFieldDestruction, delay);
    }

    public void UpdateTowel(int index, int length, float delay)
    {
        Vibrate(Vibration.Short, delay);
        // The view is told the length even at 0, before the removal below is started.
        ExecuteInUpdate(() => View?.UpdateTowel(index, length, delay));
        // The length is what remains after the hit, so anything above 0 is only damage.
        if (length > 0)
        {
            PlaySound(AudioClipType.TowelDamage, delay);
            return;
        }
        PlaySound(AudioClipType.TowelDestruction, delay + TowelEndDelay);
        // The coroutine is created here in the call, not in a lambda. With a delay of 1 the sound
        // comes at 1.05 seconds, and the removal gets that time plus TowelRemoveDuration.
        ExecuteCoroutine(View?.RemoveTowel(index, delay + TowelEndDelay + GameFieldDurations.TowelRemoveDuration));
    }

    public void RemoveRune(int index, float delay)
    {
        PlaySound(AudioClipType.IdolDestruction, delay);
        ExecuteCoroutine(View?.RemoveRune(index, delay));
    }

    public void PlaceCarpet(int index, float delay)
    {
        PlaySound(AudioClipType.CarpetDistribution, delay);
        UpdateCellBackground(index, delay, TYPE.CARPET);
    }

    public void DestroyFence(int index, GameFieldGeometricUtil.Direction direction, float delay)
    {
        Vibrate(Vibration.Short, delay);
        PlaySound(AudioClipType.BoxDestruction, delay);
        ExecuteInUpdate(() => Screen?.DestroyFence(index, direction, delay));
        // Counted at once, while the fence disappears only after the delay.
        game.Counters.AdditionalGoalMoreBlockers();
    }

    /// <summary>Shows that a piece has lost a layer or a grade.</summary>
    public void ShowChipUpdateVFX(int index, uint oldData, uint newData, float delay)
    {
        // The old code supplies the type and the values to compare with; the new one supplies what
        // is left.
        var type = GameFieldChipData.GetType(oldData);
        int grade = GameFieldChipData.GetGrade(newData), chain = GameFieldChipData.GetChain(newData);
        int amber = GameFieldChipData.GetAmber(newData), ice = GameFieldChipData.GetIce(newData);
        int oldChain = GameFieldChipData.GetChain(oldData), oldAmber = GameFieldChipData.GetAmber(oldData), oldIce = GameFieldChipData.GetIce(oldData);
        // Each value is compared on its own, so a hit that lowers several shows several effects.
        // Ice going from 2 to 1 with the rest unchanged calls only ChipIceUpdate, with 1.
        if (grade < GameFieldChipData.GetGrade(oldData)) ShowChipGradeLostVFX(index, type, grade, GameFieldChipData.GetAdditionalData(newData), delay);
        if (chain < oldChain) ChipChainUpdate(index, chain, delay);
        if (amber < oldAmber) ChipAmberUpdate(index, amber, delay);
        if (ice < oldIce) ChipIceUpdate(index, ice, delay);
        // Looks at the old layers, so losing the last one still vibrates. A piece without layers
        // vibrates only if its kind IsFelt.
        if (oldChain > 0 || oldAmber > 0 || oldIce > 0 || PieceKinds.Of(type).IsFelt) Vibrate(Vibration.Short, delay);
    }

    void ShowChipGradeLostVFX(int index, ChipType type, int grade, uint additionalData, float delay)
    {
        // The grade is the one after the hit, and it selects both effect and sound.
        var (effect, sound) = PieceKinds.Of(type).HitAt(grade);
        // Replaces only the effect; the sound from HitAt stays.
        if (type == ChipType.CRAB_IN_SUB && additionalData == 0) effect = grade == 0 ? VFX_TYPE.MIBCrackNoPerl_1 : VFX_TYPE.MIBCrackNoPerl_2;
        ShowVFX(index, effect, delay);
        PlaySound(sound, delay);
    }

    /// <summary>The effect of a chain has its own sound.</summary>
    void ChipChainUpdate(int index, int counter, float delay)
    {
        ShowVFX(index, counter == 0 ? VFX_TYPE.CHIP_BLOCK_1 : VFX_TYPE.CHIP_BLOCK_2, delay);
        // Only the loss of the last chain counts as a removed blocker.
        if (counter == 0) game.Counters.AdditionalGoalMoreBlockers();
    }

    void ChipAmberUpdate(int index, int counter, float delay)
    {
        // The number in the effect is one above the layers left, up to 5: with 2 left it is
        // CHIP_BOX_3, with 4 or more CHIP_BOX_5.
        ShowVFX(index, counter switch
        {
            0 => VFX_TYPE.CHIP_BOX_1,
            1 => VFX_TYPE.CHIP_BOX_2,
            2 => VFX_TYPE.CHIP_BOX_3,
            3 => VFX_TYPE.CHIP_BOX_4,
            _ => VFX_TYPE.CHIP_BOX_5,
        }, delay);
        PlaySound(counter == 0 ? AudioClipType.AmberDestruction : AudioClipType.AmberDamage, delay);
        // Resin background and counter change only when no amber is left.
        if (counter > 0) return;
        UpdateCellBackground(index, delay, TYPE.RESIN);
        game.Counters.AdditionalGoalMoreBlockers();
    }

    void ChipIceUpdate(int index, int counter, float delay)
    {
        // There are just two looks, so 1 and 3 remaining layers show the same effect.
        ShowVFX(index, counter == 0 ? VFX_TYPE.CHIP_WEAK_BLOCK_1 : VFX_TYPE.CHIP_WEAK_BLOCK_2, delay);
        PlaySound(counter == 0 ? AudioClipType.IceDestruction : AudioClipType.IceDamage, delay);
        if (counter == 0) game.Counters.AdditionalGoalMoreBlockers();
    }
}
