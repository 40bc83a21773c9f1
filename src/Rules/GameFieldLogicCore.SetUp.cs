using match3.model;
using match3.rules.autoplay;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.rules;

/// <summary>Builds the board of an attempt from its level.</summary>
partial class GameFieldLogicCore
{
    /// <summary>The level's list of cells that start boosters take last.</summary>
    List<int> _sbBlockedIndexes = [];

    bool _isBonus;

    /// <summary>Reshuffles of the attempt that the player did not ask for.</summary>
    public int Reshuffles { get; private set; }

    internal void CountReshuffle()
    {
        Reshuffles++;
        if (Recorder != null) Recorder.Reshuffles = Reshuffles;
    }

    /// <summary>Starts an attempt. The level, the tuning and the record stay the caller's.</summary>
    public void Init(LevelData levelData, Match3Levels? match3Levels, float timeScale, AutoplayRecord? autoplayRecord)
    {
        Dispose();
        TimeController.Init(timeScale);
        OriginMovesCount = MovesCount = levelData.MovesCount;
        CheckConfig(match3Levels);
        InitGeometry(levelData.fieldWidth, levelData.fieldHeight);
        HasScrollMechanic = FieldWidth > GameFieldConfig.GAME_FIELD_VIEWPORT_WIDTH || FieldHeight > GameFieldConfig.GAME_FIELD_VIEWPORT_HEIGHT;

        GeneratorsController = new GeneratorsController(levelData, Match3Config.Runtime);
        GoalsController = new GameFieldGoalsController(levelData.goals);
        Flowerpots.Init(levelData.flowerpotZones);
        PendantBoxes.Init(levelData.boxPendantZones);
        Pinatas.Init(levelData.pinataSets);
        _sbBlockedIndexes = levelData.start_booster_indexes;
        _isBonus = levelData.isBonus;
        Fences.Init(FieldWidth, FieldHeight, levelData.fences);

        InitRunes(levelData.runes);
        InitTowels(levelData.towels);
        InitMats(levelData.mats);
        (Cells, Chips, var randomCells) = InitCellsAndChips(levelData);
        InitFlowerBeds();
        InitRandomChips(randomCells);
        SetTargetPopcornMachine();
        GeneratorsController.GenerateStartTags(this);
        Chests.Init(levelData.chestPriorities);
        _fallState.Init();

        HasFloaterMechanic = levelData.HasMechanic(LevelData.Mechanics.FLOATER);
        HasExitMechanic = Array.Exists(Cells, cell => cell is { exit: true })
            && (levelData.HasMechanic(LevelData.Mechanics.PENDANT) || levelData.HasMechanic(LevelData.Mechanics.FISH));
        HasOysterMechanic = levelData.HasMechanic(LevelData.Mechanics.OYSTER);
        HasFlowerPotMechanic = levelData.HasMechanic(LevelData.Mechanics.FLOWER_POT);
        HasCarpetMechanic = levelData.HasMechanic(LevelData.Mechanics.CARPET);
        HasUmbrellaMechanic = levelData.HasMechanic(LevelData.Mechanics.UMBRELLA);

        SetRecorder(autoplayRecord);
        Recorder?.RecordStartChips(Chips);
        InitRuntime(levelData);
        UpdateMoveStatistics(true);
    }

    /// <summary>Ends the attempt, also while the board is in the middle of a step.</summary>
    public void Dispose()
    {
        StopGame();
        lock (_fieldLock)
        {
            _attempt++;
            NoteChange();
            Results = null;
            Time = 0;
            _hadUserMove = false;
            _movesReserved = 0;
            Oysters.ResetOysterFlip();
            _delays.Reset();
            _statesResults.Clear();
            _resultsPool.Clear();
            foreach (var state in _states) state.Reset();
            SetRecorder(null);
            _stata = new GameFieldStatistics();
            IgnoreInputUntil = 0;
            MovesSpent = 0;
            Reshuffles = 0;
            GameEndResult = LevelData.END_RESON.NONE;
        }
        lock (_inputLock)
        {
            _inputs.Clear();
            _stateMachineStatus = StateMachineStatus.Off;
        }
    }

