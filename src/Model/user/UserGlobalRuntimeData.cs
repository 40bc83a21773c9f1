namespace model.user;

/// <summary>The difficulty help's data about the player's last levels.</summary>
public sealed class UserGlobalRuntimeData
{
    /// <summary>Whether a level is being played. If it is still set at a start, that level was abandoned and counts as lost.</summary>
    public bool levelIsOpened;

    public int completedLevelsWithoutLoose;
}
