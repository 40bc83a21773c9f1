using System.Collections;
using System.Numerics;
using match3.model;

namespace match3.view;

/// <summary>The effects that the board's own views ask for. Positions without a word are those of the board.</summary>
public interface IFieldEffects
{
    /// <summary>Frames the cells of a move that makes or joins specials.</summary>
    IEnumerator ShowSfFrame(List<int> indices, float delay);

    void HideSfFrame();

    /// <summary>Marks the chest that the next key opens.</summary>
    IEnumerator ShowChestHint(CellViewController targetCell, float delay);

    IEnumerator HideChestHint(float delay);

    /// <summary>A special that a MULTI makes of a piece and that soon goes off.</summary>
    IEnumerator ShowMultiPreSFVFX(Vector3 position, GameFieldChipData.TYPE type, uint orientation, float delay, float duration);

    /// <param name="position">A place in the world.</param>
    IEnumerator ShowMinibarCupVFX(Vector2 position, uint color, float delay, bool playDestroySound);
}
