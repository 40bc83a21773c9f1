/*
 * Passes changes from the rules to the obstacle views, which are kept by kind and looked up by
 * cell index. A call for a cell without such a view does nothing. Updates and tap animations leave
 * the view in its collection, while the Remove routines take it out first and destroy its node
 * later. Those routines are lazy: until the caller runs them, the obstacle stays where it is.
 */
using System.Collections;
using engine.scene;
using engine.tasks;

namespace match3.view;

/// <summary>Shows changes of cells and obstacles. An obstacle of 2 x 2 cells is identified by its first one.</summary>
partial class GameFieldViewController
{
    /// <summary>
    /// Strength and seconds of the bounce, the same for all cells.
    /// </summary>
    const float BounceForce = 0.2f, BounceDuration = 0.2f;

    // Seconds that an obstacle remains visible after its end.
    const float FridgeEnd = 1.56f, PendantBoxEnd = 0.6f, TyrEnd = 3, MatEnd = 1, MinibarEnd = 0.9333333f;

    public void UpdateCell(int index, uint data, float delay) => _cells[index]?.Update(data, delay);
    public void HideCell(int index, float delay) => _cells[index]?.Hide(delay);
    public void ShowCell(int index, float delay) => _cells[index]?.Show(delay);
    public void ShowCellTapAnimation(int index) => _cells[index]?.ShowTapAnimation();
    public void ShowCellShakeAnimation(int index, float delay) => _cells[index]?.ShowShakeAnimation(delay);
    public void StopCellShakeAnimation(int index, float delay) => _cells[index]?.StopShakeAnimation(delay);
    public void ShowCellBounceAnimation(int index, float delay) => _cells[index]?.ShowBounceAnimation(delay, BounceForce, BounceDuration);

    /// <summary>Marks the chest that the next key opens, or none for -1.</summary>
    public void HintChestTarget(float delay, int index)
    {
        if (_effects == null) return;
        // The old mark is hidden in every case, so an index of -1 only removes it. The lookup in
        // the next step has to give null for -1.
        _mainThread?.ExecuteCoroutine(_effects.HideChestHint(delay));
        if (_cells[index] is { } cell) _mainThread?.ExecuteCoroutine(_effects.ShowChestHint(cell, delay));
    }

    public void UpdateCake(int index, uint hp, float delay) => _cakes[index]?.Update((int)hp, delay);
    /// <summary>
    /// Takes away a single part. The minibar itself stays until RemoveMinibar runs.
    /// </summary>
    public void UpdateMinibar(int index, int part, float delay, bool playDestroySound) => _minibars[index]?.RemovePart(part, delay, playDestroySound);
    public void UpdateColorBoxCell(int index, uint grade, float delay, bool hidden) => _colorBoxes[index]?.SetGrade((int)grade, delay, hidden);
    /// <summary>
    /// Plays the same animation as a tap, but after a delay. ShowColorBoxTapAnimation passes 0.
    /// </summary>
    public void ShowColorBoxShakeAnimation(int index, float delay) => _colorBoxes[index]?.ShowTapAnimation(delay);
    public void UpdatePendantBox(int index, uint grade, float delay) => _pendantBoxes[index]?.SetGrade((int)grade, delay);
    public void UpdateTowel(int index, int length, float delay) => _towels[index]?.Update(length, delay);
    public void UpdateFridge(int index, uint grade, float delay) => _fridges[index]?.SetGrade((int)grade, delay);
    public void UpdateFloater(int index, uint grade, bool haveDuck, float delay) => _floaters[index]?.SetGrade((int)grade, haveDuck, delay);
    /// <summary>
    /// Hiding keeps the view in its collection, so that ShowFloater can bring it back. After
    /// RemoveFloater has started, ShowFloater finds nothing.
    /// </summary>
    public void HideFloater(int index, float delay) => _floaters[index]?.Hide(delay);
    public void ShowFloater(int index, uint grade, float delay) => _floaters[index]?.Show((int)grade, delay);
    public void UpdateTyr(int index, IReadOnlyList<uint> colors, float delay) => _tyrs[index]?.SetColors(colors, delay);
    public void ActivateTyr(int index) => _tyrs[index]?.Activate();
    public void UpdateUmbrella(int index, uint attackColor, float delay) => _umbrellas[index]?.SetColors(attackColor, delay);
    /// <summary>
    /// Only plays the animation. It has to come before RemoveUmbrella starts to run, because the
    /// view can't be found by its index afterwards.
    /// </summary>
    public void ShowUmbrellaDestroyAnimation(int index, uint destroyColor) => _umbrellas[index]?.ShowDestroyAnimation(destroyColor);
    public void UpdateMat(int index, int counter, float delay) => _mats[index]?.UpdateCounter(counter, delay);
    public void UpdateSafe(int index, uint grade, float delay) => _safes[index]?.SetGrade((int)grade, delay);
    public void UpdatePopcornMachine(int index, uint bagsCount, int grade, float delay) => _popcornMachines[index]?.UpdateView((int)bagsCount, grade, delay);
    public void SetPopcornMachineTargetStatus(int index, bool isTarget) => _popcornMachines[index]?.SetTargetStatus(isTarget);

