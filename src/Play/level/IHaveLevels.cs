using model.config;

namespace level;

/// <summary>A place with levels of its own. Everywhere else, the player continues with those of the town.</summary>
public interface IHaveLevels
{
    Scene Place { get; }

    /// <summary>Switches to these levels, until the player returns to the town.</summary>
    void SetupLevels();
}