    void SetRecorder(AutoplayRecord? recorder)
    {
        Recorder = recorder;
        Effects = recorder == null ? LogicController?.Effects : RecordedEffects.Create(LogicController?.Effects, recorder);
    }

    void CheckConfig(Match3Levels? config)
    {
        if (config?.Fall == null || config.Attack == null)
            LogError($"Match3 config is null! Match3 {config == null}, Fall {config?.Fall == null}, Attack {config?.Attack == null}");
        Match3Config = config ?? new Match3Levels();
        Match3Config.Fall ??= new Match3Levels.FallSettings();
        Match3Config.Attack ??= new Match3Levels.AttackSettings();
        Match3Config.Propeller ??= new Match3Levels.PropellerSettings();
        RefreshFallSettings();
    }

    /// <summary>Takes over fall settings that were changed while the board runs.</summary>
    public void RefreshFallSettings()
    {
        Fall = new GameFieldFall(Match3Config.Fall);
        Log(0, $"{Fall}");
    }

    void InitRunes(List<uint> runes)
    {
        Runes = [];
        if (!runes.Exists(rune => rune != 0)) return;

        Runes = new GameFieldRuneData[FieldArea];
        for (int i = 0; i < Runes.Length; i++) Runes[i] = new GameFieldRuneData(i < runes.Count ? runes[i] : 0);
        for (int i = 0; i < Runes.Length; i++)
            foreach (var (x, y) in GameFieldRuneData.GetIndexesByRuneType(Runes[i].type) ?? [])
                Runes[IndexAtDistance(i, x, y)].links.Add(i);
    }

    void InitTowels(List<int> towels)
    {
        Towels.Clear();
        for (int i = 0; i + 1 < towels.Count; i += 2)
            if ((uint)towels[i] < (uint)FieldArea)
                Towels.Add((towels[i], towels[i + 1], -1, 0));
    }

    void InitMats(List<int> mats)
    {
        Mats.Clear();
        for (int i = 0; i + 3 < mats.Count; i += 4)
        {
            var (dx, dy) = IndexedDistance(mats[i], mats[i + 1]);
            Mats.Add((mats[i], dx + 1, dy + 1, (uint)mats[i + 2], mats[i + 3]));
        }
    }

    /// <summary>Chooses the popcorn machine that takes the bags from now on.</summary>
    public void SetTargetPopcornMachine()
    {
        var target = -1;
        for (int i = 0; i < Cells.Length; i++)
            if (Cells[i] is { type: CellType.POPCORN_MACHINE, popcornMachineBagsCount: > 0 } cell && cell.baseIndex == i
                && (target < 0 || cell.popcornMachineActivationOrderIndex < Cells[target]!.popcornMachineActivationOrderIndex))
                target = i;

        TargetPopcornMachineIndex = target;
        if (target >= 0) Effects?.SetPopcornMachineTargetStatus(target, true);
    }

    void InitFlowerBeds()
    {
        FlowerBedsByZone.Clear();
        for (int i = 0; i < Cells.Length; i++)
        {
            if (Cells[i] is not { type: CellType.FLOWER_BED, zone: >= 0 } cell) continue;
            if (!FlowerBedsByZone.TryGetValue(cell.zone, out var beds)) FlowerBedsByZone[cell.zone] = beds = [];
            beds.Add(i);
        }
    }

    /// <summary>The cells for the boosters chosen before the level, best first.</summary>
    public List<int> StartBoostersAvailableIndexes(bool hasTutorial)
    {
        List<int> free = [], tagged = [], listed = [];
        for (int i = 0; i < FieldArea; i++)
        {
            if (!IsIndexInViewport(i) || Cells[i] == null || IsCovered(i)
                || Chips[i] is not { type: ChipType.COLOR, Idle: true, HasProtects: false } chip) continue;
            if (!_sbBlockedIndexes.Contains(i)) (chip.tag ? tagged : free).Add(i);
            else if (!hasTutorial) listed.Add(i);
        }
        Reshuffler.OtherShuffle(free);
        Reshuffler.OtherShuffle(tagged);
        Reshuffler.OtherShuffle(listed);
        return [.. free, .. tagged, .. listed];
    }
}
