/*
 * Builds the table of testers' commands, All, and holds the methods behind the longer ones. Many
 * commands only write to TestSwitches.Current, which later levels share; Apply also passes the
 * change on to a board that is already open. Replay and Photograph show levels through Open, which
 * is Load followed by ShowLevel, while Choose does its own bookkeeping between these two steps.
 * Commands report wrong input or a wrong moment by throwing: FormatException for bad arguments,
 * InvalidOperationException when no level is open, FileNotFoundException for an unknown level.
 */
using System.Globalization;
using core;
using engine;
using engine.tasks;
using level;
using level.difficulty;
using match3.control;
using match3.model;
using match3.rules;
using match3.rules.autoplay;
using match3.view.effects;
using model.config;
using BoosterType = model.content.boosters.TYPE;

namespace cheats;

/// <summary>Testers' commands for levels: speed, difficulty, drawing of debug data, and recorded games.</summary>
sealed class BoardCheats : BaseController
{
    /// <summary>Seconds on the board's clock.</summary>
    const float PlaytimeLimit = 300;

    /// <summary>
    /// Each action receives true for "on". Entries that set a Disable flag therefore store the
    /// opposite, so that "hints off" makes DisableHints true. The keys also appear in the help text
    /// and in the error message of Switch, so a new entry needs no other change.
    /// </summary>
    static readonly Dictionary<string, Action<bool>> Switches = new()
    {
        ["hints"] = static on => TestSwitches.Current.DisableHints = !on,
        ["sound"] = static on => TestSwitches.Current.DisableSound = !on,
        ["effects"] = static on => TestSwitches.Current.DisableVfx = !on,
        ["picture"] = static on =>
        {
            // The flag alone is set in both directions; only "off" also acts at once on a
            // background that is already loaded.
            TestSwitches.Current.DisableBack = !on;
            if (!on) SystemController.LoaderController.Match3Background?.DisableBack();
        },
        ["record"] = static on => TestSwitches.Current.DisableRecord = !on,
        ["autosave"] = static on => TestSwitches.Current.AutosaveReplay = on,
        ["debug"] = static on => TestSwitches.Current.DebugMode = on,
        ["states"] = static on => TestSwitches.Current.DrawStateMachine = on,
        ["fall"] = static on => TestSwitches.Current.DrawFall = on,
        ["runtime"] = static on => TestSwitches.Current.DrawRuntimeData = on,
        ["rockets"] = static on => TestSwitches.Current.DrawPropellers = on,
        ["values"] = static on => TestSwitches.Current.DrawFieldValue = on,
        ["tapattack"] = static on => TestSwitches.Current.TapAttack = on,
        ["golden"] = static on => Board.SetGold(on),
        ["cards"] = static on => TestSwitches.Current.MaxChanceToShow = on,
        ["loop"] = static on => GameRecords.Controller.LoopReplay = on,
        ["lucky"] = static on => TestSwitches.Current.ForceActivate = on,
    };

    /// <summary>Stops the pictures of levels; null while none are being taken.</summary>
    static readonly PerGame<CancellationTokenSource?> Photographing = new(static () => null);

