using System.Collections;
using System.Numerics;
using core;
using match3.model;
using match3.rules;

namespace match3.view;

/// <summary>
/// The views of a board's pieces, cells and obstacles, used by the level's controller. Main thread only. Obstacles of several cells are identified by
/// the index of the first one. Delays are in seconds of game time from the call. Calls for cells without a matching view are ignored.
/// </summary>
public interface IGameFieldView
{
    /// <inheritdoc cref="GameFieldViewController.SetTimeController"/>
    void SetTimeController(IGameFieldTimeController? time);

    /// <inheritdoc cref="GameFieldViewController.SetMainThread"/>
    void SetMainThread(MainThreadQueue? mainThread);

    /// <inheritdoc cref="GameFieldViewController.Build"/>
    void Build(NewBoard board);

    /// <inheritdoc cref="GameFieldViewController.SetGold"/>
    void SetGold(bool isGold);

    /// <inheritdoc cref="GameFieldViewController.CurrentHint"/>
    PossibleMoveData? CurrentHint { get; }

    /// <summary>Shows the moves in turn while the player hesitates.</summary>
    void ShowHints(IReadOnlyList<PossibleMoveData> hints);

    void CancelHints();

    // Pieces
    void AddChip(int index, uint data, float delay, bool startup);
    void GenerateChip(int index, uint data);
    void DestroyChip(int index, float delay, bool needAnimation);
    void HideChip(int index, float delay);
    void ShowChip(int index, float delay, bool fromGenerator);
    void UpdateChip(int index, uint data, float delay);
    void SetChipCoverStatus(int index, bool isCovered);
    void FlipOyster(int index, uint data, bool covered);

    /// <param name="time">Time of the rules at which they decided on the step: <c>GameFieldLogicCore.Time</c> during their call.</param>
    void FallChip(in GameFieldFall.Step step, double time);

    void FallStop(int index, bool bounce);
    void SwapChips(int index1, int index2, float duration);
    void ShowFailSwap(int index, GameFieldGeometricUtil.Direction orientation);
    void ReshuffleChips(IReadOnlyList<(int from, int to, uint color)> moves);
    void ImpulseChip(int index, Vector2 impulse, float delay);
    void ImpulseArea(IReadOnlyList<(int index, Vector2 impulse, float delay)> area);

    /// <summary>Temporarily replaces a piece by a special.</summary>
    void ShowFakeChip(int index, uint data, float delay, float duration);

    void ShowChipShakeAnimation(int index, float delay, float force, float duration, int vibrato);
    void ShowChipDestroyAnimation(int index, float delay);
    void ShowMKDestroyAnimation(int index, float delay);
    void SetMKHint(int index, bool isHintOn);
    void ShowChipTapAnimation(int index);
    void ShowChipHighlight(int index);
    void HideChipHighlight(int index);
    void ShowSFCombineVFX(int index, float delay);

    // Cells
    void UpdateCell(int index, uint data, float delay);
    void HideCell(int index, float delay);
    void ShowCell(int index, float delay);
    void ShowCellTapAnimation(int index);
    void ShowCellShakeAnimation(int index, float delay);
    void StopCellShakeAnimation(int index, float delay);
    void ShowCellBounceAnimation(int index, float delay);
    void HintChestTarget(float delay, int index);

    // Obstacles
    void UpdateCake(int index, uint hp, float delay);
    void UpdateMinibar(int index, int part, float delay, bool playDestroySound);
    void UpdateColorBoxCell(int index, uint grade, float delay, bool hidden);
    void ShowColorBoxShakeAnimation(int index, float delay);
    void UpdatePendantBox(int index, uint grade, float delay);
    void UpdateTowel(int index, int length, float delay);
    void UpdateFridge(int index, uint grade, float delay);
    void UpdateFloater(int index, uint grade, bool haveDuck, float delay);
    void HideFloater(int index, float delay);
    void ShowFloater(int index, uint grade, float delay);
    void UpdateTyr(int index, IReadOnlyList<uint> colors, float delay);
    void ActivateTyr(int index);
    void UpdateUmbrella(int index, uint attackColor, float delay);
    void ShowUmbrellaDestroyAnimation(int index, uint destroyColor);
    void UpdateMat(int index, int counter, float delay);
    void UpdateSafe(int index, uint grade, float delay);
    void UpdatePopcornMachine(int index, uint bagsCount, int grade, float delay);
    void SetPopcornMachineTargetStatus(int index, bool isTarget);

    void ShowCakeTapAnimation(int index);
    void ShowMinibarTapAnimation(int index);
    void ShowColorBoxTapAnimation(int index);
    void ShowPendantTapAnimation(int index);
    void ShowTowelTapAnimation(int index);
    void ShowFridgeTapAnimation(int index);
    void ShowTyrTapAnimation(int index);
    void ShowSafeTapAnimation(int index);
    void ShowUmbrellaTapAnimation(int index);
    void ShowMatTapAnimation(int index);
    void ShowFloaterTapAnimation(int index);

    // Routines that remove a destroyed obstacle after the delay.
    IEnumerator RemoveRune(int index, float delay);
    IEnumerator RemoveCake(int index, float delay);
    IEnumerator RemoveMinibar(int index, float delay);
    IEnumerator RemoveColorBox(int index, float delay);
    IEnumerator RemovePendantBox(int index, float delay);
    IEnumerator RemoveTowel(int index, float delay);
    IEnumerator RemoveFridge(int index, float delay);
    IEnumerator RemoveFloater(int index, float delay);
    IEnumerator RemoveTyr(int index, float delay);
    IEnumerator RemoveUmbrella(int index, float delay);
    IEnumerator RemoveMat(int index, float delay);
    IEnumerator RemoveSafe(int index, float delay);
    IEnumerator RemovePopcornMachine(int index, float delay);

    void ShowShakeFieldAnimation(bool isBigShake);
}
