using System.Globalization;
using core;
using match3.model;
using model.config;
using model.user;

namespace game.flow;

/// <summary>Finds and reads the player's next level.</summary>
public sealed class StartLevelController : BaseController
{
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("start_level_logger");
    string? _loadedLevel;

    /// <summary>A level file to play instead of the player's next level; the game then runs without its world.</summary>
    public static string? testLevelURL;

    static UserGameData Progress => SystemController.User.gameData!;

    /// <summary>Puts the next level into the player's state, ready for a new attempt.</summary>
    /// <returns>False when every level is done, or the level's file is missing or no level.</returns>
    public async Task<bool> LoadNextLevel()
    {
        if (VersionUtility.IsMetaOffVersion()) return testLevelURL != null && await TryLoadLevelByNameOrPath(testLevelURL);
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
        if (!TakeLevel(text, name)) return false;
        _loadedLevel = file;
        return true;
    }

    public bool CheckNextLevelExist() =>
        Progress.GetNextLevel() != Progress.MaxCompletedMatch3Level && Progress.GetNextLevel() <= Progress.Quantity;

    /// <summary>The next level is not the one that was loaded last.</summary>
    public bool IsNeedLoadNextLevel() => !CheckNextLevelExist() || GetFileName(Progress.GetLevelName()) != _loadedLevel;

    /// <summary>A level that came with the game, or any file on the disk.</summary>
    public async Task<bool> TryLoadLevelByNameOrPath(string name)
    {
        if (SystemController.User.LevelData is { } level && level.levelName == name) return true;
        string file = name.EndsWith(".json", StringComparison.OrdinalIgnoreCase) ? name : name + ".json";
        string? text = !Path.IsPathFullyQualified(file) ? await SystemController.ResourceManager.GetLevelDataAsync(file)
            : File.Exists(file) ? await File.ReadAllTextAsync(file)
            : null;
        if (text == null) _logger.LogError($"Can't find level file '{file}'");
        return text != null && TakeLevel(text, name);
    }

    /// <summary>The player's variant of the level, else the nearest one; in the main series at last the plain number.</summary>
    async Task<string?> GetLevelSource(string file, int number)
    {
        var resources = SystemController.ResourceManager;
        while (true)
        {
            if (await resources.GetLevelDataAsync(file) is { } text) return text;
            int end = file.LastIndexOf('_');
            if (end < 0) break;
            file = file[..end] + ".json";
        }
        return Progress.IsCustomLevel() ? null : await resources.GetLevelDataAsync($"{number.ToString(CultureInfo.InvariantCulture)}.json");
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
