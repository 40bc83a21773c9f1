using System.Globalization;
using analytics;
using core;
using engine;
using engine.tasks;
using level.doublewheel;
using level.kinds;
using match3.control;
using match3.model;
using model.config;
using model.user;
using popups;
using rewards;
using views.loader;
using static match3.model.LevelData.StartBoosterSourceType;
using BoosterType = model.content.boosters.TYPE;

namespace level;

/// <summary>Finds and loads the player's next level.</summary>
public sealed class StartLevelController : BaseController, IPopupBlocker, IPreparesScene
{
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("start_level_logger");
    string? _loadedLevel;

    /// <summary>Whether a level is about to be shown.</summary>
    public bool levelLoading { get; private set; }

    bool IPopupBlocker.IsBusy => levelLoading;

    /// <summary>Raised when the player has decided to play.</summary>
    public event Action? LevelLoading;

    static UserGameData Progress => SystemController.User.gameData!;

    /// <summary>Loads the next level for worlds, whose play button shows its number.</summary>
    Task? IPreparesScene.Prepare(Scene scene) => scene == Scene.Match3 ? null : LoadNextLevel();

    /// <summary>Switches from the level of the day or a challenge to the usual levels of the place where the player is, or was before the level.</summary>
    public static void RestoreUsualLevels()
    {
        var scene = SystemController.ViewManager.LastMetaScene;
        if (Features.All<IHaveLevels>().FirstOrDefault(place => place.Place == scene) is { } own) own.SetupLevels();
        else Progress.Reset();
    }

    /// <summary>Loads the next level into the player's state, ready for a new attempt.</summary>
    /// <returns>False if all levels are completed, or the file is missing or invalid.</returns>
    public async Task<bool> LoadNextLevel()
    {
        if (VersionUtility.IsMetaOffVersion()) return TestSwitches.Current.testLevelURL is { } wanted && await TryLoadLevelByNameOrPath(wanted);
        if (!CheckNextLevelExist()) return false;
        string name = Progress.GetLevelName(), file = GetFileName(name);
        if (file == _loadedLevel && SystemController.User.LevelData is { } level)
        {
            level.Reset(0);
            return true;
        }
        if (await GetLevelSource(file, Progress.GetNextLevel()) is not { } text)
        {
            _logger.LogError($"There is no file of level {name}");
            return false;
        }
        // Another series may have taken over while the file was read.
        if (Progress.GetLevelName() != name) return await LoadNextLevel();
        if (!TakeLevel(text, name)) return false;
        _loadedLevel = file;
        return true;
    }

    public bool CheckNextLevelExist() =>
        Progress.GetNextLevel() != Progress.MaxCompletedMatch3Level && Progress.GetNextLevel() <= Progress.Quantity;

    /// <summary>Whether the next level differs from the one that was loaded last.</summary>
    public bool IsNeedLoadNextLevel() => !CheckNextLevelExist() || GetFileName(Progress.GetLevelName()) != _loadedLevel;

    /// <summary>Loads a level of the game, or any file on the disk.</summary>
    public async Task<bool> TryLoadLevelByNameOrPath(string name)
    {
        if (SystemController.User.LevelData is { } level && level.levelName == name)
        {
            level.Reset(0);
            return true;
        }
        string file = name.EndsWith(".json", StringComparison.OrdinalIgnoreCase) ? name : name + ".json";
        string? text = !Path.IsPathFullyQualified(file) ? await SystemController.ResourceManager.GetLevelDataAsync(file)
            : File.Exists(file) ? await File.ReadAllTextAsync(file)
            : null;
        if (text == null) _logger.LogError($"Can't find level file '{file}'");
        return text != null && TakeLevel(text, name);
    }

    /// <summary>
    /// Returns 0 for an ordinary level, 1 for a hard and 2 for a very hard one. Levels after the end of the main series count as ordinary.
    /// </summary>
    public int GetLevelDifficult() => Progress.IsLevelCap() ? 0 : Math.Max(SystemController.User.LevelData?.difficult ?? 0, 0);