    /// <summary>
    /// Must stay below Switches: static initializers run in the order of the text, and the first
    /// entry reads Switches.Keys. Entries whose code takes words[0] or words[^1] without checking
    /// the length pass 1 as the last argument; keep that when adding such a command.
    /// </summary>
    public static Cheat[] All { get; } =
    [
        new("board", $"on or off, behind one of {string.Join(", ", Switches.Keys)}", Switch),
        new("speed", "FACTOR sets the speed of boards", SetSpeed, 1),
        new("help", "NUMBER from -2 (much easier) to 2 (much harder) sets the difficulty of the next levels", static words =>
            Features.Get<GameFieldConfigurationController>().Runtime.ForceAdjustment = (RuntimeModel.Adjustment)ReadBetween(words[0], -2, 2), 1),
        Cheat.Counted("startmoves", "NUMBER sets the moves of new levels; 0 for their own", static count => TestSwitches.Current.StartMoves = count),
        new("startboosters", "KINDS from 1 to 3, such as 1 1 3, replaces the start boosters; 0 for none; without arguments, the player's own",
            static words =>
                TestSwitches.Current.LimitedStartBoosters = words switch
                {
                    [] => null,
                    ["0"] => [],
                    _ => [.. words.Select(static word => (BoosterType)ReadBetween(word, 1, 3))],
                }),
        new("open", "LEVEL plays a level, by its name or file, instead of the next one; a play-test build also starts with it from now on",
            static words => Choose(string.Join(' ', words).Trim('"', '\'', ' ')), 1),
        new("playlist", "LEVELS plays these levels one by one after the current one is won; without arguments, clears the list", static words =>
        {
            // Cleared first, so new names replace the old list instead of joining its end, and a
            // call without names leaves it empty.
            TestSwitches.Current.PlayList.Clear();
            foreach (string word in words) TestSwitches.Current.PlayList.Enqueue(word);
        }),
        Cheat.Counted("playnext", "NUMBER of levels by which a win advances after -testlevel; 0 repeats the level",
            static count => TestSwitches.Current.PlayNextAutomatically = count),
        Cheat.Counted("wins", "NUMBER sets the consecutive wins that levels adapt to",
            static count => Features.Get<GlobalRuntimeController>().SetCompletedLevels(count)),
        Cheat.Counted("boardlog", "NUMBER from 0 to 5 sets how much boards log", static level => Apply(switches => switches.LogLevel = level)),
        new("logdelays", "CELLS, counted from 0, logs how long these cells are busy; without arguments, stops logging", static words =>
        {
            // All words are parsed before any setting changes, so a word that is not a number
            // leaves the logging as it was. Repeated cells count once, and an empty set becomes
            // null, which stands for no logging.
            HashSet<int> cells = [.. words.Select(static word => int.Parse(word, CultureInfo.InvariantCulture))];
            Apply(switches => switches.LoggedDelays = cells.Count > 0 ? cells : null);
        }),
        new("interval", "MILLISECONDS from 5 to 200 sets the interval at which a waiting board checks for work; 10 by default", static words =>
        {
            // Converts to seconds: 50 becomes 0.05. Without an argument the value is null, which
            // leaves the interval to the board's default.
            float? seconds = words.Length > 0 ? ReadBetween(words[0], 5, 200) * 0.001f : null;
            Apply(switches => switches.StateLoopInterval = seconds);
        }),
        new("tuning", "NAME VALUE, such as fall.LimitSpeedDown 12, changes a parameter of boards; without arguments, logs all", BoardTuning.Set),
        Cheat.Counted(
            "framerate", "NUMBER of frames per second; 0 for the usual 60",
            static count => Engine.Current.Application.FrameRate = count > 0 ? Math.Min(count, 240) : 60),
        new("cardpiece", "adds the piece with a card to the open board", static _ =>
        {
            if (!Features.Get<GameFieldConfigurationController>().Collections.TryActivateMk())
                throw new InvalidOperationException("The board already has one, or cannot get one");
        }),
        new("flights", "0, 1 or 2 draws nothing, the target, or also the speed of every new rocket", static words =>
            PropellerVFXController.DebugMode = ReadBetween(words[0], 0, 2), 1),
        new("screenshots", "FOLDER saves a picture of each level in the folder next to its file; used again, stops", static words =>
            Photographing.Value is { } running ? running.CancelAsync() : Photograph(string.Join(' ', words))),
        new("logeffects", "KINDS logs all effects except these; without arguments, logs all", static words =>
        {
            // The kinds of the previous call are dropped, not added to. DisableVfx is the same
            // flag that "board effects" sets, so whichever of the two commands runs last decides,
            // and a call without kinds turns effects on again.
            TestSwitches.Current.DisabledVfxTypes.Clear();
            TestSwitches.Current.DisabledVfxTypes.UnionWith(words.Select(static word => Enum.Parse<VFX_TYPE>(word, ignoreCase: true)));
            TestSwitches.Current.DisableVfx = words.Length > 0;
        }),
        new("effects", "logs how many effects of each kind were created during play on the open board",
            static _ => (Board.VfxController ?? throw new InvalidOperationException("This board shows no effects")).logEffectSpawnDictionary()),
        new("bot", "plays a level that was opened with -testlevel", static _ => PlayByItself()),
        new("saverecord", "saves the last two games, for \"replay\" or ./play -replay FILE",
            static _ => GameRecords.Controller.SaveMatch3Replay()),
        new("replay", "FILE NUMBER replays a recorded game; the number selects one in a file of the bots", static words =>
        {
            // The names of records contain a space.
            bool hasNumber = int.TryParse(words[^1], CultureInfo.InvariantCulture, out int number);
            // With "my game.json 2" the last word is a number, so the file is "my game.json" and
            // the record is 2. With "my game.json" alone, parsing fails, all words form the file
            // name and the number is 0.
            return Replay(string.Join(' ', hasNumber ? words[..^1] : words), number);
        }, 1),
    ];

