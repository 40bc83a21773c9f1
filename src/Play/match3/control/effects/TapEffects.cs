/*
 * Answers touches by highlighting a piece or by animating what lies in the touched cell.
 * TapAnimation picks one layer, trying towel, mat and then the cell itself; TapCell chooses the
 * animation for the obstacle and hands cells without one of their own to TapChip. The highlighted
 * index is the only state, shared by ShowChipHighlight, HideChipHighlight and Stop.
 */
using match3.model;
using match3.view;
using model.config;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.control.effects;

/// <summary>Reactions of the board to the player's finger. Main thread only.</summary>
public sealed class TapEffects(GameFieldLogicController game) : BoardEffects(game)
{
    /// <summary>
    /// -1 means that nothing is highlighted; 0 is a valid cell.
    /// </summary>
    int _chipHighlightIndex = -1;

    public void ShowChipHighlight(int index)
    {
        // Only the latest index is remembered, so hide the old highlight before showing another.
        _chipHighlightIndex = index;
        View?.ShowChipHighlight(index);
    }

    public void HideChipHighlight()
    {
        // Repeated calls do nothing, and neither does a call after Stop, which forgets the index
        // without touching the view.
        if (_chipHighlightIndex >= 0) View?.HideChipHighlight(_chipHighlightIndex);
        _chipHighlightIndex = -1;
    }

    /// <summary>Moves the contents of the cell when touched.</summary>
    public void TapAnimation(int index)
    {
        if (DebugMode || game.Status != GameStatus.PLAY || View is not { } view) return;
        // A negative result means that there is no towel here. A towel hides the mat and the cell
        // from the touch, and a mat hides the cell; cells in a cloud or hidden field do not react.
        if (Core.GetTowel(index) is >= 0 and var towel)
        {
            view.ShowTowelTapAnimation(Core.Towels[towel].top);
            PlaySound(AudioClipType.TowelTap, 0);
        }
        else if (Core.GetMat(index) is >= 0 and var mat)
        {
            view.ShowMatTapAnimation(Core.Mats[mat].mIndex);
            PlaySound(AudioClipType.MatTap, 0);
        }
        else if (!Core.IsCellNullOrInvisibleBlocker(index) && Core.Cells[index] is { inCloud: false, inHiddenField: false } cell)
            TapCell(view, index, cell);
    }

    /// <summary>Forgets the touched piece at the end of an attempt.</summary>
    public void Stop() => _chipHighlightIndex = -1;

    /// <summary>
    /// Picks an animation together with the cell to run it on. Obstacles with a baseIndex are
    /// animated there, whichever of their cells was touched. The coloured BOX must stay above the
    /// plain one, which would otherwise catch it.
    /// </summary>
    void TapCell(IGameFieldView view, int index, GameFieldCellData cell)
    {
        // No default: the compiler names the obstacle that is missing here.
#pragma warning disable CS8524
        var (show, target) = cell.type switch
        {
            CellType.BOX when cell.color != 0 => (view.ShowColorBoxTapAnimation, index),
            CellType.CAKE => (view.ShowCakeTapAnimation, cell.baseIndex),
            CellType.MINIBAR => (view.ShowMinibarTapAnimation, cell.baseIndex),
            CellType.PENDANT_BOX => (view.ShowPendantTapAnimation, cell.baseIndex),
            CellType.FRIDGE => (view.ShowFridgeTapAnimation, cell.baseIndex),
            CellType.TYR => (view.ShowTyrTapAnimation, cell.baseIndex),
            CellType.SAFE => (view.ShowSafeTapAnimation, cell.baseIndex),
            CellType.UMBRELLA => (view.ShowUmbrellaTapAnimation, cell.baseIndex),
            CellType.POPCORN_MACHINE => (static _ => { }, index),
            CellType.REGULAR or CellType.BOX or CellType.WATER or CellType.STATUE or CellType.FLOWER_BED or CellType.CAMERA or CellType.MONKEY
                or CellType.FLOWER_POT or CellType.CHEST => ((Action<int>)(tapped => TapChip(view, tapped)), index),
        };
#pragma warning restore CS8524
        show(target);
        // The view of a cell plays the sound for obstacles of one cell.
        if (ObstacleKinds.Of(cell) is var kind && (kind.IsLarge || kind == ObstacleKinds.ColorBox)) PlaySound(kind.Tap, 0);
    }

    void TapChip(IGameFieldView view, int index)
    {
        var chip = Core.Chips[index];
        // An empty cell and a floater both move the cell; the floater then moves as well.
        if (chip is null or { type: ChipType.FLOATER })
        {
            view.ShowCellTapAnimation(index);
            if (chip != null) view.ShowFloaterTapAnimation(index);
            return;
        }
        // Amber holds the piece still: only the sound plays, and ice below it is not considered.
        if (chip.amber > 0)
        {
            PlaySound(AudioClipType.amber_tap, 0);
            return;
        }
        // Ice of 1 or 2 gives the matching effect. Ice of 3, or protection without ice, gives
        // NONE, yet the piece still plays its tap animation below.
        var effect = chip switch
        {
            { HasProtects: true, ice: 1 } => VFX_TYPE.CHIP_WEAK_BLOCK_TAP_1,
            { HasProtects: true, ice: 2 } => VFX_TYPE.CHIP_WEAK_BLOCK_TAP_2,
            { HasProtects: false, type: ChipType.CRAB_IN_SUB } => VFX_TYPE.BUBBLES,
            _ => VFX_TYPE.NONE,
        };
        if (effect != VFX_TYPE.NONE) ShowPlainVFX(GetPosition(index) with { Z = 0 }, effect, 0);
        view.ShowChipTapAnimation(index);
    }
}
