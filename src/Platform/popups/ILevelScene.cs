namespace popups;

/// <summary>The scene in which a level is played.</summary>
public interface ILevelScene
{
    /// <summary>Whether the player has lost or left the level. Also correct while the scene is closing.</summary>
    bool IsLost { get; }
}
