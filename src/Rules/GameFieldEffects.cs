using match3.model;
using match3.rules.autoplay;

namespace match3.rules;

/// <summary>Shows every effect on the screen, if there is one, and then writes it into the game record, if one is kept.</summary>
public sealed class GameFieldEffects(GameFieldLogicCore core) : IGameFieldEffects
{
    IGameFieldEffects? View => core.LogicController;
    AutoplayRecord? Record => core.Recorder;

    // Pieces
    public void AddChip(int index, uint data, float delay)
    {
        View?.AddChip(index, data, delay);
        Record?.Rec(nameof(AddChip), index, data, delay);
    }

    public void GenerateChip(int index, uint data)
    {
        View?.GenerateChip(index, data);
        Record?.Rec(nameof(GenerateChip), index, data);
    }

    public void DestroyChip(int index, float delay, uint data, bool animate, bool showColorVfx)
    {
        View?.DestroyChip(index, delay, data, animate, showColorVfx);
        Record?.Rec(nameof(DestroyChip), index, delay, data, animate, showColorVfx);
    }

    public void FallChip(GameFieldFall.Step step, bool isCoveredBeforeFall, bool isCoveredAfterFall)
    {
        View?.FallChip(step, isCoveredBeforeFall, isCoveredAfterFall);
        Record?.Rec(nameof(FallChip), step, isCoveredBeforeFall, isCoveredAfterFall);
    }

    public void FallStop(int index, bool bounce)
    {
        View?.FallStop(index, bounce);
        Record?.Rec(nameof(FallStop), index, bounce);
    }

    public void SwapChips(int index1, int index2)
    {
        View?.SwapChips(index1, index2);
        Record?.Rec(nameof(SwapChips), index1, index2);
    }

    public void SwapSpecChips(int index1, int index2, uint chip1, uint chip2)
    {
        View?.SwapSpecChips(index1, index2, chip1, chip2);
        Record?.Rec(nameof(SwapSpecChips), index1, index2, chip1, chip2);
    }

    public void ReshuffleChips(IReadOnlyList<(int from, int to, uint color)> moves, bool playSound)
    {
        View?.ReshuffleChips(moves, playSound);
        Record?.Rec(nameof(ReshuffleChips), moves, playSound);
    }

    public void UpdateChip(int index, uint data, float delay)
    {
        View?.UpdateChip(index, data, delay);
        Record?.Rec(nameof(UpdateChip), index, data, delay);
    }

    public void ShowChipUpdateVFX(int index, uint oldData, uint newData, float delay)
    {
        View?.ShowChipUpdateVFX(index, oldData, newData, delay);
        Record?.Rec(nameof(ShowChipUpdateVFX), index, oldData, newData, delay);
    }

    public void SetChipCoverStatus(int index, bool isCovered, float delay)
    {
        View?.SetChipCoverStatus(index, isCovered, delay);
        Record?.Rec(nameof(SetChipCoverStatus), index, isCovered, delay);
    }

    public void ImpulseChip(int target, int from, float delay)
    {
        View?.ImpulseChip(target, from, delay);
        Record?.Rec(nameof(ImpulseChip), target, from, delay);
    }

    public void ImpulseArea(IReadOnlyList<(int cell, float delay)> area, int from)
    {
        View?.ImpulseArea(area, from);
        Record?.Rec(nameof(ImpulseArea), area, from);
    }

    public void ShowFakeChip(int index, uint data, float delay, float duration)
    {
        View?.ShowFakeChip(index, data, delay, duration);
        Record?.Rec(nameof(ShowFakeChip), index, data, delay, duration);
    }

    public void FlipOyster(int index, uint data, bool covered)
    {
        View?.FlipOyster(index, data, covered);
        Record?.Rec(nameof(FlipOyster), index, data, covered);
    }

    public void MoveFloater(int from, int to, uint grade)
    {
        View?.MoveFloater(from, to, grade);
        Record?.Rec(nameof(MoveFloater), from, to, grade);
    }

    public void CollectFloater(int index)
    {
        View?.CollectFloater(index);
        Record?.Rec(nameof(CollectFloater), index);
    }

    // Cells and covers
    public void UpdateCell(int index, uint data, float delay)
    {
        View?.UpdateCell(index, data, delay);
        Record?.Rec(nameof(UpdateCell), index, data, delay);
    }

    public void UpdateGlass(int index, uint data, bool hasRune, float delay)
    {
        View?.UpdateGlass(index, data, hasRune, delay);
        Record?.Rec(nameof(UpdateGlass), index, data, hasRune, delay);
    }