    /// <summary>
    /// For commands that make no sense without an open level. Code that may also run outside a
    /// level asks the view manager itself and accepts null, as Apply and SetSpeed do.
    /// </summary>
    static GameFieldComponentController Screen =>
        SystemController.ViewManager.GetSceneController<GameFieldComponentController>() ?? throw new InvalidOperationException("No level is open");

    static GameFieldLogicController Board => Screen.LogicController;

    static void Switch(string[] words)
    {
        // Exactly two words are accepted, and case matters: "Hints on" and "hints ON" both end in
        // the error. Nothing has been changed by then.
        if (words is not [var name, "on" or "off"] || !Switches.TryGetValue(name, out var set))
            throw new FormatException($"Use on or off after one of {string.Join(", ", Switches.Keys)}");
        set(words[1] == "on");
    }

    /// <summary>
    /// Both ends are allowed: from 1 to 3, "3" is taken and "4" is refused. Text that is no whole
    /// number gets the same message as a number out of range.
    /// </summary>
    static int ReadBetween(string word, int least, int most) =>
        int.TryParse(word, CultureInfo.InvariantCulture, out int number) && number >= least && number <= most
            ? number
            : throw new FormatException($"The number must be from {least} to {most}");

    /// <summary>Changes the settings for later levels and for the current board.</summary>
    static void Apply(Action<TestSwitches> change)
    {
        // The shared settings change first, because ApplyTestSwitches takes no arguments. Without
        // an open level only this step has an effect.
        change(TestSwitches.Current);
        SystemController.ViewManager.GetSceneController<GameFieldComponentController>()?.LogicController.ApplyTestSwitches();
    }

    /// <summary>Replays a game, without any effect on the player's progress.</summary>
    static async Task Replay(string file, int number)
    {
        // The number of attempts is remembered before the level opens, so that the finally block
        // can put it back.
        var (records, progress, views) = (GameRecords.Controller, SystemController.User.gameData!, SystemController.ViewManager);
        int attempts = progress.LevelAttempts;
        (records.ReplayFile, records.ReplayRecordId) = (file, number);
        // The file and record number are set before the level opens, so they are in place when it
        // starts. The finally block clears the file even if opening fails; otherwise the setting
        // would outlast this replay.
        try
        {
            await Open(BatchAutoplayRecord.Read(file).LevelName);
            // Waits until the loaded replay is gone or the tester leaves the board, whichever
            // comes first.
            await Wait.While(() => records.LoadedReplay != null && views.CurrentScene == Scene.Match3);
        }
        finally
        {
            records.ReplayFile = null;
            progress.LevelAttempts = attempts;
            LifeController.SetLevelOpened(false);
        }
        // Returns to the town only from the board. If the tester has already left it, or the run
        // has no town, the player's next level is not loaded here.
        if (VersionUtility.IsMetaOffVersion() || views.CurrentScene != Scene.Match3) return;
        await views.SwitchSceneAsync(views.LastMetaScene);
        // The recorded level is dropped before the next one is loaded, so it does not remain as
        // the player's current level.
        SystemController.User.LevelData = null;
        await Features.Get<StartLevelController>().LoadNextLevel();
    }

    static void SetSpeed(string[] words)
    {
        float factor = float.Parse(words[0], CultureInfo.InvariantCulture);
        // Written as a negated range so that NaN is refused too: it fails both comparisons,
        // whereas a test for "less than 0.01 or more than 100" would let it through.
        if (factor is not (>= 0.01f and <= 100)) throw new FormatException("The factor must be from 0.01 to 100");
        // The static value serves boards made later; the next line changes the one that is open
        // now.
        GameFieldConfig.TimeScale = factor;
        SystemController.ViewManager.GetSceneController<GameFieldComponentController>()?.LogicController.SetTimeScale(factor);
    }

