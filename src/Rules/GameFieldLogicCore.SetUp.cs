/*
 * Prepares the board for an attempt at a level and tears the attempt down again. Init first ends
 * the previous attempt through Dispose, which stops the frame clock and hands Clean to the worker,
 * then builds geometry, controllers, cells and pieces, and lastly mechanic flags, recorder and
 * difficulty help. The order matters, since later steps read what earlier ones set. During play,
 * ForgetFinishedMechanics can only lower the flags that InitMechanics raised.
 */
using match3.model;
using match3.rules.autoplay;
using match3.rules.mechanics;

namespace match3.rules;

partial class GameFieldLogicCore
{
    public bool HasExitMechanic { get; private set; }
    public bool HasFloaterMechanic { get; private set; }
    public bool HasOysterMechanic { get; private set; }
    public bool HasFlowerPotMechanic { get; private set; }
    public bool HasCarpetMechanic { get; private set; }
    public bool HasUmbrellaMechanic { get; private set; }

    /// <summary>Cells that receive start boosters only if no others are left.</summary>
    internal List<int> StartBoosterLastCells { get; private set; } = [];

    /// <summary>Counts the cells and pieces of each mechanic in a level file.</summary>
    public static Dictionary<LevelData.Mechanics, int> GetMechanicsCountsOnFieldFromLevelData(LevelData levelData) =>
        MechanicFinder.CountMechanics(levelData);

    /// <summary>Starts an attempt. The level, the tuning and the record are not copied, so the board changes those of the caller.</summary>
    public void Init(LevelData levelData, Match3Levels? match3Levels, float timeScale, AutoplayRecord? autoplayRecord)
    {
        Dispose();
        TimeController.Init(timeScale);
        Attempt.Init(levelData);
        // Must precede the generators, which take their runtime tuning from Match3Config.
        CheckConfig(match3Levels);
        InitGeometry(levelData.fieldWidth, levelData.fieldHeight);

        GeneratorsController = new GeneratorsController(levelData, Match3Config.Runtime);
        GoalsController = new GameFieldGoalsController(levelData.goals);
        Flowerpots.Init(levelData.flowerpotZones);
        PendantBoxes.Init(levelData.boxPendantZones);
        Pinatas.Init(levelData.pinataSets);
        StartBoosterLastCells = levelData.start_booster_indexes;

        // Lay returns the cells whose pieces are still to be drawn at random; the next call fills
        // them.
        var randomCells = Lay(levelData);
        this.FillRandomChips(randomCells);
        PopcornMachines.ChooseTarget(this);
        GeneratorsController.GenerateStartTags(this);
        Chests.Init(levelData.chestPriorities);
        States.Fall.Init();
        InitMechanics(levelData);

        // Attached only now because Dispose detaches any recorder, and so that the record opens
        // with the finished start board.
        SetRecorder(autoplayRecord);
        Recorder?.RecordStartChips(Chips);
        DifficultyHelp.Init(levelData);
        Attempt.UpdateStatistics(true);
    }

    /// <summary>Ends the attempt, even in the middle of a step.</summary>
    public void Dispose()
    {
        StopGame();
        Worker.EndAttempt(Clean);
    }

    /// <summary>Applies fall settings that were changed while the board is running.</summary>
    public void RefreshFallSettings()
    {
        Fall = new GameFieldFall(Match3Config.Fall);
        Log(0, $"{Fall}");
    }

    /// <summary>Clears the flags of finished mechanics, so that the rules stop looking for them.</summary>
    internal void ForgetFinishedMechanics()
    {
        // Exits stay relevant while a pendant box remains, even with no pendant on the board and
        // no such goal left. A flag that is already false skips the searches.
        HasExitMechanic = HasExitMechanic && (IsWanted(GoalData.GOAL_TYPE.PENDANT, GameFieldChipData.TYPE.PENDANT)
            || IsWanted(GoalData.GOAL_TYPE.FISH, GameFieldChipData.TYPE.FISH)
            || Array.Exists(Cells, cell => cell is { type: GameFieldCellData.TYPE.PENDANT_BOX }));
        // Floaters are judged by the pieces on the board alone; no goal is consulted.
        HasFloaterMechanic = HasFloaterMechanic && this.CountFieldChips(GameFieldChipData.TYPE.FLOATER, 0, true) > 0;
        HasOysterMechanic = HasOysterMechanic && IsWanted(GoalData.GOAL_TYPE.OYSTER, GameFieldChipData.TYPE.OYSTER);
    }

    /// <summary>
    /// True while the goal is open or such pieces remain, so leftovers keep a mechanic alive after
    /// its goal is met.
    /// </summary>
    bool IsWanted(GoalData.GOAL_TYPE goal, GameFieldChipData.TYPE type) =>
        GoalsController.GoalLeft(goal, 0) > 0 || this.CountFieldChips(type, 0, true) > 0;

    void InitMechanics(LevelData levelData)
    {
        HasFloaterMechanic = levelData.HasMechanic(LevelData.Mechanics.FLOATER);
        // Reads the laid cells, so it has to run after Lay. An exit without pendants or fish in
        // the level does not count, nor do these without an exit.
        HasExitMechanic = Array.Exists(Cells, cell => cell is { exit: true })
            && (levelData.HasMechanic(LevelData.Mechanics.PENDANT) || levelData.HasMechanic(LevelData.Mechanics.FISH));
        HasOysterMechanic = levelData.HasMechanic(LevelData.Mechanics.OYSTER);
        HasFlowerPotMechanic = levelData.HasMechanic(LevelData.Mechanics.FLOWER_POT);
        HasCarpetMechanic = levelData.HasMechanic(LevelData.Mechanics.CARPET);
        HasUmbrellaMechanic = levelData.HasMechanic(LevelData.Mechanics.UMBRELLA);
    }

    void Clean()
    {
        NoteChange();
        Loop.Reset();
        Attempt.Reset();
        Oysters.ResetOysterFlip();
        Delays.Reset();
        Forks.Reset();
        States.Reset();
        SetRecorder(null);
        // IgnoreInputFor only ever raises this time, so a pause left from the old attempt would
        // otherwise carry over into the next.
        IgnoreInputUntil = 0;
    }

    void SetRecorder(AutoplayRecord? recorder)
    {
        Recorder = recorder;
        // With a recorder, Effects is set even on a headless board, where the wrapped screen
        // effects are null.
        Effects = recorder == null ? LogicController?.Effects : new RecordedEffects(LogicController?.Effects, recorder);
    }

    void CheckConfig(Match3Levels? config)
    {
        // Missing settings are reported but do not stop the attempt. For a null config all three
        // values print True.
        if (config?.Fall == null || config.Attack == null)
            LogError($"Match3 config is null! Match3 {config == null}, Fall {config?.Fall == null}, Attack {config?.Attack == null}");
        Match3Config = config ?? new Match3Levels();
        // Defaults are written into the caller's own object when one was passed.
        Match3Config.Fall ??= new Match3Levels.FallSettings();
        Match3Config.Attack ??= new Match3Levels.AttackSettings();
        Match3Config.Propeller ??= new Match3Levels.PropellerSettings();
        // Comes last because it builds Fall from the settings completed above.
        RefreshFallSettings();
    }
}
