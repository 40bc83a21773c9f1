using BoosterType = model.content.boosters.TYPE;

namespace match3.model;

/// <summary>
/// What the rules show of a game. The names and the order of the arguments are also those of the commands in a
/// game record. Indexes are cells, data are packed codes, delays count in seconds from the step that asks.
/// Lists belong to the caller, who may change them after the call.
/// </summary>
public interface IGameFieldEffects
{
    // Pieces
    void AddChip(int index, uint data, float delay);
    void GenerateChip(int index, uint data);
    void DestroyChip(int index, float delay, uint data, bool animate, bool showColorVfx);
    void FallChip(GameFieldFall.Step step, bool isCoveredBeforeFall, bool isCoveredAfterFall);
    void FallStop(int index, bool bounce);
    void SwapChips(int index1, int index2);
    void SwapSpecChips(int index1, int index2, uint chip1, uint chip2);
    void ReshuffleChips(IReadOnlyList<(int from, int to, uint color)> moves, bool playSound);
    void UpdateChip(int index, uint data, float delay);
    void ShowChipUpdateVFX(int index, uint oldData, uint newData, float delay);
    void SetChipCoverStatus(int index, bool isCovered, float delay);
    void ImpulseChip(int target, int from, float delay);
    void ImpulseArea(IReadOnlyList<(int cell, float delay)> area, int from);
    void ShowFakeChip(int index, uint data, float delay, float duration);
    void FlipOyster(int index, uint data, bool covered);
    void MoveFloater(int from, int to, uint grade);
    void CollectFloater(int index);

    // Cells and covers
    void UpdateCell(int index, uint data, float delay);
    void UpdateGlass(int index, uint data, bool hasRune, float delay);
    void RemoveCloud(int index, uint data, float delay);
    void RemoveHiddenField(int index, uint cellData, uint chipData, float delay);
    void UpdateTowel(int index, int length, float delay);
    void UpdateMatView(int mIndex, int index, int width, int height, uint color, int count, float delay, float duration);
    void RemoveMatView(int mIndex, float delay);
    void RemoveRune(int index, float delay);
    void PlaceCarpet(int index, float delay);
    void DestroyFence(int index, GameFieldGeometricUtil.Direction direction, float delay);

    // Obstacles
    void UpdateBlock(int index, uint data, float delay);
    void UpdateColorBox(int index, uint data, float delay);
    void UpdateStatue(int index, uint data, float delay);
    void UpdateWater(int index, bool hasFloater, uint data, float delay);
    void UpdateFlowerbed(int index, uint data, float delay);
    void RemoveFlowerbed(int index, uint data, float delay);
    void AttackCamera(int index, float delay);
    void RemoveCamera(int index, uint data, float delay);
    void AttackMonkey(int index, float delay);
    void RemoveMonkey(int index, uint data, float delay);
    void UpdateCake(int index, uint grade, float delay);
    void UpdateMinibar(int index, int part, float delay, bool remove);
    void UpdatePendantBox(int index, uint grade, float delay);
    void ShowGemSpawnVFX(int index, int targetIndex, float delay, float duration, int pendantIndex);
    void UpdateFridge(int index, uint grade, float delay);
    void UpdateSafe(int index, uint grade, float delay);
    void HitFlowerpot(int index, uint grade, float delay, bool spawn, bool showHit);
    void DestroyFlowerpot(int index, uint data, float delay);
    void ShowFlowerSpawnVFX(int index, int targetIndex, float delay, float duration);
    void HintNextChestTarget(float delay, int nextChestTarget);
    void DestroyChest(int keyIndex, int chestIndex, uint data, float delay);
    void UpdateTyr(int index, IReadOnlyList<uint> colors, float delay);
    void ActivateTyr(int index);
    void RemoveTyr(int index, float delay);
    void UpdateUmbrella(int index, uint attackColor, bool shouldDestroy, float delay);
    void ShowUmbrellaDestroyAnimation(int index, int baseIndex, uint destroyColor);
    void ShowUmbrellaDropFlyEffect(int fromIndex, int toIndex, float flyDuration, uint color, bool playDropSound);
    void SetPopcornMachineTargetStatus(int index, bool isTarget);
    void UpdatePopcornMachineView(int bagIndex, int machineIndex, uint count, int grade, float delay);
    void RemovePopcornMachineView(int index);
    void ShowPopcornSeedFlyEffect(int fromIndex, int toIndex, float flyDuration);

    // Specials
    void ShowCreateSpecChipVFX(IReadOnlyList<int> from, int to, uint color, GameFieldChipData.TYPE specType);
    void ShowMtRewardVFX(int index, GameFieldChipData.TYPE type, float delay);
    void ShowBombDestroyVFX(int index, GameFieldChipData.SPEC_LOGIC specLogic, GameFieldChipData.TYPE specType, float delay);
    void ShowBombBombDestroyVFX(int index);
    void ShowCrossDestroyVFX(int index, bool big, bool notBooster);
    void ShowLinearDestroyVFX(int index, bool isRandom, uint orientation, float delay);
    void ShowFlyDestroyVFX(int index, GameFieldChipData.SPEC_LOGIC specLogic);
    void ShowGoldenMultiSwitchVFX(int index, float delay);
    void ShowMultiActivationDelayVFX(int index);
    void ShowMultiColorDestroyVFX(int index, float destroyDelay, uint specColor);
    void ShowMultiColorTargetActivateVFX(int index, int initialIndex, uint color, float delay, float destroyDelay);
    void ShowMultiMultiDestroyVFX(int index, float delay);
    void ShowMultiMultiFlowerpotHitVFX(int index, float delay);
    void ShowMultiSpecDestroyVFX(int index, bool bomb, bool doubleActivation, float destroyDelay);
    void ShowMultiSpecTargetActivateVFX(int index, int initialIndex, uint color, uint data, float targetDelay, float targetCreationDelay, float duration);
    void ShowMultiFlyDestroyVFX(int index, float destroyDelay);
    void ShowMultiFlyTargetActivateVFX(int index, int initialIndex, uint color, float targetDelay, float targetCreationDelay, float duration);
    void LaunchPropeller(float delay, int propId, GameFieldChipData.SPEC_LOGIC specLogic, uint orientation, float x, float y, float speedX, float speedY, float speedZ);
    void MovePropeller(int propId, float flyDuration, float x, float y, float targetX, float targetY, float speedX, float speedY, float z, float speedZ);
    void LandPropeller(int propId, GameFieldChipData.SPEC_LOGIC specLogic, float destroyDuration, int target, bool cancel);

    // Turns, goals and boosters
    void UserMove(bool swap);
    void UserMatch();
    void Automatch(int automatchCount);
    void UseBoosterCallback(int index, BoosterType booster, bool success);
    void UpdateFieldValue(float valuePercentLeft, bool runtimeActive, int adjustment, int preset);
    void ShowGoalVFX(int index, GoalData.GOAL_TYPE type, uint color, float delay, float additionalDuration, float startScale, float endScale);
    void ShowRuneGoalVFX(float posX, float posY, GameFieldRuneData.RUNE_TYPE runeType, float delay, float additionalDuration);
    void ShowCookieGoalEffect(int index, float delay, float duration);
    void Vibrate(Vibration type, float delay);
}
