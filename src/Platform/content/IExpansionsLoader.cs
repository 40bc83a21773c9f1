using model.config;

namespace content;

/// <summary>Determines which groups of content a feature needs for this player.</summary>
public interface IExpansionsLoader
{
    void Init(bool isMetaOff)
    {
    }

    /// <summary>Returns groups that must be downloaded before the game continues.</summary>
    IReadOnlyList<ResourceGroup> GetPackToUpdate();

    /// <summary>Loads what the player sees first, after everything has been downloaded. Most features load their groups when they start.</summary>
    Task AfterPacksPreloaded() => Task.CompletedTask;
}