    /// <summary>Shows the loaded level with the boosters that the player has chosen. Restarts if a level is already shown.</summary>
    public async Task StartMatch3()
    {
        if (levelLoading || SystemController.User.LevelData is not { } level) return;
        levelLoading = true;
        var boosters = TakeChosenBoosters();
        var views = SystemController.ViewManager;
        try
        {
            StatisticController.SendActionsEvent("loading_match3", "start");
            StatisticController.SendActionsEvent(
                "pre_start", "play",
                [.. Features.Get<MetaMechanicController>().ReportCharge(), views.CurrentScene == Scene.Match3 ? "after_lose" : "pre_start"]);
            LevelLoading.Tell();
            // The board shows its panels when the attempt has begun. Earlier, they would still describe the last one.
            views.ShowPanels = false;
            // Rewards that wait are shown before the level.
            views.ClearWindowsQueue();
            views.HideActiveWindow();
            await Wait.While(() => views.IsShowingAnyWindow);
            Features.Get<RewardController>().ReleaseAll();
            BoosterType[] chosen = [.. boosters.Select(static booster => booster.type)], given = LevelKind.Current.HasEvents
                ? [.. Features.All<IGiveStartBoosters>().SelectMany(static feature => feature.GetBoosters())] : [];
            level.ActivateStartBoosters(WindowSelect, [.. chosen]);
            level.ActivateStartBoosters(ChestEvent, [.. given]);
            ActivateCheatBoosters();
            foreach (var type in chosen.Concat(given))
                SystemController.ExternalController.Report(follower => follower.OnBoosterUsed("start_booster", type.ToString()));
            StatisticController.SendActionsEvent("loading_match3", "show_scene_match3");
            if (views.GetSceneController<GameFieldComponentController>() is { Exists: true } screen) await screen.Restart();
            else await views.SwitchSceneAsync(Scene.Match3);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, "Starting a level");
            foreach (var booster in boosters) GiveBack(booster);
            views.ShowPanels = true;
            views.UpdatePanelsForCurrentScene();
        }
        finally
        {
            levelLoading = false;
        }
    }

    /// <summary>Replaces the boosters of the next attempt in test builds, if set.</summary>
    public void ActivateCheatBoosters()
    {
        if (TestSwitches.Current.LimitedStartBoosters is not { } only || SystemController.User.LevelData is not { } level) return;
        foreach (var source in Enum.GetValues<LevelData.StartBoosterSourceType>()) level.ActivateStartBoosters(source, source == WindowSelect ? [.. only] : []);
    }

    static List<GameFieldUserStartBoosterData> TakeChosenBoosters()
    {
        // The window before a bonus level offers none. Those for another level may still be ticked.
        bool areOffered = LevelKind.Current.StartWindow != Window.BonusStartMatch3Level;
        var chosen = SystemController.User.start_boosters.FindAll(
            booster => booster.IsInfinite() || areOffered && booster is { IsSelected: true, value: > 0 });
        foreach (var booster in chosen)
        {
            if (!booster.IsInfinite()) booster.value--;
            booster.IsSelected = false;
        }
        return chosen;
    }

    static void GiveBack(GameFieldUserStartBoosterData booster)
    {
        if (!booster.IsInfinite()) booster.value++;
    }

    /// <summary>
    /// Returns the player's variant of the level, or the closest one that exists. Only levels of the main series have plain numbers as names.
    /// </summary>
    async Task<string?> GetLevelSource(string file, int number)
    {
        var resources = SystemController.ResourceManager;
        while (true)
        {
            if (await resources.GetLevelDataAsync(file) is { } text) return text;
            int end = file.LastIndexOf('_');
            if (end < 0) return await resources.GetLevelDataAsync($"{number.ToString(CultureInfo.InvariantCulture)}.json");
            if (Progress.IsCustomLevel() && file.IndexOf('_') == end) return null;
            file = file[..end] + ".json";
        }
    }

    bool TakeLevel(string text, string name)
    {
        try
        {
            SystemController.User.LevelData = LevelFile.Read(text, name);
            return true;
        }
        catch (InvalidDataException fault)
        {
            _logger.LogError(fault.Message);
            return false;
        }
    }

    static string GetFileName(string levelName) =>
        $"{levelName}{SystemController.FileNameFinderController.GetConfigPostfix(CONFIG.levels)}.json";
}
