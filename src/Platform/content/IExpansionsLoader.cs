using model.config;

namespace content;

/// <summary>Knows which groups of content one feature needs for this player.</summary>
public interface IExpansionsLoader
{
    void Init(bool isMetaOff)
    {
    }

    /// <summary>What has to be on the computer before the game goes on.</summary>
    IReadOnlyList<ResourceGroup> GetPackToUpdate();

    /// <summary>
    /// Puts into memory what the player sees first. Called when all of it is there. Most features load their packs themselves when they begin.
    /// </summary>
    Task AfterPacksPreloaded() => Task.CompletedTask;
}
