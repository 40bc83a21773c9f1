using System.Collections;
using System.Numerics;
using match3.model;

namespace match3.view;

/// <summary>The effects that the board's views need. Positions are relative to the board unless stated otherwise.</summary>
public interface IFieldEffects
{
    /// <summary>Frames the cells of a move that creates or joins specials.</summary>
    IEnumerator ShowSfFrame(List<int> indices, float delay);

    void HideSfFrame();

    /// <summary>Marks the chest that the next key opens.</summary>
    IEnumerator ShowChestHint(CellViewController targetCell, float delay);

    IEnumerator HideChestHint(float delay);

    /// <summary>Shows a special that a MULTI has created from a piece, shortly before it is activated.</summary>
    IEnumerator ShowMultiPreSFVFX(Vector3 position, GameFieldChipData.TYPE type, uint orientation, float delay, float duration);

    /// <param name="position">In world coordinates.</param>
    IEnumerator ShowMinibarCupVFX(Vector2 position, uint color, float delay, bool playDestroySound);
}
