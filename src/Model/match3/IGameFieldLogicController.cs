namespace match3.model;

/// <summary>The screen of a running level, as seen by the rules. They call it from the thread that runs the board.</summary>
public interface IGameFieldLogicController
{
    /// <summary>Shows what happens. Each call only queues it.</summary>
    IGameFieldEffects Effects { get; }

    IMainThreadQueue MainThread { get; }

    GameStatus Status { get; }

    /// <summary>Whether MULTIs of this attempt clear two colours.</summary>
    bool GoldenMultiActive { get; }

    /// <summary>Whether the last move is rewarded with pieces of its colour.</summary>
    bool MultiPreLoseActive { get; }

    /// <summary>Whether start boosters are still waiting, and there is room for them.</summary>
    bool CanContinuePlacement();

    /// <summary>Shows the value of each cell in the debug drawing.</summary>
    void ShowCellValues(IReadOnlyList<int> values);

    void ShowHints(IReadOnlyList<PossibleMoveResult> moves);
    void UseShakerCallback(bool success);
    void ShowLinearVFX(int fromIndex, int toIndex, uint color, float delay);

    /// <summary>Reports that a goal's icon will arrive after the delay. The level does not end before the last one has.</summary>
    void GoalReachDelay(float delay);
    void LevelWinInvoke(float delay);

    // Counters for running events
    void AdditionalGoalAllBlockers(GoalData.GOAL_TYPE type, int count);
    void AdditionalGoalSpecChipCreation(GameFieldChipData.TYPE specType, int count);
    void AdditionalGoalSpecChipActivation(GameFieldChipData.TYPE specType, GameFieldChipData.SPEC_LOGIC specLogic);

    // Only for replays: the screen itself records these.
    void GoalReach(int goalIndex, int value, float delay);
    void PlaceBooster(int index, uint data, bool withoutAppearAnimation);
    void ShowMultiPreLoseAnimation(int index);
}