    /// <summary>Shows the levels without panels and hints, which would cover them.</summary>
    static async Task Photograph(string folder)
    {
        const float settling = 4;
        // Read before any state changes, so a folder that does not exist throws with nothing to
        // undo. Ordinal sorting puts level10 before level2.
        string[] files = [.. Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal)];
        // A second "screenshots" command finds this source and cancels it. The finally block sets
        // the value to null before the source is disposed at the end of the method, so that
        // command cannot reach a disposed one.
        using var stop = Photographing.Value = new CancellationTokenSource();
        Apply(static switches => switches.DisableHints = true);
        try
        {
            foreach (string file in files)
            {
                try
                {
                    await Open(Path.GetFullPath(file));
                }
                catch (FileNotFoundException)
                {
                    // Load throws this exception for a file it cannot open as a level; one stray
                    // .json file must not end the whole series.
                    Log.Warning($"{file} is not a level");
                    continue;
                }
                // Gives the board time to come to rest. The token is only watched in the waits, so
                // a stop during the opening of a level takes effect here.
                await Wait.Seconds(settling, stop.Token);
                // Repeated for each level, and instant, so that no panel is caught while it is
                // still moving out.
                SystemController.ViewManager.HidePanels(instant: true);
                Engine.Current.Application.SavePicture(Path.ChangeExtension(file, ".png"));
                await Wait.NextFrame(stop.Token);
            }
        }
        catch (OperationCanceledException)
        {
            Log.Info("No more pictures of levels are taken");
        }
        finally
        {
            Photographing.Value = null;
            Apply(static switches => switches.DisableHints = false);
            SystemController.ViewManager.UpdatePanelsForCurrentScene();
        }
    }

    /// <summary>Opens a level. In a run without the town, it also becomes the level under test.</summary>
    static async Task Choose(string level)
    {
        // Loading comes first: an unknown level throws here, before it could be stored as the
        // level to start with.
        await Load(level);
        if (VersionUtility.IsMetaOffVersion())
        {
            TestSwitches.Current.testLevelURL = level;
            Engine.Current.Preferences.Set(TestSwitches.LevelPreference, level);
            Engine.Current.Preferences.Save();
            // Level 12 sets 11 as the last completed one, so that 12 is the next in line. A name
            // or path is no number and leaves the progress alone.
            if (int.TryParse(level, CultureInfo.InvariantCulture, out int number)) SystemController.User.MaxCompletedMatch3Level = number - 1;
        }
        await ShowLevel();
    }

    /// <summary>
    /// Unlike Choose, stores no preference and leaves the completed level as it is, which suits
    /// levels shown only for a replay or a picture.
    /// </summary>
    static async Task Open(string level)
    {
        await Load(level);
        await ShowLevel();
    }

    /// <summary>
    /// Turns a false result into an exception, so callers need no check of their own and Photograph
    /// can skip the file.
    /// </summary>
    static async Task Load(string level)
    {
        if (!await Features.Get<StartLevelController>().TryLoadLevelByNameOrPath(level)) throw new FileNotFoundException($"There is no level {level}");
    }

    /// <summary>
    /// On the board the current scene is already Match3, so it has to be told to restart to show
    /// the level just loaded.
    /// </summary>
    static Task ShowLevel() => SystemController.ViewManager.CurrentScene == Scene.Match3
        ? SystemController.ViewManager.Show(Scene.Match3, needToRestartScene: true)
        : Features.Get<StartLevelController>().StartMatch3();

    /// <summary>Lets a bot play invisibly, and replays its game on the screen.</summary>
    static async Task PlayByItself()
    {
        if (!VersionUtility.IsMetaOffVersion())
            throw new InvalidOperationException("The bot only plays levels that were opened with ./play -testlevel LEVEL");
        var level = SystemController.User.LevelData!;
        var records = GameRecords.Controller;
        // The bot needs the text of the level file, which is looked up by name; null means there
        // is none.
        string text = await SystemController.ResourceManager.GetLevelDataAsync($"{level.levelName}.json")
            ?? throw new FileNotFoundException($"There is no file of level {level.levelName}");
        string file = Path.Combine(Engine.Current.Application.DataFolder, "bot.json");
        await TaskFacade.Run(() =>
        {
            // The bot gets a board of its own and stops being given time after PlaytimeLimit. It
            // starts with the level's original moves.
            var bot = new GameFieldLogicAutoplay(
                text, 0, PlaytimeLimit, level.levelName, new GameFieldSettings { LogLevel = -1 }, moves: level.OriginMovesCount);
            var record = new AutoplayRecord(0, true, bot.TimeController);
            bot.RunAutoplay(record, SystemModel.Match3Levels);
            // Wrapped as a batch with a single record numbered 0, because replays are read in that
            // form; the number matches the ReplayRecordId set below.
            new BatchAutoplayRecord { LevelName = level.levelName, TimeScale = GameFieldConfig.TimeScale, Records = [record] }.Write(file);
        });
        (records.ReplayFile, records.ReplayRecordId) = (file, 0);
        // Only after the file is written and selected, since the restarted board is to play that
        // record.
        await Screen.Restart();
    }

}
