namespace hud;

/// <summary>Something that is played before the next level, and has a button of its own until then.</summary>
public interface IReplacePlayButton
{
    /// <summary>It can be played now, and could not before.</summary>
    event Action? GameReady;

    /// <summary>What stands in the place of the play button; null when nothing does.</summary>
    ShowButton? FindPlayButton();
}