    public void RemoveCloud(int index, uint data, float delay)
    {
        View?.RemoveCloud(index, data, delay);
        Record?.Rec(nameof(RemoveCloud), index, data, delay);
    }

    public void RemoveHiddenField(int index, uint cellData, uint chipData, float delay)
    {
        View?.RemoveHiddenField(index, cellData, chipData, delay);
        Record?.Rec(nameof(RemoveHiddenField), index, cellData, chipData, delay);
    }

    public void UpdateTowel(int index, int length, float delay)
    {
        View?.UpdateTowel(index, length, delay);
        Record?.Rec(nameof(UpdateTowel), index, length, delay);
    }

    public void UpdateMatView(int mIndex, int index, int width, int height, uint color, int count, float delay, float duration)
    {
        View?.UpdateMatView(mIndex, index, width, height, color, count, delay, duration);
        Record?.Rec(nameof(UpdateMatView), mIndex, index, width, height, color, count, delay, duration);
    }

    public void RemoveMatView(int mIndex, float delay)
    {
        View?.RemoveMatView(mIndex, delay);
        Record?.Rec(nameof(RemoveMatView), mIndex, delay);
    }

    public void RemoveRune(int index, float delay)
    {
        View?.RemoveRune(index, delay);
        Record?.Rec(nameof(RemoveRune), index, delay);
    }

    public void PlaceCarpet(int index, float delay)
    {
        View?.PlaceCarpet(index, delay);
        Record?.Rec(nameof(PlaceCarpet), index, delay);
    }

    public void DestroyFence(int index, GameFieldGeometricUtil.Direction direction, float delay)
    {
        View?.DestroyFence(index, direction, delay);
        Record?.Rec(nameof(DestroyFence), index, direction, delay);
    }

    // Obstacles
    public void UpdateBlock(int index, uint data, float delay)
    {
        View?.UpdateBlock(index, data, delay);
        Record?.Rec(nameof(UpdateBlock), index, data, delay);
    }

    public void UpdateColorBox(int index, uint data, float delay)
    {
        View?.UpdateColorBox(index, data, delay);
        Record?.Rec(nameof(UpdateColorBox), index, data, delay);
    }

    public void UpdateStatue(int index, uint data, float delay)
    {
        View?.UpdateStatue(index, data, delay);
        Record?.Rec(nameof(UpdateStatue), index, data, delay);
    }

    public void UpdateWater(int index, bool hasFloater, uint data, float delay)
    {
        View?.UpdateWater(index, hasFloater, data, delay);
        Record?.Rec(nameof(UpdateWater), index, hasFloater, data, delay);
    }

    public void UpdateFlowerbed(int index, uint data, float delay)
    {
        View?.UpdateFlowerbed(index, data, delay);
        Record?.Rec(nameof(UpdateFlowerbed), index, data, delay);
    }

    public void RemoveFlowerbed(int index, uint data, float delay)
    {
        View?.RemoveFlowerbed(index, data, delay);
        Record?.Rec(nameof(RemoveFlowerbed), index, data, delay);
    }

    public void AttackCamera(int index, float delay)
    {
        View?.AttackCamera(index, delay);
        Record?.Rec(nameof(AttackCamera), index, delay);
    }

    public void RemoveCamera(int index, uint data, float delay)
    {
        View?.RemoveCamera(index, data, delay);
        Record?.Rec(nameof(RemoveCamera), index, data, delay);
    }

    public void AttackMonkey(int index, float delay)
    {
        View?.AttackMonkey(index, delay);
        Record?.Rec(nameof(AttackMonkey), index, delay);
    }

    public void RemoveMonkey(int index, uint data, float delay)
    {
        View?.RemoveMonkey(index, data, delay);
        Record?.Rec(nameof(RemoveMonkey), index, data, delay);
    }

    public void UpdateCake(int index, uint grade, float delay)
    {
        View?.UpdateCake(index, grade, delay);
        Record?.Rec(nameof(UpdateCake), index, grade, delay);
    }

    public void UpdateMinibar(int index, int part, float delay, bool remove)
    {
        View?.UpdateMinibar(index, part, delay, remove);
        Record?.Rec(nameof(UpdateMinibar), index, part, delay, remove);
    }

    public void UpdatePendantBox(int index, uint grade, float delay)
    {
        View?.UpdatePendantBox(index, grade, delay);
        Record?.Rec(nameof(UpdatePendantBox), index, grade, delay);
    }

