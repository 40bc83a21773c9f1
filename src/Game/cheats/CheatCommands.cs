using core;
using engine;

namespace cheats;

/// <summary>Does what testers write: a name and what belongs behind it, such as "stars 20". Scripts write the same behind "do".</summary>
public static class CheatCommands
{
    /// <summary>None as long as the player has not agreed to the terms: nobody plays yet.</summary>
    public static IEnumerable<Cheat> All => BaseController.SystemController is not { Features: { } features } ? []
        : [.. GeneralCheats.All, .. EventCheats.All, .. BoardCheats.All, .. TesterCheats.All,
            .. features.All<IHaveCheats>().SelectMany(static feature => feature.Cheats)];

    /// <returns>What is wrong with it; null when it was done.</returns>
    public static async Task<string?> Run(string line)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (words.Length == 0) return null;
        var cheat = All.FirstOrDefault(cheat => cheat.Name == words[0]);
        if (cheat == null) return BaseController.SystemController is { Features: null } ? "Nobody plays yet" : $"There is no '{words[0]}'";
        try
        {
            if (words.Length <= cheat.Needs) throw new FormatException("Something is missing behind it");
            await cheat.Do(words[1..]);
            Log.Info($"Done by a tester: {line}");
            return null;
        }
        catch (OperationCanceledException)
        {
            Log.Info($"The game went on without the tester's '{line}'");
            return null;
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"The tester's '{line}'");
            return $"{cheat.Name} {cheat.Use}: {failure.Message}";
        }
    }
}
