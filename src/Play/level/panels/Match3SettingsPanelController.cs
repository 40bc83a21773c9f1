using System.Numerics;
using analytics;
using engine;
using engine.scene;
using engine.ui.controls;
using engine.ui.layout;
using model.config;
using views;
using views.kit.buttons;

namespace level.panels;

/// <summary>The settings next to the board: sounds, and the exit. They are folded until tapped.</summary>
public sealed class Match3SettingsPanelController : BaseMatch3UIController
{
    const string Category = "settings_match3";

    [Bound] Button _quitLevelButton;
    [Bound] Toggle _musicToggle, _sfxToggle, _vibroToggle;
    [Bound] Node _vibration, _dynamicPanelPart;
    [Bound] Column _items;

    /// <summary>Colour of the background behind the open panel.</summary>
    [Bound] Color _backgroundColor;

    FoldedPanel _panel = null!;

    protected override void PrepareLinks()
    {
        var switches = new SettingsSwitches(Category);
        switches.Music(_musicToggle);
        switches.Sounds(_sfxToggle);
        switches.Vibration(_vibroToggle, _vibration);
        if (!_vibration.ActiveSelf) _dynamicPanelPart.Size -= new Vector2(0, _vibration.Size.Y + _items.Spacing);
        _quitLevelButton.Clicked.Add(Quit);
        _panel = Node.Require<FoldedPanel>();
        // The statistics rely on these names.
        _panel.Tapped += () => Report(_panel.IsExpanded ? "open" : "close");
        _panel.Changed += CoverBoard;
        // The tap that closes the panel must not reach the board.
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
        Report("open");
        _panel.Expand(false);
    }

    void CoverBoard(bool isExpanded)
    {
        if (isExpanded) Field?.InputBlocked = true;
        var views = SystemController.ViewManager;
        if (isExpanded) (views.Show(UiPanel.BlockingBackground) as BlockingBackgroundController)?.SetCustomColor(_backgroundColor);
        // A window that has just opened still needs it.
        else if (!views.IsShowingAnyWindow) views.Hide(UiPanel.BlockingBackground);
    }
}