    public void ShowGemSpawnVFX(int index, int targetIndex, float delay, float duration, int pendantIndex)
    {
        View?.ShowGemSpawnVFX(index, targetIndex, delay, duration, pendantIndex);
        Record?.Rec(nameof(ShowGemSpawnVFX), index, targetIndex, delay, duration, pendantIndex);
    }

    public void UpdateFridge(int index, uint grade, float delay)
    {
        View?.UpdateFridge(index, grade, delay);
        Record?.Rec(nameof(UpdateFridge), index, grade, delay);
    }

    public void UpdateSafe(int index, uint grade, float delay)
    {
        View?.UpdateSafe(index, grade, delay);
        Record?.Rec(nameof(UpdateSafe), index, grade, delay);
    }

    public void HitFlowerpot(int index, uint grade, float delay, bool spawn, bool showHit)
    {
        View?.HitFlowerpot(index, grade, delay, spawn, showHit);
        Record?.Rec(nameof(HitFlowerpot), index, grade, delay, spawn, showHit);
    }

    public void DestroyFlowerpot(int index, uint data, float delay)
    {
        View?.DestroyFlowerpot(index, data, delay);
        Record?.Rec(nameof(DestroyFlowerpot), index, data, delay);
    }

    public void ShowFlowerSpawnVFX(int index, int targetIndex, float delay, float duration)
    {
        View?.ShowFlowerSpawnVFX(index, targetIndex, delay, duration);
        Record?.Rec(nameof(ShowFlowerSpawnVFX), index, targetIndex, delay, duration);
    }

    public void HintNextChestTarget(float delay, int nextChestTarget)
    {
        View?.HintNextChestTarget(delay, nextChestTarget);
        Record?.Rec(nameof(HintNextChestTarget), delay, nextChestTarget);
    }

    public void DestroyChest(int keyIndex, int chestIndex, uint data, float delay)
    {
        View?.DestroyChest(keyIndex, chestIndex, data, delay);
        Record?.Rec(nameof(DestroyChest), keyIndex, chestIndex, data, delay);
    }

    public void UpdateTyr(int index, IReadOnlyList<uint> colors, float delay)
    {
        View?.UpdateTyr(index, colors, delay);
        Record?.Rec(nameof(UpdateTyr), index, colors, delay);
    }

    public void ActivateTyr(int index)
    {
        View?.ActivateTyr(index);
        Record?.Rec(nameof(ActivateTyr), index);
    }

    public void RemoveTyr(int index, float delay)
    {
        View?.RemoveTyr(index, delay);
        Record?.Rec(nameof(RemoveTyr), index, delay);
    }

    public void UpdateUmbrella(int index, uint attackColor, bool shouldDestroy, float delay)
    {
        View?.UpdateUmbrella(index, attackColor, shouldDestroy, delay);
        Record?.Rec(nameof(UpdateUmbrella), index, attackColor, shouldDestroy, delay);
    }

    public void ShowUmbrellaDestroyAnimation(int index, int baseIndex, uint destroyColor)
    {
        View?.ShowUmbrellaDestroyAnimation(index, baseIndex, destroyColor);
        Record?.Rec(nameof(ShowUmbrellaDestroyAnimation), index, baseIndex, destroyColor);
    }

    public void ShowUmbrellaDropFlyEffect(int fromIndex, int toIndex, float flyDuration, uint color, bool playDropSound)
    {
        View?.ShowUmbrellaDropFlyEffect(fromIndex, toIndex, flyDuration, color, playDropSound);
        Record?.Rec(nameof(ShowUmbrellaDropFlyEffect), fromIndex, toIndex, flyDuration, color, playDropSound);
    }

    public void SetPopcornMachineTargetStatus(int index, bool isTarget)
    {
        View?.SetPopcornMachineTargetStatus(index, isTarget);
        Record?.Rec(nameof(SetPopcornMachineTargetStatus), index, isTarget);
    }

    public void UpdatePopcornMachineView(int bagIndex, int machineIndex, uint count, int grade, float delay)
    {
        View?.UpdatePopcornMachineView(bagIndex, machineIndex, count, grade, delay);
        Record?.Rec(nameof(UpdatePopcornMachineView), bagIndex, machineIndex, count, grade, delay);
    }

    public void RemovePopcornMachineView(int index)
    {
        View?.RemovePopcornMachineView(index);
        Record?.Rec(nameof(RemovePopcornMachineView), index);
    }

