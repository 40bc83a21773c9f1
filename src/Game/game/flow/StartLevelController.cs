namespace game.flow;

/// <summary>Loads levels and starts them.</summary>
public sealed class StartLevelController
{
    /// <summary>A level file to play instead of the player's next level; the game then runs without its world.</summary>
    public static string? testLevelURL;
}
