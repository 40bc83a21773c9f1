using Newtonsoft.Json;

namespace match3.model;

/// <summary>Reads level files, and rejects those that cannot be played or won.</summary>
public static class LevelFile
{
    static readonly JsonSerializerSettings Settings = new() { NullValueHandling = NullValueHandling.Ignore };

    /// <exception cref="InvalidDataException">Names the level, the place and the reason.</exception>
    public static LevelData Read(string text, string levelName)
    {
        LevelData? level;
        List<LevelFault> faults;
        try
        {
            level = JsonConvert.DeserializeObject<LevelData>(text, Settings) ?? throw new InvalidDataException("the file is empty");
            faults = new LevelCheck(level).Run();
        }
        catch (Exception failure)
        {
            // The reader's own exceptions contain the place. Exceptions from later steps are wrapped.
            var reason = failure is JsonException ? failure : failure.GetBaseException();
            throw new InvalidDataException($"Level {levelName}: {reason.Message}", failure);
        }
        if (faults.Count > 0) throw new InvalidDataException($"Level {levelName}: {string.Join("; ", faults.Select(fault => Describe(fault, level)))}");
        level.levelName = levelName;
        return level;
    }

    static string Describe(LevelFault fault, LevelData level) => fault.Cell switch
    {
        null => fault.Text,
        >= 0 and var cell when cell < level.fieldWidth
            * level.fieldHeight => $"column {cell % level.fieldWidth + 1}, row {cell / level.fieldWidth + 1}: {fault.Text}",
        var cell => $"cell {cell}: {fault.Text}",
    };
}
