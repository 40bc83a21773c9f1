using model.config;
using Newtonsoft.Json;

namespace model.user;

/// <summary>
/// The series that provides the next level: the main one, whose progress is part of the player's state, or that of an event or daily feature while
/// the player is in it.
/// </summary>
public sealed class UserGameData
{
    /// <summary>Stands for the value of the main series.</summary>
    const int Main = -1;

    static readonly PerGame<IGameRoot> Running = new(static () => null!);

    int _maxCompletedMatch3Level = Main;
    int _quantity = Main;
    int _levelAttempts = Main;
    ICustomUserGameData? _custom;

    /// <summary>The running game. Set by the game itself.</summary>
    public static IGameRoot System { get => Running.Value; set => Running.Value = value; }

    /// <summary>Raised with the value before and after.</summary>
    public event Action<int, int>? MaxCompletedMatch3LevelChanged;

    public event Action<int>? LevelAttemptsChanged;

    /// <summary>The suffix in the names of the levels, after the number; empty for the main series.</summary>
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

    /// <summary>Whether the series is a challenge.</summary>
    public bool IsChallenge() => CheckPrefix("challenge_");

    /// <summary>Whether the series is the competition after the last level.</summary>
    public bool IsLevelCap() => IsCustomLevel() && CheckPrefix(System.SystemModel.LevelCapModel.PseudoPostfix);

    public bool CheckPrefix(string? prefix) => LevelPrefix == prefix;

    public bool ContainsPrefix(string text) => LevelPrefix.Contains(text, StringComparison.Ordinal);

    /// <summary>Returns the next level. The last one of a series is repeated.</summary>
    public int GetNextLevelIdent() => _custom?.GetNextLevelIdent() ?? Math.Min(MaxCompletedMatch3Level + 1, Quantity);

    public int GetNextLevel() => _custom?.GetNextLevel() ?? GetNextLevelIdent();

    public string GetLevelName() => _custom?.GetLevelName() ?? $"{GetNextLevelIdent()}{LevelPrefix}";

    /// <summary>Switches to another series. A value of -1 is taken from the main one.</summary>
    public void SetData(string levelPrefix, int quantity, int maxCompletedMatch3Level, int levelAttempts)
    {
        Report(nameof(SetData), levelPrefix, quantity, maxCompletedMatch3Level, levelAttempts);
        _custom = null;
        LevelPrefix = levelPrefix;
        (_quantity, _maxCompletedMatch3Level, _levelAttempts) = (quantity, maxCompletedMatch3Level, levelAttempts);
    }

    /// <summary>Switches to a series that keeps its own progress.</summary>
    public void SetCustom(string levelPrefix, ICustomUserGameData series)
    {
        Report(nameof(SetCustom), levelPrefix, series.Quantity, series.MaxCompletedMatch3Level, series.LevelAttempt);
        Reset();
        _custom = series;
        LevelPrefix = levelPrefix;
    }

    /// <summary>Returns to the main series.</summary>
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
