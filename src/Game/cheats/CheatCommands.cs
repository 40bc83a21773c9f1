using core;
using engine;

namespace cheats;

/// <summary>Runs the commands of testers: a name and its arguments, such as "stars 20". Scripts write the same after "do".</summary>
public static class CheatCommands
{
    /// <summary>Empty until the features exist, which is after the player has accepted the terms.</summary>
    public static IEnumerable<Cheat> All => BaseController.SystemController is not { Features: { } features } ? []
        : [.. GeneralCheats.All, .. EventCheats.All, .. BoardCheats.All, .. TesterCheats.All,
            .. features.All<IHaveCheats>().SelectMany(static feature => feature.Cheats)];

    /// <returns>An error message, or null if it succeeded.</returns>
    public static async Task<string?> Run(string line)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (words.Length == 0) return null;
        var cheat = All.FirstOrDefault(cheat => cheat.Name == words[0]);
        if (cheat == null) return BaseController.SystemController is { Features: null } ? "The game is still starting" : $"There is no command '{words[0]}'";
        try
        {
            if (words.Length <= cheat.Needs) throw new FormatException("Arguments are missing");
            await cheat.Do(words[1..]);
            Log.Info($"Command done: {line}");
            return null;
        }
        catch (OperationCanceledException)
        {
            Log.Info($"The command '{line}' was cancelled");
            return null;
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"The command '{line}'");
            return $"{cheat.Name} {cheat.Use}: {failure.Message}";
        }
    }
}