    public void ShowPopcornSeedFlyEffect(int fromIndex, int toIndex, float flyDuration)
    {
        View?.ShowPopcornSeedFlyEffect(fromIndex, toIndex, flyDuration);
        Record?.Rec(nameof(ShowPopcornSeedFlyEffect), fromIndex, toIndex, flyDuration);
    }

    // Specials
    public void ShowCreateSpecChipVFX(IReadOnlyList<int> from, int to, uint color, GameFieldChipData.TYPE specType)
    {
        View?.ShowCreateSpecChipVFX(from, to, color, specType);
        Record?.Rec(nameof(ShowCreateSpecChipVFX), from, to, color, specType);
    }

    public void ShowMtRewardVFX(int index, GameFieldChipData.TYPE type, float delay)
    {
        View?.ShowMtRewardVFX(index, type, delay);
        Record?.Rec(nameof(ShowMtRewardVFX), index, type, delay);
    }

    public void ShowBombDestroyVFX(int index, GameFieldChipData.SPEC_LOGIC specLogic, GameFieldChipData.TYPE specType, float delay)
    {
        View?.ShowBombDestroyVFX(index, specLogic, specType, delay);
        Record?.Rec(nameof(ShowBombDestroyVFX), index, specLogic, specType, delay);
    }

    public void ShowBombBombDestroyVFX(int index)
    {
        View?.ShowBombBombDestroyVFX(index);
        Record?.Rec(nameof(ShowBombBombDestroyVFX), index);
    }

    public void ShowCrossDestroyVFX(int index, bool big, bool notBooster)
    {
        View?.ShowCrossDestroyVFX(index, big, notBooster);
        Record?.Rec(nameof(ShowCrossDestroyVFX), index, big, notBooster);
    }

    public void ShowLinearDestroyVFX(int index, bool isRandom, uint orientation, float delay)
    {
        View?.ShowLinearDestroyVFX(index, isRandom, orientation, delay);
        Record?.Rec(nameof(ShowLinearDestroyVFX), index, isRandom, orientation, delay);
    }

    public void ShowFlyDestroyVFX(int index, GameFieldChipData.SPEC_LOGIC specLogic)
    {
        View?.ShowFlyDestroyVFX(index, specLogic);
        Record?.Rec(nameof(ShowFlyDestroyVFX), index, specLogic);
    }

    public void ShowGoldenMultiSwitchVFX(int index, float delay)
    {
        View?.ShowGoldenMultiSwitchVFX(index, delay);
        Record?.Rec(nameof(ShowGoldenMultiSwitchVFX), index, delay);
    }

    public void ShowMultiActivationDelayVFX(int index)
    {
        View?.ShowMultiActivationDelayVFX(index);
        Record?.Rec(nameof(ShowMultiActivationDelayVFX), index);
    }

    public void ShowMultiColorDestroyVFX(int index, float destroyDelay, uint specColor)
    {
        View?.ShowMultiColorDestroyVFX(index, destroyDelay, specColor);
        Record?.Rec(nameof(ShowMultiColorDestroyVFX), index, destroyDelay, specColor);
    }

    public void ShowMultiColorTargetActivateVFX(int index, int initialIndex, uint color, float delay, float destroyDelay)
    {
        View?.ShowMultiColorTargetActivateVFX(index, initialIndex, color, delay, destroyDelay);
        Record?.Rec(nameof(ShowMultiColorTargetActivateVFX), index, initialIndex, color, delay, destroyDelay);
    }

    public void ShowMultiMultiDestroyVFX(int index, float delay)
    {
        View?.ShowMultiMultiDestroyVFX(index, delay);
        Record?.Rec(nameof(ShowMultiMultiDestroyVFX), index, delay);
    }

    public void ShowMultiMultiFlowerpotHitVFX(int index, float delay)
    {
        View?.ShowMultiMultiFlowerpotHitVFX(index, delay);
        Record?.Rec(nameof(ShowMultiMultiFlowerpotHitVFX), index, delay);
    }

    public void ShowMultiSpecDestroyVFX(int index, bool bomb, bool doubleActivation, float destroyDelay)
    {
        View?.ShowMultiSpecDestroyVFX(index, bomb, doubleActivation, destroyDelay);
        Record?.Rec(nameof(ShowMultiSpecDestroyVFX), index, bomb, doubleActivation, destroyDelay);
    }

