using analytics;
using engine;
using engine.scene;
using engine.ui.controls;
using model.config;
using views;
using views.kit.buttons;

namespace level.panels;

/// <summary>The settings beside the board: sounds, and the way out. They are folded up until they are wanted.</summary>
public sealed class Match3SettingsPanelController : BaseMatch3UIController
{
    const string Category = "settings_match3";

    [Bound] Button _quitLevelButton;
    [Bound] Toggle _musicToggle, _sfxToggle, _vibroToggle;

    /// <summary>Of what lies behind the open panel.</summary>
    [Bound] Color _backgroundColor;

    FoldedPanel _panel = null!;

    /// <summary>The window that comes stands out from the background, too.</summary>
    bool _keepsBackground;

    protected override void PrepareLinks()
    {
        var switches = new SettingsSwitches(Category);
        switches.Music(_musicToggle);
        switches.Sounds(_sfxToggle);
        switches.Vibration(_vibroToggle);
        _quitLevelButton.Clicked.Add(Quit);
        _panel = Node.Require<FoldedPanel>();
        // The names are those that the reports have always had.
        _panel.Tapped += () => Report(_panel.IsExpanded ? "open" : "close");
        _panel.Changed += CoverBoard;
        // The tap that closes the panel is not meant for the board.
        _panel.Folded += static () => Field?.InputBlocked = false;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Field?.InputBlocked = false;
    }

    static void Report(string action) => StatisticController.SendActionsEvent(Category, action);

    void Quit()
    {
        if (Field?.MayQuit() != true) return;
        Report("quit");
        SystemController.ViewManager.Show(Window.QuitLevelWindow);
        _keepsBackground = true;
        _panel.Expand(false);
    }

    void CoverBoard(bool isExpanded)
    {
        if (isExpanded) Field?.InputBlocked = true;
        var views = SystemController.ViewManager;
        if (isExpanded) (views.Show(UiPanel.BlockingBackground) as BlockingBackgroundController)?.SetCustomColor(_backgroundColor);
        else if (!_keepsBackground) views.Hide(UiPanel.BlockingBackground);
        _keepsBackground = false;
    }
}
