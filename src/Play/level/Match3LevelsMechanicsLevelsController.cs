using core;
using match3.model;
using model.config;

namespace level;

/// <summary>The next new mechanic.</summary>
/// <param name="PrevLevel">The level from which progress towards it is counted.</param>
public sealed record ClosestMechanic(int LevelToOpen, LevelData.Mechanics Mechanic, int PrevLevel);

/// <summary>Knows at which level each mechanic appears, and when it is announced.</summary>
public sealed class Match3LevelsMechanicsLevelsController : BaseController
{
    static Match3LevelsMechanicsLevels Model => SystemModel.Match3LevelsMechanicsLevels;

    static List<Match3MechanicOpenLevel> OpenLevels =>
        Model.OpenLevels?.GetValueOrDefault(SystemController.FileNameFinderController.GetConfigPostfix(CONFIG.levels))
            ?? Model.OpenLevels?.GetValueOrDefault("") ?? [];

    /// <summary>Up to this level, the next mechanic is shown however far away it is.</summary>
    static int OffsetLevel => OpenLevels.Find(static opening => opening.Mechanic == Model.EnableOffsetAfterMechanic)?.OpenLevel ?? -1;

    /// <summary>Returns null if nothing new appears from this level on.</summary>
    public ClosestMechanic? GetClosestMechanic(int level)
    {
        var levels = OpenLevels;
        int index = levels.FindIndex(opening => opening.OpenLevel >= level);
        if (index < 0) return null;
        var (openLevel, mechanic) = levels[index];
        int previous = index == 0 ? 1 : levels[index - 1].OpenLevel;
        if (OffsetLevel < level) previous = Math.Max(openLevel - Model.StartShowProgressOffset, previous);
        return new ClosestMechanic(openLevel, mechanic, previous);
    }

    public bool CanShowMechanicProgress(int level) =>
        Model.IsActive && (OffsetLevel >= level || GetClosestMechanic(level) is { } next && next.LevelToOpen - level < Model.StartShowProgressOffset);
}
