namespace model.user;

/// <summary>What the difficulty help knows of the player's last levels.</summary>
public sealed class UserGlobalRuntimeData
{
    /// <summary>Still set at a start, it tells of a level left unfinished, which counts as lost.</summary>
    public bool levelIsOpened;

    public int completedLevelsWithoutLoose;
}
