using model.config;

namespace views;

public static class ViewExtensions
{
    /// <summary>Returns the panel with the play button of a meta scene.</summary>
    public static UiPanel GetPlayButtonPanel(this Scene lastMetaScene) =>
        lastMetaScene == Scene.LevelCap ? UiPanel.LevelCapPlayButton : UiPanel.PlayButton;
}
