namespace hud;

/// <summary>A game that is played before the next level. It replaces the play button until then.</summary>
public interface IReplacePlayButton
{
    /// <summary>Raised when the game becomes available.</summary>
    event Action? GameReady;

    /// <summary>Returns the button that replaces the play button, or null.</summary>
    ShowButton? FindPlayButton();
}
