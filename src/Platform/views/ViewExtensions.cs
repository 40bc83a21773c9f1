using model.config;

namespace views;

public static class ViewExtensions
{
    /// <summary>Whether a level can be started from this window.</summary>
    public static bool IsMatch3Window(this Window window) =>
        window is Window.StartMatch3Level or Window.BonusStartMatch3Level or Window.DailyLevelStartMatch3Window;

    /// <summary>Returns the panel with the play button of a meta scene.</summary>
    public static UiPanel GetPlayButtonPanel(this Scene lastMetaScene) =>
        lastMetaScene == Scene.LevelCap ? UiPanel.LevelCapPlayButton : UiPanel.PlayButton;
}