    /// <summary>
    /// Tap animations change neither the collections nor the grades passed to the views, and are
    /// ignored once the obstacle has been taken out.
    /// </summary>
    public void ShowCakeTapAnimation(int index) => _cakes[index]?.ShowTapAnimation();
    public void ShowMinibarTapAnimation(int index) => _minibars[index]?.ShowTapAnimation();
    public void ShowPendantTapAnimation(int index) => _pendantBoxes[index]?.ShowTapAnimation();
    public void ShowFridgeTapAnimation(int index) => _fridges[index]?.ShowTapAnimation();
    public void ShowTyrTapAnimation(int index) => _tyrs[index]?.ShowTapAnimation();
    public void ShowSafeTapAnimation(int index) => _safes[index]?.ShowTapAnimation();
    public void ShowUmbrellaTapAnimation(int index) => _umbrellas[index]?.ShowTapAnimation();
    public void ShowMatTapAnimation(int index) => _mats[index]?.ShowTapAnimation();
    public void ShowFloaterTapAnimation(int index) => _floaters[index]?.ShowTapAnimation();
    public void ShowTowelTapAnimation(int index) => _towels[index]?.ShowTapAnimation();
    public void ShowColorBoxTapAnimation(int index) => _colorBoxes[index]?.ShowTapAnimation(0);

    // These routines are started by the caller.
    public IEnumerator RemoveRune(int index, float delay) => Remove(_runes, index, delay);
    /// <summary>
    /// Without an end animation the obstacle stays visible for the delay and its node is then
    /// destroyed.
    /// </summary>
    public IEnumerator RemoveCake(int index, float delay) => Remove(_cakes, index, delay);
    public IEnumerator RemoveColorBox(int index, float delay) => Remove(_colorBoxes, index, delay);
    public IEnumerator RemoveTowel(int index, float delay) => Remove(_towels, index, delay);
    public IEnumerator RemoveFloater(int index, float delay) => Remove(_floaters, index, delay);
    public IEnumerator RemoveUmbrella(int index, float delay) => Remove(_umbrellas, index, delay);

    /// <summary>Lets the machine disappear at once, while the popcorn flies out of it, and destroys it after the delay.</summary>
    public IEnumerator RemovePopcornMachine(int index, float delay) =>
        Remove(_popcornMachines, index, 0, delay, static machine => machine.PlayDestroyAnimation());

    /// <summary>
    /// The end is shown as grade 0 with no delay of its own, because Remove has already waited.
    /// With a delay of 0.3 the end starts at 0.3 s and the node is destroyed at 1.86 s.
    /// </summary>
    public IEnumerator RemoveFridge(int index, float delay) => Remove(_fridges, index, delay, FridgeEnd, static fridge => fridge.SetGrade(0, 0));
    public IEnumerator RemovePendantBox(int index, float delay) => Remove(_pendantBoxes, index, delay, PendantBoxEnd, static box => box.SetGrade(0, 0));
    /// <summary>
    /// The length of the end is asked for when this method is called, not when the routine runs,
    /// because the safe is still in its collection then. Without a safe it is 0, and the routine
    /// ends at its first step.
    /// </summary>
    public IEnumerator RemoveSafe(int index, float delay) => Remove(_safes, index, delay, _safes[index]?.GetDestroyDelay() ?? 0, static safe => safe.SetGrade(0, 0));
    /// <summary>
    /// PlayDestroyAnimation starts after the delay, and the node remains for TyrEnd seconds more,
    /// so a longer animation needs a larger constant.
    /// </summary>
    public IEnumerator RemoveTyr(int index, float delay) => Remove(_tyrs, index, delay, TyrEnd, static tyr => tyr.PlayDestroyAnimation());
    public IEnumerator RemoveMat(int index, float delay) => Remove(_mats, index, delay, MatEnd, static mat => mat.PlayDestroyAnimation());
    public IEnumerator RemoveMinibar(int index, float delay) => Remove(_minibars, index, delay, MinibarEnd, static bar => bar.Remove());

    /// <summary>Removes the obstacle from its cell at once, plays its end after the delay, and then destroys it.</summary>
    static IEnumerator Remove<T>(FieldViews<T> views, int index, float delay, float end = 0, Action<T>? showEnd = null) where T : Component
    {
        // Taking the view out first frees the cell for another obstacle during the animation. A
        // second removal of the same index finds nothing and ends here.
        if (views.Take(index) is not { } view) yield break;
        yield return new Pause(delay);
        // The view may have been destroyed during the pause, so its existence is checked after
        // each one. Without showEnd, the value of end has no effect.
        if (view.Exists && showEnd != null)
        {
            showEnd(view);
            yield return new Pause(end);
        }
        if (view.Exists) view.Node.Destroy();
    }
}
