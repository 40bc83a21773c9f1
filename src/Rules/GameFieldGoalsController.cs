using match3.model;
using static match3.model.GoalData;

namespace match3.rules;

/// <summary>Counts what the level asks for.</summary>
public sealed class GameFieldGoalsController(List<GoalData> goals)
{
    readonly List<GoalData> _goals = goals;

    /// <summary>Counts towards the first goal of the type and colour; answers whether a goal took it.</summary>
    /// <param name="delay">Seconds until the collection shows on the panel.</param>
    public bool Collect(GameFieldLogicCore logicCore, GOAL_TYPE type, int count, float delay, uint color) => throw new NotImplementedException();
    public bool CheckAllGoalsCompleted() => throw new NotImplementedException();
    public void SetMTGoal(GoalData goal) => throw new NotImplementedException();
    public void ForceCollectBonus(int index, GameFieldLogicCore logicCore, int count, float delay) => throw new NotImplementedException();
    public void CollectRune(GameFieldLogicCore logicCore, (float x, float y) position, GameFieldRuneData.RUNE_TYPE type, float delay) => throw new NotImplementedException();
    public void CollectFlowerBed(GameFieldLogicCore logicCore, int count, float delay) => throw new NotImplementedException();
    public void CollectCloud(GameFieldLogicCore logicCore, float delay) => throw new NotImplementedException();
    public void CollectHiddenField(GameFieldLogicCore logicCore, float delay) => throw new NotImplementedException();
    public void CollectCarpet(GameFieldLogicCore logicCore, float delay) => throw new NotImplementedException();
    public void CollectCamera(GameFieldLogicCore logicCore, int index, float delay, uint cameraColor) => throw new NotImplementedException();
    public void CollectMonkey(GameFieldLogicCore logicCore, int index, float delay) => throw new NotImplementedException();
    public void CollectCake(GameFieldLogicCore logicCore, float delay) => throw new NotImplementedException();
    public void CollectMinibar(GameFieldLogicCore logicCore, float delay) => throw new NotImplementedException();
    public void CollectPendantBox(GameFieldLogicCore logicCore, float delay) => throw new NotImplementedException();
    public void CollectChest(GameFieldLogicCore logicCore, float delay) => throw new NotImplementedException();
    public void CollectTowel(GameFieldLogicCore logicCore, int index, float delay) => throw new NotImplementedException();
    public void CollectFridgeBottle(GameFieldLogicCore logicCore, float delay) => throw new NotImplementedException();
    public void CollectTyr(GameFieldLogicCore logicCore, float delay) => throw new NotImplementedException();
    public void CollectUmbrella(GameFieldLogicCore logicCore, float delay) => throw new NotImplementedException();
    public void CollectSafeCoin(GameFieldLogicCore logicCore, float delay, int count) => throw new NotImplementedException();
    public void CollectMat(GameFieldLogicCore logicCore, float delay) => throw new NotImplementedException();
    public void CollectPopcorn(GameFieldLogicCore logicCore, float delay) => throw new NotImplementedException();

    /// <summary>Counts a box, statue or glass just before the hit that ends it.</summary>
    public void CollectCell(GameFieldLogicCore logicCore, GameFieldCellData? cell, float delay) => throw new NotImplementedException();

    /// <summary>Counts a destroyed piece; its icon flies from <paramref name="specIndex"/> unless that is -1.</summary>
    public bool CollectChip(GameFieldLogicCore logicCore, GameFieldChipData chip, int index, float delay, int specIndex) => throw new NotImplementedException();

    /// <summary>Colour 0, on either side, stands for any.</summary>
    public bool HasGoal(GOAL_TYPE type, uint color) => throw new NotImplementedException();
    public int GoalLeft(GOAL_TYPE type, uint color) => throw new NotImplementedException();
    public int GoalReachedById(int goalId) => throw new NotImplementedException();
    public List<(GOAL_TYPE type, uint color, int left)> AllGoalsLeft() => throw new NotImplementedException();
    public (int goal1, int goal2, int goal3, int goal4) GoalsLeftStatistics() => throw new NotImplementedException();
    public bool CheckGoalByIndex(GameFieldLogicCore logicCore, int index, int goalId) => throw new NotImplementedException();

    public static GOAL_TYPE? GetChipGoalType(GameFieldChipData.TYPE type) => throw new NotImplementedException();
    public static GameFieldChipData.TYPE? GetChipTypeByGoal(GOAL_TYPE type) => throw new NotImplementedException();
    public static GOAL_TYPE? GetCellGoalType(GameFieldCellData cell) => throw new NotImplementedException();
    public static LevelData.Mechanics? GetMechanicTypeByGoal(GOAL_TYPE type) => throw new NotImplementedException();
}
