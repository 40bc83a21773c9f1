using model.config;
using Newtonsoft.Json;

namespace model.user;

/// <summary>
/// The series from which the next level comes: the main one, whose progress the player's state keeps, or that of an
/// event or a daily feature while the player is in it.
/// </summary>
public sealed class UserGameData
{
    /// <summary>Stands for "as in the main series".</summary>
    const int Main = -1;

    int _maxCompletedMatch3Level = Main;
    int _quantity = Main;
    int _levelAttempts = Main;
    ICustomUserGameData? _custom;

    /// <summary>The running game, which puts itself here.</summary>
    public static IGameRoot System { get; set; } = null!;

    /// <summary>The value before and after.</summary>
    public event Action<int, int>? MaxCompletedMatch3LevelChanged;

    public event Action<int>? LevelAttemptsChanged;

    /// <summary>Follows the number in the names of the levels; empty for the main series.</summary>
    public string LevelPrefix { get; set; } = "";

    [JsonIgnore]
    public int LevelAttempts
    {
        get => _custom?.LevelAttempt ?? Own(_levelAttempts, System.User.levelAttempts);
        set
        {
            if (_custom != null) _custom.LevelAttempt = value;
            else _levelAttempts = value;
            if (IsMain()) System.User.levelAttempts = value;
            LevelAttemptsChanged?.Invoke(value);
        }
    }

    [JsonIgnore]
    public int Quantity
    {
        get => _custom?.Quantity ?? Own(_quantity, System.SystemModel.Match3Levels.Quantity);
        set => _quantity = value;
    }

    [JsonIgnore]
    public int MaxCompletedMatch3Level
    {
        get => _custom?.MaxCompletedMatch3Level ?? Own(_maxCompletedMatch3Level, System.User.MaxCompletedMatch3Level);
        set
        {
            var old = MaxCompletedMatch3Level;
            if (_custom != null) _custom.MaxCompletedMatch3Level = value;
            else _maxCompletedMatch3Level = value;
            if (IsMain()) System.User.MaxCompletedMatch3Level = Math.Max(value, System.User.MaxCompletedMatch3Level);
            MaxCompletedMatch3LevelChanged?.Invoke(old, value);
        }
    }

    public bool IsCustomLevel() => LevelPrefix != "";

    public bool IsCustomGameData() => _custom != null;

    public ICustomUserGameData? GetCurrentCustomGameData() => _custom;

    /// <summary>A step of the challenge.</summary>
    public bool IsChallenge() => CheckPrefix("challenge_");

    /// <summary>A level of the competition that follows the last one.</summary>
    public bool IsLevelCap() => IsCustomLevel() && CheckPrefix(System.SystemModel.LevelCapModel.PseudoPostfix);

    public bool CheckPrefix(string? prefix) => LevelPrefix == prefix;

    public bool ContainsPrefix(string text) => LevelPrefix.Contains(text, StringComparison.Ordinal);

    /// <summary>The last level of a series repeats.</summary>
    public int GetNextLevelIdent() => _custom?.GetNextLevelIdent() ?? Math.Min(MaxCompletedMatch3Level + 1, Quantity);

    public int GetNextLevel() => _custom?.GetNextLevel() ?? GetNextLevelIdent();

    public string GetLevelName() => _custom?.GetLevelName() ?? $"{GetNextLevelIdent()}{LevelPrefix}";

    /// <summary>Turns to another series; a value of -1 is that of the main one.</summary>
    public void SetData(string levelPrefix, int quantity, int maxCompletedMatch3Level, int levelAttempts)
    {
        Report(nameof(SetData), levelPrefix, quantity, maxCompletedMatch3Level, levelAttempts);
        _custom = null;
        LevelPrefix = levelPrefix;
        (_quantity, _maxCompletedMatch3Level, _levelAttempts) = (quantity, maxCompletedMatch3Level, levelAttempts);
    }

    /// <summary>Turns to a series that keeps its own progress.</summary>
    public void SetCustom(string levelPrefix, ICustomUserGameData series)
    {
        Report(nameof(SetCustom), levelPrefix, series.Quantity, series.MaxCompletedMatch3Level, series.LevelAttempt);
        Reset();
        _custom = series;
        LevelPrefix = levelPrefix;
    }

    /// <summary>Turns back to the main series.</summary>
    public void Reset()
    {
        _custom?.ResetGameData();
        _custom = null;
        LevelPrefix = "";
        _quantity = _maxCompletedMatch3Level = _levelAttempts = Main;
    }

    bool IsMain() => !IsCustomLevel() && !System.IsMetaOff;

    static int Own(int value, int main) => value == Main ? main : value;

    static void Report(string what, string prefix, int quantity, int completed, int attempts) => ModelLog.Info(
        $"{what} : levelPrefix = {prefix} quantity = {quantity} maxCompletedMatch3Level = {completed} levelAttempts = {attempts}");
}
