namespace match3.model;

/// <summary>
/// The screen of a running level as the rules see it. They call it from the thread that runs the board.
/// </summary>
public interface IGameFieldLogicController
{
    /// <summary>Shows what happens; every call only queues it.</summary>
    IGameFieldEffects Effects { get; }

    IMainThreadQueue MainThread { get; }

    GameStatus Status { get; }

    /// <summary>MULTIs of this attempt clear two colours.</summary>
    bool GoldenMultiActive { get; }

    /// <summary>The last move is to be rewarded with pieces of its colour.</summary>
    bool MultiPreLoseActive { get; }

    /// <summary>Boosters chosen before the level still wait for a place, and there is one.</summary>
    bool CanContinuePlacement();

    /// <summary>For the debug drawing: what each cell is worth now.</summary>
    void ShowCellValues(IReadOnlyList<int> values);

    void ShowHints(IReadOnlyList<PossibleMoveResult> moves);
    void UseShakerCallback(bool success);
    void ShowLinearVFX(int fromIndex, int toIndex, uint color, float delay);

    /// <summary>A goal's icon will land after the delay; the end of the level waits for the last one.</summary>
    void GoalReachDelay(float delay);
    void LevelWinInvoke(float delay);

    // Counters of running events
    void AdditionalGoalAllBlockers(GoalData.GOAL_TYPE type, int count);
    void AdditionalGoalSpecChipCreation(GameFieldChipData.TYPE specType, int count);
    void AdditionalGoalSpecChipActivation(GameFieldChipData.TYPE specType, GameFieldChipData.SPEC_LOGIC specLogic);

    // Only a replay asks for these: the screen itself writes them into the record.
    void GoalReach(int goalIndex, int value, float delay);
    void PlaceBooster(int index, uint data, bool withoutAppearAnimation);
    void ShowMultiPreLoseAnimation(int index);
}