    public void ShowMultiSpecTargetActivateVFX(int index, int initialIndex, uint color, uint data, float targetDelay, float targetCreationDelay, float duration)
    {
        View?.ShowMultiSpecTargetActivateVFX(index, initialIndex, color, data, targetDelay, targetCreationDelay, duration);
        Record?.Rec(nameof(ShowMultiSpecTargetActivateVFX), index, initialIndex, color, data, targetDelay, targetCreationDelay, duration);
    }

    public void ShowMultiFlyDestroyVFX(int index, float destroyDelay)
    {
        View?.ShowMultiFlyDestroyVFX(index, destroyDelay);
        Record?.Rec(nameof(ShowMultiFlyDestroyVFX), index, destroyDelay);
    }

    public void ShowMultiFlyTargetActivateVFX(int index, int initialIndex, uint color, float targetDelay, float targetCreationDelay, float duration)
    {
        View?.ShowMultiFlyTargetActivateVFX(index, initialIndex, color, targetDelay, targetCreationDelay, duration);
        Record?.Rec(nameof(ShowMultiFlyTargetActivateVFX), index, initialIndex, color, targetDelay, targetCreationDelay, duration);
    }

    public void LaunchPropeller(float delay, int propId, GameFieldChipData.SPEC_LOGIC specLogic, uint orientation, float x, float y, float speedX, float speedY, float speedZ)
    {
        View?.LaunchPropeller(delay, propId, specLogic, orientation, x, y, speedX, speedY, speedZ);
        Record?.Rec(nameof(LaunchPropeller), delay, propId, specLogic, orientation, x, y, speedX, speedY, speedZ);
    }

    public void MovePropeller(int propId, float flyDuration, float x, float y, float targetX, float targetY, float speedX, float speedY, float z, float speedZ)
    {
        View?.MovePropeller(propId, flyDuration, x, y, targetX, targetY, speedX, speedY, z, speedZ);
        Record?.Rec(nameof(MovePropeller), propId, flyDuration, x, y, targetX, targetY, speedX, speedY, z, speedZ);
    }

    public void LandPropeller(int propId, GameFieldChipData.SPEC_LOGIC specLogic, float destroyDuration, int target, bool cancel)
    {
        View?.LandPropeller(propId, specLogic, destroyDuration, target, cancel);
        Record?.Rec(nameof(LandPropeller), propId, specLogic, destroyDuration, target, cancel);
    }

    // Turns, goals and boosters
    public void UserMove(bool swap)
    {
        View?.UserMove(swap);
        Record?.Rec(nameof(UserMove), swap);
    }

    public void UserMatch()
    {
        View?.UserMatch();
        Record?.Rec(nameof(UserMatch));
    }

    public void Automatch(int automatchCount)
    {
        View?.Automatch(automatchCount);
        Record?.Rec(nameof(Automatch), automatchCount);
    }

    public void UseBoosterCallback(int index, BoosterType booster, bool success)
    {
        View?.UseBoosterCallback(index, booster, success);
        Record?.Rec(nameof(UseBoosterCallback), index, booster, success);
    }

    public void UpdateFieldValue(float valuePercentLeft, bool runtimeActive, int adjustment, int preset)
    {
        View?.UpdateFieldValue(valuePercentLeft, runtimeActive, adjustment, preset);
        Record?.Rec(nameof(UpdateFieldValue), valuePercentLeft, runtimeActive, adjustment, preset);
    }

    public void ShowGoalVFX(int index, GoalData.GOAL_TYPE type, uint color, float delay, float additionalDuration, float startScale, float endScale)
    {
        View?.ShowGoalVFX(index, type, color, delay, additionalDuration, startScale, endScale);
        Record?.Rec(nameof(ShowGoalVFX), index, type, color, delay, additionalDuration, startScale, endScale);
    }

    public void ShowRuneGoalVFX(float posX, float posY, GameFieldRuneData.RUNE_TYPE runeType, float delay, float additionalDuration)
    {
        View?.ShowRuneGoalVFX(posX, posY, runeType, delay, additionalDuration);
        Record?.Rec(nameof(ShowRuneGoalVFX), posX, posY, runeType, delay, additionalDuration);
    }

    public void ShowCookieGoalEffect(int index, float delay, float duration)
    {
        View?.ShowCookieGoalEffect(index, delay, duration);
        Record?.Rec(nameof(ShowCookieGoalEffect), index, delay, duration);
    }

    public void Vibrate(Vibration type, float delay)
    {
        View?.Vibrate(type, delay);
        Record?.Rec(nameof(Vibrate), type, delay);
    }
}
